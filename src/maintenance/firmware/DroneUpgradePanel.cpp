#include "maintenance/firmware/DroneUpgradePanel.h"

#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "maintenance/firmware/UpgradeForm.h"

using enum UpgradeStatus;

DroneUpgradePanel::DroneUpgradePanel(UpgradeForm& form) : UpgradeJob(form, "m_UpgradeGroup") {
    OnClick("m_ReUpgradeButton", [this] { m_Upgrade->ReUpgradeFirmware(); });
}

void DroneUpgradePanel::Confirm(const UpgradePackage& package) {
    if (!m_Drone.Link()) return GameEntry::ShowMessageMgr().ShowBlackTip_L("Upgrade.DroneLost");
    if (!m_Drone.LinkOnGround()) return;
    m_Upgrade.emplace(package.PackageInfo, m_Drone);
    m_Form.Show(this);
}

void DroneUpgradePanel::OnUpdate(float, float) {
    m_Upgrade->Update();
    const UpgradeStatus status = m_Upgrade->Status();
    Root().Set("uploading", status == Prepare || status == Uploading);
    Root().Set("writing", status == UploadSuccess || status == Upgrading);
    Root().Set("done", status == UpgradeSuccess);
    Root().Set("retry", status == UploadFailure ? "12329" : status == UpgradeFailure ? "12333" : "");
    Find<Slider>("m_UpgradeProgressBar")->SetValue(m_Upgrade->Progress());
    Find<Label>("m_UpgradeProgressText")->SetText(ProgressText());
}

QString DroneUpgradePanel::ProgressText() const {
    const UpgradeStatus status = m_Upgrade->Status();
    const bool isFinal = status == UploadFailure || status == UpgradeFailure || status == UpgradeSuccess;
    if (!isFinal && !m_Upgrade->HasDrone()) return Text("Upgrade.DroneLost");
    if (!m_Upgrade->Tips().isEmpty()) return Text(m_Upgrade->Tips());
    switch (status) {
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
