#include "maintenance/firmware/UpgradeForm.h"

#include "base/BuiltinDataComponent.h"
#include "base/forms/Ask.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "cloud/HttpComponent.h"
#include "cloud/offers/UpgradeRules.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

UpgradeJob::UpgradeJob(UpgradeForm& form, const char* group)
    : Panel(form, *form.Root()->Find<Widget>(group)), m_Form(form) {}

void UpgradeForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_VersionGroup = Find<Widget>("m_VersionGroup");
    m_CloseButton = Find<Widget>("m_CloseButton");
    m_UnderstandButton = Find<Widget>("m_UnderstandButton");
    m_DownloadPanel = std::make_unique<DownloadPanel>(*this);
    m_UpgradePanel = std::make_unique<UpgradePanel>(*this);
    OnClick("m_ConfirmButton", [this] { OnConfirmButtonClickEvent(); });
    OnClick("m_CloseButton", [this] { OnCloseButtonClickEvent(); });
    OnClick("m_UnderstandButton", [this] { Close(); });

    const auto ask = [](std::function<void()> quit) { return QuitAnyway("Upgrade.QuitAnyway", std::move(quit)); };
    const auto areDronesUnderWay = [this] {  // base stations have a question of their own
        return m_UpgradePanel->IsUnderWay() && m_UpgradePackage.PackageMode != PackageMode::UpgradeUWBFirmware;
    };
    m_QuitReason = GameEntry::QuitGuard().Add({.holds = areDronesUnderWay, .dialog = ask});
}

void UpgradeForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    const auto package = UserDataAs<UpgradePackage>(userData);
    if (!package) {
        Log::Warning("Invalid userData when open UpgradeForm.");
        return Close();
    }
    m_UpgradePackage = *package;
    if (m_UpgradePackage.PackageMode == PackageMode::UpgradeSoftware) DownloadPanel::DeleteOldVersionFiles();
    m_UpgradePanel->ChooseDrone();
    ShowPackage();
    Show(nullptr);
    FadeInAlpha(0.3f);
}

void UpgradeForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_UpgradePanel->Shutdown();
    m_UpgradePackage = {};
}

void UpgradeForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    const UGuiForm* related = m_UpgradePackage.RelatedUGuiForm;
    if (related && !related->Visible()) return Close();
    m_CloseButton->SetActive(!m_ShownJob || m_ShownJob->MayBeLeft());
    m_UnderstandButton->SetActive(m_ShownJob && m_ShownJob->HasSucceeded());
}

UpgradeJob& UpgradeForm::Job() const {
    switch (m_UpgradePackage.PackageMode) {
        case PackageMode::UpgradeSoftware:
        case PackageMode::DownloadFirmware:
        case PackageMode::DownloadUWBFirmware:
            return *m_DownloadPanel;
        default:
            return *m_UpgradePanel;
    }
}

void UpgradeForm::Show(UpgradeJob* job) {
    m_ShownJob = job;
    m_VersionGroup->SetActive(!job);
    m_DownloadPanel->SetActive(job == m_DownloadPanel.get());
    m_UpgradePanel->SetActive(job == m_UpgradePanel.get());
}

void UpgradeForm::ShowPackage() {
    struct Texts {
        const char *title, *confirm, *megabytes;
    };
    static const std::map<PackageMode, Texts> texts{
        {PackageMode::UpgradeSoftware, {"12218", "12221", "{0:F0}"}},
        {PackageMode::DownloadFirmware, {"12346", "12305", "{0:F0}"}},
        {PackageMode::DownloadUWBFirmware, {"12347", "12305", "{0:F2}"}},  // these are small
        {PackageMode::UpgradeFirmware, {"12307", "12221", "{0:F0}"}},
        {PackageMode::UpgradeUWBFirmware, {"12344", "12221", "{0:F2}"}},
        {PackageMode::BatchUpgradeFirmware, {"12307", "12221", "{0:F0}"}}};
    const auto& [title, confirm, megabytes] = texts.at(m_UpgradePackage.PackageMode);
    const PackageInfo& package = m_UpgradePackage.PackageInfo;
    // With several drones around, the user wants to know which.
    const bool isForOneDrone = m_UpgradePackage.PackageMode == PackageMode::UpgradeFirmware;
    Root()->Set("title", isForOneDrone ? Text(title) + ' ' + m_UpgradePanel->Drone().SN() : title);
    Root()->Set("confirm", confirm);
    Find<Label>("m_VersionText")->SetText(VersionText());
    Find<Label>("m_SizeText")->SetText(Text("12217", Format(megabytes, package.fullsize / 1024.0 / 1024)));
    Find<Label>("m_RecordsText")->SetText(package.records);
}

QString UpgradeForm::VersionText() const {
    const QString& version = m_UpgradePackage.PackageInfo.version;
    if (m_UpgradePackage.PackageMode != PackageMode::UpgradeSoftware)
        return Text("41020") + UpgradeRules::DottedVersion(version);
    return Text("12216", version.isEmpty() ? GameEntry::BuiltinData().BuildInfo().GameVersion : version);
}

void UpgradeForm::OnConfirmButtonClickEvent() {
    IgnoreOffer();
    Job().Confirm(m_UpgradePackage);
}

void UpgradeForm::OnCloseButtonClickEvent() {
    IgnoreOffer();
    Close();
}

// What the user has answered is not offered again by itself.
void UpgradeForm::IgnoreOffer() const {
    HttpComponent& http = GameEntry::Http();
    switch (m_UpgradePackage.PackageMode) {
        case PackageMode::UpgradeSoftware:
            http.IgnoreUpgradeSoftware = true;
            break;
        case PackageMode::DownloadFirmware:
            http.IgnoreDownloadFirmware = true;
            break;
        case PackageMode::DownloadUWBFirmware:
            http.IgnoreDownloadUWBFirmware = true;
            break;
        default:
            http.IgnoreUpgradeFirmware.insert(m_UpgradePanel->Drone().SN());
    }
}
