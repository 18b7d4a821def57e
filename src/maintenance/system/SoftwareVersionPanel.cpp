#include "maintenance/system/SoftwareVersionPanel.h"

#include "base/BuiltinDataComponent.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "cloud/HttpComponent.h"
#include "cloud/offers/SoftwareOffer.h"
#include "cloud/offers/UpgradePackage.h"

SoftwareVersionPanel::SoftwareVersionPanel(UGuiForm& form)
    : Panel(form, *form.Root()->Find<Widget>("m_SoftwareVersionPanel")), m_UGuiForm(form) {
    OnClick("m_UpgradeButton", [this] { OnUpgradeButtonClickEvent(); });
}

void SoftwareVersionPanel::Initialize() {
    m_SoftwareInfo.reset();
    GameEntry::Event().Subscribe(this, &SoftwareVersionPanel::OnGetInstallPackageResponse);
    GameEntry::Http().AddWebRequest(GetInstallPackageRequest(), this);
}

void SoftwareVersionPanel::Shutdown() {
    GameEntry::Event().Unsubscribe(this, &SoftwareVersionPanel::OnGetInstallPackageResponse);
}

void SoftwareVersionPanel::OnUpdate(float, float) {
    Root().Set("title", Text("41020") + GameEntry::BuiltinData().BuildInfo().GameVersion);
    Root().Set("action", m_SoftwareInfo ? "12221" : "12314");
    Root().Set("usable", m_SoftwareInfo && GameEntry::Http().NetworkReachable);
}

// Whoever has asked: after a change of the language the cloud describes the version anew.
void SoftwareVersionPanel::OnGetInstallPackageResponse(const EventSender&, const GetInstallPackageResponse& e) {
    if (e.status != e.Success) return;
    m_SoftwareInfo.reset();
    if (SoftwareOffer::IsNeeded(e.data)) m_SoftwareInfo = e.data;
}

void SoftwareVersionPanel::OnUpgradeButtonClickEvent() {
    if (!m_SoftwareInfo) return;
    UIExtension::OpenUIForm(UIFormId::UpgradeForm,
                            UpgradePackage{*m_SoftwareInfo, PackageMode::UpgradeSoftware, &m_UGuiForm});
}
