#include "maintenance/firmware/DroneUpgrade.h"

#include "base/drone/DroneInFlight.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "link/command/PlaneCommands.h"
#include "link/dispatch/MavlinkMessageMgr.h"

#include <QFile>

using namespace CommunicationMgr::MavLink;
using enum UpgradeStatus;

static constexpr double SecondsBeforeUpload = 2;  // that a drone needs to open its side

DroneUpgrade::DroneUpgrade(const PackageInfo& firmware, const ChosenDrone& drone)
    : m_Firmware(firmware), m_Drone(drone) {
    m_FileResponses = AddMLMsgListener<mavlink_file_response_info_t>(
        [this](const auto& response, const EndPoint& sender) { OnFileResponse(response, sender); }, true);
    m_PlaneAcks = AddMLMsgListener<mavlink_plane_ack_t>(
        [this](const auto& ack, const EndPoint& sender) { OnPlaneAck(ack, sender); }, true);
    Take(&DroneUpgrade::Announce);
}

// ---- The steps ----

// In the air nothing goes out. A drone that isn't linked gets nothing either.
void DroneUpgrade::Take(Step step) {
    m_Step = step;
    m_Silence.Restart();
    m_MayBeLeft = false;
    StopRoutines();
    m_Upload.reset();
    const bool isBeforeWriting = step == &DroneUpgrade::Announce || step == &DroneUpgrade::Upload;
    const auto plane = m_Drone.Link();
    if (step == &DroneUpgrade::Announce) m_InformedPlane = plane;
    if (plane && !IsDroneInFlight(plane)) {
        (this->*step)(*plane);
    } else {
        Enter(isBeforeWriting ? UploadFailure : UpgradeFailure, plane ? "90025" : "Upgrade.DroneLost");
    }
}

void DroneUpgrade::Retry() {
    if (m_MayBeLeft) Start(RepeatOnceLinked());
}

// Another drone may have been linked in its place: that one leaves it, unless it flies.
Routine DroneUpgrade::RepeatOnceLinked() {
    const auto device = GameEntry::DroneMgr().FindBySerial(m_Drone.SN());
    device ? GameEntry::DroneMgr().TryConnect(device) : m_Drone.TellOfLoss();
    co_await Until([this] { return HasDrone(); });
    // A drone that was lost since has forgotten which file is to come.
    const bool isUninformed = m_Step == &DroneUpgrade::Upload && m_Drone.Link() != m_InformedPlane.lock();
    Take(HasFailed() && !isUninformed ? m_Step : &DroneUpgrade::Announce);
}

void DroneUpgrade::Announce(LinkedPlane& plane) {
    Enter(Prepare);
    Log::Info(Format("Firmware {0} for drone {1}: {2} bytes, MD5 {3}", m_Firmware.version, plane.SN(),
                     m_Firmware.fullsize, m_Firmware.md5));
    constexpr uint8_t FirmwareFile = 0;
    plane.TCP_SendML(mavlink_file_heads_t{.file_size = m_Firmware.fullsize,
                                          .plane_id = plane.PlaneID(),
                                          .file_type = FirmwareFile,
                                          .md5 = QByteArray::fromHex(m_Firmware.md5.toLatin1()),
                                          .file_name = QByteArray("Firmware.img")});
}

void DroneUpgrade::Upload(LinkedPlane&) {
    Enter(Uploading);
    Start(SendImage());
}

Routine DroneUpgrade::SendImage() {
    co_await RealSeconds(SecondsBeforeUpload);
    const auto plane = m_Drone.Link();
    const QString image = GameEntry::ExternalData().LocalPilotFirmwarePath();
    if (plane && QFile::exists(image)) {
        m_Upload.emplace(GameEntry::Network(), image, plane->IPAddress());
        co_await Until([this] { return m_Upload->CurrentState() != UploadingFile::State::Uploading; });
        if (m_Upload->CurrentState() == UploadingFile::State::Sent) co_return;
        onNotSent.Invoke();
    }
    m_Tips = "12328";  // unless the drone still says something else
    m_MayBeLeft = true;
}

void DroneUpgrade::Write(LinkedPlane& plane) {
    Enter(m_Status == UpgradeFailure ? Upgrading : UploadSuccess);
    plane.TCP_SendML(Plane_Cmd_Update(plane.PlaneID()));
}

void DroneUpgrade::Restart(LinkedPlane& plane) {
    plane.TCP_SendML(Plane_Cmd_Reboot(plane.PlaneID()));
    Enter(UpgradeSuccess);
}

// ---- The answers ----

void DroneUpgrade::OnFileResponse(const mavlink_file_response_info_t& response, const EndPoint& sender) {
    if (!m_Drone.HasSent(sender)) return;
    LogStep(Format("Drone {0} at {1} says {2} about the firmware", response.plane_id, sender.ToString(),
                   response.target_info));
    m_Silence.Restart();
    if (m_Status == Prepare) {
        OnHeadsResponse(FileHeadsResponse(response.target_info));
    } else if (m_Status == Uploading) {
        OnContentResponse(FileContentResponse(response.target_info));
    }
}

void DroneUpgrade::OnHeadsResponse(FileHeadsResponse response) {
    switch (response) {
        case FileHeadsResponse::SendContent:
            return Take(&DroneUpgrade::Upload);
        case FileHeadsResponse::AlreadyHere:
            return Take(&DroneUpgrade::Write);
        case FileHeadsResponse::NoReceiver:
            return Enter(UploadFailure, "12324");
        case FileHeadsResponse::DanceFileIsOpen:
            return Enter(UploadFailure, "12323");
    }
}

void DroneUpgrade::OnContentResponse(FileContentResponse response) {
    switch (response) {
        case FileContentResponse::Received:
            return Take(&DroneUpgrade::Write);
        case FileContentResponse::TransferError:
        case FileContentResponse::NoReceiver:
            return Enter(UploadFailure, "12324");
        case FileContentResponse::WrongSize:
            return Enter(UploadFailure, "12325");
        case FileContentResponse::WrongMD5:
            return Enter(UploadFailure, "12326");
    }
}

// A drone that was lost while it wrote may tell of its success when the user has begun again already.
void DroneUpgrade::OnPlaneAck(const mavlink_plane_ack_t& ack, const EndPoint& sender) {
    if (!m_Drone.HasSent(sender) || ack.cmd != MAV_PLANE_CMD_UPDATE || m_Status == UpgradeSuccess) return;
    LogStep(Format("Drone {0} at {1} has written the firmware: {2}", ack.plane_id, sender.ToString(), ack.result));
    enum { Failed = 0, Written = 1, IsThatVersion = 2 };
    const bool isWriting = m_Status == UploadSuccess || m_Status == Upgrading;
    if (ack.result == Failed && isWriting) Enter(UpgradeFailure);
    if (ack.result == Written) Take(&DroneUpgrade::Restart);
    if (ack.result == IsThatVersion) Enter(UpgradeSuccess);
}

void DroneUpgrade::Enter(UpgradeStatus status, const QString& tips) {
    m_Status = status;
    m_Tips = tips;
    m_MayBeLeft = HasFailed();
}

void DroneUpgrade::LogStep(const QString& step) const {
    Log::Info(step);
    onStep.Invoke(step);
}

QString DroneUpgrade::Tips() const {
    return HasFailed() || m_Status == UpgradeSuccess || HasDrone() ? m_Tips : "Upgrade.DroneLost";
}

void DroneUpgrade::Update() {
    if (m_Status == UpgradeSuccess) return;
    m_MayBeLeft |= !HasDrone() || m_Silence.Lasts(Progress());
}
