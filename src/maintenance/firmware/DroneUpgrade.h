#pragma once
#include "base/drone/ChosenDrone.h"
#include "cloud/packets/PackageInfo.h"
#include "engine/frame/Routine.h"
#include "link/dispatch/MavlinkListener.h"
#include "link/message/MavlinkPayloads.h"
#include "link/upload/FileResponse.h"
#include "link/upload/UploadingFile.h"
#include "maintenance/firmware/FirmwareUpgrade.h"
#include "maintenance/firmware/Standstill.h"

// Brings the firmware at hand onto one drone: announces the image, sends it, has it written and restarts the drone.
// Each step waits for the drone's answer to the one before; one that fails can be repeated.
class DroneUpgrade : public FirmwareUpgrade, RoutineOwner {
public:
    DroneUpgrade(const PackageInfo& firmware, const ChosenDrone& drone);

    void Update() override;
    void Retry() override;  // the step that failed; without an answer, from the beginning

    UpgradeStatus Status() const override { return m_Status; }
    QString Tips() const override;
    float Progress() const override { return m_Upload ? m_Upload->Progress() : 0; }
    bool MayBeLeft() const override { return m_MayBeLeft; }
    bool MayBeRepeated() const override { return m_MayBeLeft; }
    bool HasDrone() const { return m_Drone.Link() != nullptr; }

    UIEvent<const QString&> onStep;  // what it has just logged
    UIEvent<> onNotSent;             // the drone can't be reached for the transfer

private:
    using Step = void (DroneUpgrade::*)(LinkedPlane& plane);
    void Take(Step step);
    Routine RepeatOnceLinked();
    void Announce(LinkedPlane& plane);
    void Upload(LinkedPlane& plane);
    void Write(LinkedPlane& plane);
    void Restart(LinkedPlane& plane);

    Routine SendImage();
    void OnFileResponse(const mavlink_file_response_info_t& response, const EndPoint& sender);
    void OnHeadsResponse(FileHeadsResponse response);
    void OnContentResponse(FileContentResponse response);
    void OnPlaneAck(const mavlink_plane_ack_t& ack, const EndPoint& sender);
    void Enter(UpgradeStatus status, const QString& tips = {});
    void LogStep(const QString& step) const;

    const PackageInfo m_Firmware;
    const ChosenDrone m_Drone;
    UpgradeStatus m_Status = UpgradeStatus::Prepare;
    QString m_Tips;
    Step m_Step = nullptr;                       // the latest
    std::weak_ptr<LinkedPlane> m_InformedPlane;  // the link over which the image was announced
    std::optional<UploadingFile> m_Upload;
    bool m_MayBeLeft = false;
    Standstill m_Silence{180};
    MavlinkListener m_FileResponses, m_PlaneAcks;
};
