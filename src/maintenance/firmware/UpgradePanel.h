#pragma once
#include "base/drone/ChosenDrone.h"
#include "maintenance/firmware/FirmwareUpgrade.h"
#include "maintenance/firmware/UpgradeJob.h"

// Shows how the firmware at hand gets to the drone that was linked when the offer came up, to all drones, or to the
// base stations.
class UpgradePanel : public UpgradeJob {
public:
    explicit UpgradePanel(UpgradeForm& form);

    void ChooseDrone() { m_Drone = ChosenDrone(); }  // when the offer comes up
    const ChosenDrone& Drone() const { return m_Drone; }
    void Confirm(const UpgradePackage& package) override;
    void Shutdown() { m_Upgrade.reset(); }
    bool MayBeLeft() const override { return m_Upgrade && m_Upgrade->MayBeLeft(); }
    bool HasSucceeded() const override { return m_Upgrade && m_Upgrade->Status() == UpgradeStatus::UpgradeSuccess; }
    bool IsUnderWay() const { return m_Upgrade && !MayBeLeft() && !HasSucceeded(); }

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    std::unique_ptr<FirmwareUpgrade> Begin(const UpgradePackage& package) const;
    std::unique_ptr<FirmwareUpgrade> UpgradeFirmware() const;
    QString ProgressText() const;
    QString FailedDronesText() const;

    ChosenDrone m_Drone;
    std::unique_ptr<FirmwareUpgrade> m_Upgrade;
};
