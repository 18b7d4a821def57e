#include "maintenance/firmware/UpgradePanel.h"

#include "base/localization/Text.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "maintenance/firmware/StationsUpgrade.h"
#include "maintenance/firmware/SwarmUpgrade.h"
#include "maintenance/firmware/UpgradeChecks.h"
#include "maintenance/firmware/UpgradeForm.h"

using enum UpgradeStatus;

UpgradePanel::UpgradePanel(UpgradeForm& form) : UpgradeJob(form, "m_UpgradeGroup") {
    OnClick("m_ReUpgradeButton", [this] { m_Upgrade->Retry(); });
}

void UpgradePanel::Confirm(const UpgradePackage& package) {
    m_Upgrade = Begin(package);
    if (m_Upgrade) m_Form.Show(this);
}

// None, after a tip, when nothing can go out.
std::unique_ptr<FirmwareUpgrade> UpgradePanel::Begin(const UpgradePackage& package) const {
    const PackageInfo& firmware = package.PackageInfo;
    if (package.PackageMode == PackageMode::UpgradeFirmware) return UpgradeFirmware();
    if (package.PackageMode == PackageMode::BatchUpgradeFirmware) {
        auto swarm = std::make_unique<SwarmUpgrade>(firmware);
        if (swarm->ConfirmBatchUpgradeFirmware()) return swarm;
    } else {
        auto stations = std::make_unique<StationsUpgrade>(firmware);
        if (stations->ConfirmUpgradeUWBFirmware()) return stations;
    }
    return {};
}

// While the offer showed, a newer firmware may have come here, and the drone may have got one.
std::unique_ptr<FirmwareUpgrade> UpgradePanel::UpgradeFirmware() const {
    const ExternalDataComponent& data = GameEntry::ExternalData();
    const PackageInfo firmware = data.LocalFirmwareInfo().ToPackageInfo();
    const auto plane = m_Drone.LinkOnGround();
    if (!plane || RefuseWithoutImage(data.LocalPilotFirmwarePath(), firmware)) return {};
    if (!ChosenNeedsFirmware(*plane, firmware.version)) {
        ShowTip("12314");
        return {};
    }
    auto drone = std::make_unique<DroneUpgrade>(firmware, m_Drone);
    drone->onNotSent.ListenTo([] { ShowTip("12332"); });
    return drone;
}

void UpgradePanel::OnUpdate(float, float) {
    m_Upgrade->Update();
    const UpgradeStatus status = m_Upgrade->Status();
    const bool isDone = status == UpgradeSuccess;
    const bool hasFailed = m_Upgrade->HasFailed() || (!isDone && !m_Upgrade->Tips().isEmpty());
    Root().Set("uploading", !hasFailed && (status == Prepare || status == Uploading));
    Root().Set("writing", !hasFailed && (status == UploadSuccess || status == Upgrading));
    Root().Set("done", isDone);
    Root().Set("failed", hasFailed);
    Root().Set("failedDrones", FailedDronesText());
    Root().Set("retry", !m_Upgrade->MayBeRepeated() ? "" : status == UpgradeFailure ? "12333" : "12329");
    Root().Set("developerInfo", GameEntry::DroneMgr().DeveloperMode() ? m_Upgrade->DeveloperInfo() : QString());
    Find<Slider>("m_UpgradeProgressBar")->SetValue(m_Upgrade->Progress());
    Find<Label>("m_UpgradeProgressText")->SetText(ProgressText());
}

QString UpgradePanel::FailedDronesText() const {
    const QStringList drones = m_Upgrade->HasFailed() ? m_Upgrade->FailedDrones() : QStringList();
    return drones.isEmpty() ? QString() : Text("Upgrade.FailedDrones", drones.join(", "));
}

QString UpgradePanel::ProgressText() const {
    if (const QString tips = m_Upgrade->Tips(); !tips.isEmpty()) return Text(tips);
    switch (m_Upgrade->Status()) {
        case Prepare:
        case Uploading:
            return Text("12322", Format("{0:F0}", m_Upgrade->Progress() * 100));
        case UploadSuccess:
        case Upgrading:
            return Text("12327");
        case UploadFailure:
            return Text("12328");
        case UpgradeFailure:
            return Text("12331");
        case UpgradeSuccess:
            return Text("12330");
    }
    return {};
}
