#pragma once
#include "maintenance/firmware/DroneUpgrade.h"
#include "maintenance/firmware/UpgradeJob.h"

// Shows how the drone that was linked when the offer came up gets the firmware at hand.
class DroneUpgradePanel : public UpgradeJob {
public:
    explicit DroneUpgradePanel(UpgradeForm& form);

    void ChooseDrone() { m_Drone = ChosenDrone(); }  // when the offer comes up
    const ChosenDrone& Drone() const { return m_Drone; }
    void Confirm(const UpgradePackage& package) override;
    void Shutdown() { m_Upgrade.reset(); }
    bool MayBeLeft() const override { return m_Upgrade && m_Upgrade->MayBeLeft(); }
    bool HasSucceeded() const override { return m_Upgrade && m_Upgrade->Status() == UpgradeStatus::UpgradeSuccess; }
    bool IsUnderWay() const { return m_Upgrade && !MayBeLeft() && !HasSucceeded(); }

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    QString ProgressText() const;

    ChosenDrone m_Drone;
    std::optional<DroneUpgrade> m_Upgrade;
};
