#pragma once
#include "battle/controller/BattleController.h"

class AlbumLayer;
class PilotVideo;

// The older screen of a single drone, for those who test one: everything that it can do has a button here.
class SingleControllerForm : public BattleController {
public:
    SingleControllerForm();
    ~SingleControllerForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    void Leave();  // once the drone stands

protected:
    void OnConnectedDevice(const EventSender& sender, const ConnectedDeviceEventArgs& e) override;
    void OnDisConnectedDevice(const EventSender& sender, const DisConnectedDeviceEventArgs& e) override;

private:
    void BindFlight();
    void BindCamera();
    void BindMotions();
    void InitRealMachine();
    void PlaneOnline();
    void ListenToAnswers();
    void ShowHp();
    void ShowDebugLine();

    void OnArmBtnClick();
    void OnFlyBtnClick();
    void OnModeBtnClick();
    void OnShootBtnClick();
    void TakePhoto();
    void BeginRecord();
    void EndRecord();
    void ShowRecording(bool isRecording);
    void OnEscBtnClick();
    Routine LandAndLeave();

    std::unique_ptr<PilotVideo> m_Video;
    std::unique_ptr<AlbumLayer> m_AlbumLayer;
    Widget* MoreLayer = nullptr;
    Widget* AimBox = nullptr;
    Label* m_DebugDrone = nullptr;
    Label* m_DebugSticks = nullptr;
    std::shared_ptr<NetDevice> m_LastLinked;
    bool m_isPhotoMode = false;  // or films
    bool m_isBeginRecord = false;
    bool m_isArm = false;  // by the last press, whatever the drone did since
    bool m_isFly = false;
    bool m_IsTilting = false;  // a look button is held
    bool m_IsLeaving = false;
};
