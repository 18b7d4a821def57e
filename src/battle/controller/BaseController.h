#pragma once
#include "cloud/forms/CUGuiForm.h"
#include "link/command/MavLinkKeyListener.h"
#include "link/device/DeviceEvents.h"
#include "link/device/LinkedPlane.h"
#include "link/message/MavlinkPayloads.h"

#include <memory>

class CustomSlider;
class ManualControlSender;
class PilotSticks;

// Base of the screens that fly one drone with two plain sticks, a slider that tilts the camera, and keys. It tells the
// linked drone what the sticks do, has a command for each button that such a screen may have, and brings the answers.
// The template holds ControllerSticks and a "cameraSlider".
class BaseController : public CUGuiForm {
public:
    static inline bool IsUseJapaneseHand = false;  // ahead with the left thumb, up with the right one
    static inline bool IsShake = false;            // the phone vibrates with each hit

    BaseController();
    ~BaseController() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnReveal() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    static std::shared_ptr<::LinkedPlane> LinkedPlane();
    static bool isGetPlane() { return LinkedPlane() != nullptr; }
    static uint16_t MyPlaneid();  // 0 without a drone
    static uint16_t startId();    // of all linked drones
    static uint16_t endId();

    // ---- What the linked drone is told; without one nothing is sent ----

    using FormationAck = std::function<void(const mavlink_formation_cmd_ack_t&)>;
    using PlaneAck = std::function<void(const mavlink_plane_ack_t&)>;
    using PlaneAckExtend = std::function<void(const mavlink_plane_ack_extend_t&)>;

    void OneKeyTakeoff(FormationAck kaction = {});
    static void EXITTakeoff();  // it lands
    static void Arm();
    static void Disarm();  // stops the motors, in the air too
    void Bounce();
    void Circle();
    void Yaw_Turn();
    void Filp_Forward();
    void Curve_Flight();
    void Vertical_Circle();
    void UpAndDown(float value, uint16_t startId, uint16_t endId);  // centimetres
    void ForwardAndBack(float value, uint16_t startId, uint16_t endId);
    void LeftAndRight(float value, uint16_t startId, uint16_t endId);
    void RoLAndRoR(float value, uint16_t startId, uint16_t endId);  // degrees
    void Laser();
    void OpenReserveLaser(PlaneAck kaction = {});
    void CloseReserveLaser(PlaneAckExtend exaction = {}, PlaneAck kaction = {});
    void OnOpenQrCode();
    void OnCloseQrCode();
    void Set_Avoidance();
    void Set_RGB();
    void SwitchLine(bool) {}

    // ---- Camera ----

    void OnLookUpBtnClick() { TiltBy(0.2f); }
    void OnLookDownBtnClick() { TiltBy(-0.2f); }
    void OnLookUpBtnPressed();  // once a frame while it is held
    void OnLookDownBtnPressed();
    void OnCameraSliderChanged() { SendCameraSliderValue(); }
    void SendCameraSliderValue();

    int16_t OnCountStickValue(float value) const;  // one axis of the manual-control record
    bool UpdateBattery(int volume);                // percent; whether the state has changed
    static bool CheckPlaneStatus();                // fit to take off; if not, the user is told
    static void ShowLog(const QString& text);

protected:
    virtual void OnDroneOnline(const EventSender&, const OnDroneOnlineEventArgs&) {}
    virtual void OnDroneOffline(const EventSender&, const OnDroneOfflineEventArgs&) {}
    virtual void OnConnectedDevice(const EventSender&, const ConnectedDeviceEventArgs&) {}
    virtual void OnDisConnectedDevice(const EventSender&, const DisConnectedDeviceEventArgs&) {}

    // Each callback stays for its command until another takes its place or the screen closes.
    void TCPSendPlaneCommand(const std::shared_ptr<::LinkedPlane>& plane, const mavlink_plane_command_t& command,
                             PlaneAckExtend exaction = {}, PlaneAck kaction = {});
    void TCPSendFormationCommand(const std::shared_ptr<::LinkedPlane>& plane, const mavlink_formation_cmd_t& command,
                                 FormationAck kaction = {});

    // Lands, and ends when the drone stands or its link is gone. A screen waits for this before it closes by itself: a
    // drone in the air needs its pilot.
    static Routine LandTheDrone();

    template <class Record>
    using KeyListener = std::unique_ptr<CommunicationMgr::MavLinkKeyListener<Record>>;
    KeyListener<mavlink_plane_ack_extend_t> m_plane_ack_extend_Listener;
    KeyListener<mavlink_plane_ack_t> m_plane_ack_Listener;
    KeyListener<mavlink_formation_cmd_ack_t> m_formation_cmd_ack_Listener;

    std::unique_ptr<PilotSticks> m_Sticks;
    mavlink_manual_control_t m_ManualControlMsg;
    int16_t Jumptime = 3, JumpDistance = 30;
    int16_t m_Distance = 1000;  // of an axis that is pushed to its end
    float StickDeadZone = 0.05f;
    int m_BatteryState = -1;  // 0: short, 1: a warning, 2: full; none was shown yet

private:
    template <class Args>
    void Follow(void (BaseController::*handler)(const EventSender&, const Args&));
    void InitUI();
    void UpdateSticks();
    void UpdateRStick(QPointF stick);
    void UpdateLtick(QPointF stick);
    void TiltBy(float change);
    static float HeldTilt();

    std::unique_ptr<ManualControlSender> m_Sender;
    CustomSlider* cameraSlider = nullptr;
};
