#pragma once
#include "link/command/FormationCommands.h"
#include "link/command/MavLinkKeyListener.h"
#include "link/command/PlaneCommands.h"
#include "link/device/DroneTables.h"

namespace CommunicationMgr::MavLink {

// What the current drone can be told: one operation a function, over its command link. Lengths are in centimetres.
//
// A command goes out once. Whoever waits for its answer says so before, and gets this drone's whenever it comes:
//
//     drone.Await(m_PlaneAckExtendListener, [this](const auto& ack) { ShowTip(ack.result); }).PlaneTakePhoto();
//
// Without a drone nothing is sent, and the callback runs within the call with an answer of zeros.
class LinkedManager {
    using enum FormationCmdMode;

public:
    explicit LinkedManager(const DroneTables& tables) : m_Tables(tables) {}
    std::shared_ptr<::LinkedPlane> LinkedPlane() const { return m_Tables.LinkedPlane(); }
    uint16_t LinkedPlaneId() const;  // 0 without a drone

    // The same, but the callback gets the answers to what is sent. Of a command with the same code, only the latest
    // callback does.
    template <class Record>
    LinkedManager Await(MavLinkKeyListener<Record>& listener,
                        typename MavLinkKeyListener<Record>::Callback callback) const;
    template <class Record>
    LinkedManager Await(MavLinkKeyListener<Record>& listener,
                        typename MavLinkKeyListener<Record>::CallbackWithSender callback) const;

    // ---- Flight: answered with FORMATION_CMD_ACK ----

    void OneKeyTakeOff(int16_t height = 100, int16_t resetYaw = 0, FormationCmdMode mode = Flight) const {
        if (const auto plane = LinkedPlane()) plane->NetDevice()->TakesOff();
        Send(GetFormationCmd_OneKeyTakeoff(height, resetYaw, mode, LinkedPlaneId()));
    }
    void Land(FormationCmdMode mode = Flight) const { Send(GetFormationCmd_LAND(mode, LinkedPlaneId())); }
    void Unlocked(FormationCmdMode mode) const { Send(GetFormationCmd_ARM(mode, LinkedPlaneId())); }
    // Stops the motors, in the air too.
    void Locked(FormationCmdMode mode) const { Send(GetFormationCmd_DISARM(mode, LinkedPlaneId())); }
    void MoveUpOrDown(int16_t distance, int16_t speed = 1, FormationCmdMode mode = Flight) const {
        Send(GetFormationCmd_UP_DOWN(speed, mode, distance, LinkedPlaneId()));
    }
    void MoveForwardOrBack(int16_t distance, int16_t speed = 1, FormationCmdMode mode = Flight) const {
        Send(GetFormationCmd_FORWARD_BACK(speed, mode, distance, LinkedPlaneId()));
    }
    void MoveLeftOrRight(int16_t distance, int16_t speed = 1, FormationCmdMode mode = Flight) const {
        Send(GetFormationCmd_LEFT_RIGHT(speed, mode, distance, LinkedPlaneId()));
    }
    void RotateLeftOrRight(int16_t angle, int16_t speed = 1, FormationCmdMode mode = Flight) const {
        Send(GetFormationCmd_RotateL_R(speed, mode, angle, LinkedPlaneId()));
    }
    void RotateSelf(int16_t loops = 1, FormationCmdMode mode = Flight) const {
        Send(GetFormationCmd_Yaw_Turn(loops, mode, LinkedPlaneId()));
    }
    void RotateAroundPoint(int16_t radius = 30, FormationCmdMode mode = Flight) const {
        Send(GetFormationCmd_Circle(radius, mode, LinkedPlaneId()));
    }
    void VerticalCircle(int16_t radius = 30, FormationCmdMode mode = Flight) const {
        Send(GetFormationCmd_Vertical_Circle(radius, mode, LinkedPlaneId()));
    }
    void Bounce(int16_t time = 3, int16_t distance = 30, FormationCmdMode mode = Flight) const {
        Send(GetFormationCmd_Bounce(time, distance, mode, LinkedPlaneId()));
    }
    void Flip(DIRECTION_OF_MOTION direction = DIRECTION_FORWARD, FormationCmdMode mode = Flight) const {
        Send(GetFormationCmd_Filp(direction, mode, LinkedPlaneId()));
    }
    void CurveFlight(int16_t speed = 30, int16_t curveMode = FLIGHT_ELLIPTICAL_TRACE, FormationCmdMode mode = Flight,
                     int16_t x = 50, int16_t y = 50, int16_t z = 100) const {
        Send(GetFormationCmd_Curve_Flight(speed, curveMode, mode, x, y, z, LinkedPlaneId()));
    }

    // ---- How it flies, and its lights: answered with FORMATION_CMD_ACK ----

