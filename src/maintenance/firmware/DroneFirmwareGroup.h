#pragma once
#include "link/command/MavLinkKeyListener.h"
#include "link/device/LinkedPlane.h"
#include "maintenance/firmware/FirmwareGroup.h"

// The firmware of the current drone, or of all linked ones.
class DroneFirmwareGroup : public FirmwareGroup {
public:
    enum Drones { Current, All };
    DroneFirmwareGroup(UGuiForm& form, Drones drones);
    void RefreshSystemVersion() override;

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void GetMainboardVersion();
    std::vector<std::shared_ptr<LinkedPlane>> Planes() const;
    bool NeedsUpgrade(const LinkedPlane& plane) const;
    std::optional<Devices> LinkedDevices() const override;

    const Drones m_Drones;
    std::weak_ptr<LinkedPlane> m_AskedPlane;
    int m_MainboardVersion = 0;
    CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t> m_PlaneAckListener{&mavlink_plane_ack_t::cmd, true, true};
};
