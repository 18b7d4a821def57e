#pragma once
#include "maintenance/firmware/DroneUpgrade.h"

#include <map>

// Brings the firmware at hand onto all linked drones that need it, all at once. Each has an upgrade and an outcome of
// its own: one that refuses, falls silent or drops out keeps none of the others waiting.
class SwarmUpgrade : public FirmwareUpgrade {
public:
    explicit SwarmUpgrade(const PackageInfo& firmware);

    // Asks all drones that need it now. False: nothing goes out, and a tip has told why.
    bool ConfirmBatchUpgradeFirmware();

    void Update() override;
    void Retry() override { ConfirmBatchUpgradeFirmware(); }
    UpgradeStatus Status() const override;
    float Progress() const override { return m_Progress; }  // of the fastest
    QStringList FailedDrones() const override;
    bool MayBeLeft() const override;
    QString DeveloperInfo() const override;

private:
    enum class Outcome { Open, Restarts, Failed, DroppedOut };
    struct Drone {
        std::shared_ptr<NetDevice> device;      // its link when it was asked
        std::unique_ptr<DroneUpgrade> upgrade;  // until the outcome is known
        Outcome outcome = Outcome::Open;
    };
    using LinkedPlanes = std::vector<std::shared_ptr<LinkedPlane>>;
    LinkedPlanes PlanesToUpgrade() const;
    bool NeedsUpgrade(const LinkedPlane& plane) const;
    void Ask(const LinkedPlane& plane);
    static Outcome OutcomeOf(const DroneUpgrade& upgrade);
    int Count(Outcome outcome) const;

    const PackageInfo m_Firmware;
    std::map<QString, Drone> m_Drones;  // by serial number
    float m_Progress = 0;
    double m_Deadline = 0;  // the user may leave then, whatever the drones do
    QStringList m_Steps;
};