    void SetVelocity(uint8_t speed, int16_t horizontalSpeed) const {
        Send(GetFormationCmd_SET_VELOCITY(speed, horizontalSpeed, LinkedPlaneId()));
    }
    void SetLandSpeed(uint8_t speed) const { Send(GetFormationCmd_SET_LAND_SPEED(speed, LinkedPlaneId())); }
    void SetYawRate(uint8_t sensitivity) const { Send(GetFormationCmd_SET_YAWRATE(sensitivity, LinkedPlaneId())); }
    void EnableOrDisableAvoidance(bool enableAvoidance) const {
        Send(GetMLS_Formation_Cmd(enableAvoidance ? ENABLE_AVOIDANCE : DISABLE_AVOIDANCE, LinkedPlaneId()));
    }
    void SetAvoidance(int16_t avoidanceValue, FormationCmdMode mode, int16_t x, int16_t y, int16_t z) const {
        Send(GetFormationCmd_Set_Avoidance(avoidanceValue, mode, x, y, z, LinkedPlaneId()));
    }
    void EnableOrDisableBattery(bool enable) const {  // whether it lands by itself when the battery is low
        Send(GetMLS_Formation_Cmd(enable ? ENABLE_BATTERY_FS : DISABLE_BATTERY_FS, LinkedPlaneId()));
    }
    void OpenOrCloseBatteryWarning(bool isOn) const {
        Send(GetMLS_Formation_Cmd(isOn ? SHOWON_WARNING_BATT : SHOWOFF_WARNING_BATT, LinkedPlaneId()));
    }
    void CalibrateAcceleration(bool isOn) const {
        Send(GetMLS_Formation_Cmd(isOn ? ENTER_CALACC : EXIT_CALACC, LinkedPlaneId()));
    }
    void UpdateRGB(int16_t duration, FormationCmdMode mode, uint8_t r, uint8_t g, uint8_t b,
                   MAV_RGB_STATUS status) const {
        Send(GetFormationCmd_Set_RGB(duration, mode, r, g, b, status, LinkedPlaneId()));
    }
    void CancelRGB() const { Send(GetFormationCmd_Cancel_RGB(LinkedPlaneId())); }
    void EnableOrDisableLed(uint8_t lightMode) const {  // 0: off
        Send(GetMLS_Formation_Cmd(lightMode ? ENABLE_LED : DISABLE_LED, LinkedPlaneId()));
    }
    void SetRGBBrightness(uint8_t level) const { Send(GetFormationCmd_SET_RGB_BRIGHTNESS(level, LinkedPlaneId())); }

    // ---- Camera: photos and recordings are answered with PLANE_ACK_EXTEND, the rest with PLANE_ACK ----

    void PlaneTakePhoto() const { Send(Plane_Cmd_TAKE_PHOTO(LinkedPlaneId())); }
    void PlaneStartRecording() const { Send(Plane_Cmd_VIDEO_BeginRecord(LinkedPlaneId())); }
    void PlaneStopRecording() const { Send(Plane_Cmd_VIDEO_EndRecord(LinkedPlaneId())); }
    void UpdatePlaneCameraAngle(uint16_t angle, CAMERA_PITCH type) const;  // by datagram
    void SwitchVideoResolution(VIDEO_RESOLUTION type) const {
        Send(Plane_Cmd_SelectVideoResolution(type, LinkedPlaneId()));
    }
    void ResistScreenFlicker(uint8_t type) const { Send(Plane_Cmd_ResistScreenFlicker(type, LinkedPlaneId())); }
    void SwitchQRCode(bool switchOn) const { Send(Plane_Cmd_SWITCH_QR(switchOn, LinkedPlaneId())); }

    // Shows the drone's live video in the sample, or ends it there.
    template <class VideoDecodeSample, class Callback = std::function<void()>>
    void OpenOrCloseVideo(VideoDecodeSample& videoDecodeSample, bool open, Callback playing = {}, Callback error = {},
                          Callback stopped = {}) const {
        if (open && LinkedPlane()) return videoDecodeSample.StartPlay(LinkedPlaneId(), playing, error);
        videoDecodeSample.StopPlay(stopped);
    }

    // ---- What the camera recognises: answered with the message that asks for it ----

    void LineWalking(const mavlink_line_walking_t& walking) const { Send(walking); }
    void QRRecogniteDeal(const mavlink_qrrecognite_deal_t& deal) const { Send(deal); }
    void ColorRecognite(uint8_t mode) const { Send(mavlink_colorrecog_t{.mode = mode}); }
    void MarkRecognise(uint8_t mode) const { Send(mavlink_camera_t{.mode = mode}); }
    void TrackingQR(uint8_t mode, uint8_t type, uint16_t duration) const {
        Send(mavlink_camera_t{.time_duration = duration, .mode = mode, .type = type});
    }
    void ColorTrackTarget(const mavlink_color_track_target_t& target) const;  // no answer

    // ---- Laser: answered with PLANE_ACK ----

