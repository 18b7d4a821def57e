#include "maintenance/firmware/FirmwarePanel.h"

#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/utility/WiFiUtility.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/offers/UpgradePackage.h"
#include "cloud/offers/UpgradeRules.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "piloting/settings/DroneInFlight.h"

static QString SerialOfLinkedDrone() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    return plane ? plane->SN() : QString();
}

FirmwarePanel::FirmwarePanel(UGuiForm& form)
    : Panel(form, *form.Root()->Find<Widget>("m_FirmwarePanel")),
      m_UGuiForm(form),
      m_FlightLogPanel(form),
      m_PilotFirmwareRow(Find<Widget>("m_PilotFirmwareRow")),
      m_DeviceFirmwareRow(Find<Widget>("m_DeviceFirmwareRow")) {
    OnClick("m_DownloadFirmwareButton", [this] { OnDownloadFirmwareButtonClickEvent(); });
    OnClick("m_UpgradeFirmwareButton", [this] { OnUpgradeFirmwareButtonClick(); });
}

void FirmwarePanel::RefreshSystemVersion() {
    m_Firmware.Refresh();
    m_ShownDrone = SerialOfLinkedDrone();
    m_MainboardVersion = 0;
    GameEntry::DroneMgr()
        .LinkedManager()
        .Await(m_PlaneAckListener, [this](const auto& ack) { m_MainboardVersion = ack.result; })
        .GetMainboardVersion();
    m_FlightLogPanel.InitFlightLogItems();
}

void FirmwarePanel::OnUpdate(float, float) {
    if (m_ShownDrone != SerialOfLinkedDrone()) RefreshSystemVersion();
    m_Firmware.Update();
    UpdateDownloadFirmwareButtonAndText();
    UpdatePilotFirmwareVersion();
}

void FirmwarePanel::UpdateDownloadFirmwareButtonAndText() {
    const bool isOffered = m_Firmware.Offer() && !m_Firmware.IsDownloaded();
    const QString text = m_Firmware.IsDownloaded() ? "12313" : isOffered ? "12304" : "12303";
    m_PilotFirmwareRow->Set("title", Text(text, m_Firmware.Version()));
    m_PilotFirmwareRow->Set("usable", isOffered);
    m_PilotFirmwareRow->Set("action", m_Firmware.IsDownloaded() ? "12314" : isOffered ? "12305" : "12315");
}

void FirmwarePanel::UpdatePilotFirmwareVersion() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    const bool isUpToDate = plane && !NeedsUpgrade(*plane);
    const QString version = plane
                                ? Format("SoC{0}  <size=30><b>|</b></size>  V{1}", m_MainboardVersion,
                                         UpgradeRules::DottedVersion(plane->SystemVersion(), plane->FirmwareVersion()))
                                : QString();
    m_DeviceFirmwareRow->Set("title", version);
    m_DeviceFirmwareRow->Set("usable", !isUpToDate);
    m_DeviceFirmwareRow->Set("action", !plane ? "12308" : isUpToDate ? "12314" : "12307");
}

bool FirmwarePanel::NeedsUpgrade(const LinkedPlane& plane) const {
    return UpgradeRules::NeedsFirmware(UpgradeRules::DottedVersion(plane.SystemVersion(), plane.FirmwareVersion()),
                                       m_Firmware.Version(), GameEntry::DroneMgr().DeveloperMode());
}

void FirmwarePanel::OnDownloadFirmwareButtonClickEvent() {
    const FirmwareInfo* offer = m_Firmware.Offer();
    if (!offer || offer->storeurl.isEmpty()) return Log::Error("The cloud has not told where the firmware is");
    OpenUpgradeForm(PackageMode::DownloadFirmware, *offer);
}

void FirmwarePanel::OnUpgradeFirmwareButtonClick() {
    const auto refuse = [](const char* tip) { GameEntry::ShowMessageMgr().ShowBlackTip_L(tip); };
    if (!GameEntry::DroneMgr().LinkedPlane()) return WiFiUtility::OpenWiFiSettings();
    if (!m_Firmware.IsKnown()) return refuse("90026");
    if (!m_Firmware.IsDownloaded()) return refuse("12309");
    if (RefuseInFlight()) return;
    OpenUpgradeForm(PackageMode::UpgradeFirmware, GameEntry::ExternalData().LocalFirmwareInfo().ToPackageInfo());
}

void FirmwarePanel::OpenUpgradeForm(PackageMode mode, const PackageInfo& package) {
    UIExtension::OpenUIForm(UIFormId::UpgradeForm, UpgradePackage{package, mode, &m_UGuiForm});
}