    void SingleLaser() const { Send(Plane_Cmd_SingleLaser(LinkedPlaneId())); }
    void MultiLaser(uint8_t frequency) const { Send(Plane_Cmd_MultiLaser(LinkedPlaneId(), frequency)); }
    void MultiLaser(uint8_t frequency, uint8_t loops) const {
        Send(Plane_Cmd_MultiLoopLaser(LinkedPlaneId(), frequency, loops));
    }
    void StopLaser() const { Send(Plane_Cmd_StopLaser(LinkedPlaneId())); }
    // Whether the drone reports that it was hit, with PLANE_ACK_EXTEND.
    void OpenOrCloseReserveLaser(bool openReserveLaser) const {
        const uint16_t id = LinkedPlaneId();
        Send(openReserveLaser ? Plane_Cmd_OpenReserveLaser(id) : Plane_Cmd_CloseReserveLaser(id));
    }
    void LaserCertification(uint8_t reserve) const { Send(Plane_Cmd_LaserCertification(LinkedPlaneId(), reserve)); }

    // ---- Wi-Fi: answered with PLANE_ACK, questions with PLANE_ACK_EXTEND ----

    // Of the drone's own network with type 1, of the router that it joins with type 2. What the drone has no room for
    // isn't sent, and answered as if there were no drone.
    void UpdateWiFiNameOrPassword(uint8_t type, const QString& wifiName, const QString& password) const;
    void GetRouteInfo(uint8_t type) const { Send(Plane_Cmd_GET_ROUTE_INFO(type, LinkedPlaneId())); }
    void SwitchWifiToSTAMode() const { Send(Plane_Cmd_SwitchWifiToSTA(LinkedPlaneId())); }  // joins the router
    // To a NetDevice::Network.
    void SwitchWiFiBand(uint8_t type) const { Send(Plane_Cmd_SwitchWiFiBand(type, LinkedPlaneId())); }
    void SetWiFiChannelMode(bool manual, uint16_t bandId) const {
        Send(Plane_Cmd_SetWiFiChannelMode(manual, bandId, LinkedPlaneId()));
    }
    void GetWiFiChannelStrength() const { Send(Plane_Cmd_GetWiFiChannelStrength(LinkedPlaneId())); }
    void SwitchDBM(bool low) const { Send(Plane_Cmd_SwitchWiFiPower(low, LinkedPlaneId())); }
    void WiFiBroadcast(bool isOn) const { Send(Plane_Cmd_WiFiBroadcast(isOn, LinkedPlaneId())); }
    void BTBleSet(uint8_t type) const { Send(Plane_Cmd_BT_BLE_SET(type, LinkedPlaneId())); }

    // ---- System: answered with PLANE_ACK ----

    void UpgradeFirmware() const { Send(Plane_Cmd_Update(LinkedPlaneId())); }
    void FirmwareFileHeads(mavlink_file_heads_t heads) const;  // answered with FILE_RESPONSE_INFO
    void SystemShutdownOrReboot(uint8_t type = 0) const { Send(Plane_Cmd_SHUTDOWN_REBOOT(type, LinkedPlaneId())); }
    void GetMainboardVersion() const { Send(Plane_Cmd_51VERSION(LinkedPlaneId())); }
    void MicroPython() const { Send(Plane_Cmd_MicroPython(LinkedPlaneId())); }  // runs the program that it holds

private:
    // The key under which the answer to a command arrives.
    static int64_t AnswerKey(const mavlink_formation_cmd_t& command) { return command.cmd; }
    static int64_t AnswerKey(const mavlink_plane_command_t& command) { return command.cmd; }
    static int64_t AnswerKey(const mavlink_wifi_sets_t&) { return MAV_PLANE_CMD_SET_WIFI; }
    static int64_t AnswerKey(const mavlink_line_walking_t& walking) { return walking.fun_id; }
    static int64_t AnswerKey(const mavlink_qrrecognite_deal_t& deal) { return deal.qr_id; }
    static int64_t AnswerKey(const mavlink_colorrecog_t& recognition) { return recognition.mode; }
    static int64_t AnswerKey(const mavlink_camera_t& recognition) { return recognition.type; }

    template <class Command>
    void Send(const Command& command) const {
        if (const auto plane = PlaneToAnswer(AnswerKey(command))) plane->TCP_SendML(command);
    }
    std::shared_ptr<::LinkedPlane> PlaneToAnswer(int64_t key) const;
    void AnswerNothing() const;

    const DroneTables& m_Tables;
    // Each awaits the drone's answer under a key; without a drone its callback runs now.
    std::vector<std::function<void(const ::LinkedPlane* plane, int64_t key)>> m_Answers;
};

template <class Record>
LinkedManager LinkedManager::Await(MavLinkKeyListener<Record>& listener,
                                   typename MavLinkKeyListener<Record>::Callback callback) const {
    return Await(listener,
                 typename MavLinkKeyListener<Record>::CallbackWithSender(
                     [callback = std::move(callback)](const Record& answer, const EndPoint&) { callback(answer); }));
}

template <class Record>
LinkedManager LinkedManager::Await(MavLinkKeyListener<Record>& listener,
                                   typename MavLinkKeyListener<Record>::CallbackWithSender callback) const {
    LinkedManager waiting = *this;
    waiting.m_Answers.push_back([&listener, callback = std::move(callback)](const ::LinkedPlane* plane, int64_t key) {
        plane ? listener.Listen(key, callback, plane->IPAddress()) : callback({}, {});
    });
    return waiting;
}

}  // namespace CommunicationMgr::MavLink

using CommunicationMgr::MavLink::LinkedManager;
