#pragma once
#include "ar/dodge/DodgeScore.h"
#include "ar/dodge/VirtualDrone.h"
#include "ar/flight/ARGameForm.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/Tween.h"
#include "link/command/MavLinkKeyListener.h"

#include <memory>

class DodgeGuidePanel;
class DodgeResultPanel;
class DodgeRunPanel;
class GameStartPanel;
class TrackSpawner;
struct ARAvoidingScoreEventArgs;
struct DodgeLevel;
struct LoadingProgressEventArgs;

// The dodge game: the real drone hovers in a small box, while its twin on the screen flies over a turning track,
// collects stars and dodges the rest.
class ARAvoidingForm : public ARGameForm {
public:
    ARAvoidingForm();
    ~ARAvoidingForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    void GameOver(bool isQuit) override;
    void DroneYPosition(float x, float y) override { m_Drone.DroneYPosition(x, y); }
    void DroneZPosition(float x, float y) override { m_Drone.DroneZPosition(x, y); }
    void DroneAnimation(float x) override { m_Drone.DroneAnimation(x); }
    void DroneXCamera(float lateral) override { m_Drone.DroneXCamera(lateral); }
    void ShakeCamera(float lateral) override { m_Drone.ShakeCamera(lateral); }

    void ResetCombo() { m_Score.ResetCombo(); }
    const DodgeScore& Score() const { return m_Score; }

private:
    enum class Missing { Nothing, Video, Drone };
    Missing WhatIsMissing() const;
    void ShowWhatIsMissing();
    void ShowGuideTheFirstTime();
    void OnARAvoidingScoreEventArgs(const EventSender& sender, const ARAvoidingScoreEventArgs& e);
    void OnLoadingProgressEventArgs(const EventSender& sender, const LoadingProgressEventArgs& e);

    void PrepareRun();
    void AgainGame();
    void StartClicked();
    void BeginRun();
    void StartGame();
    void CountCoreFun(float elapseSeconds);
    void EndRun();
    void BigBoomClean();
    void ChangeUI(const Widget* shown);  // the one panel that shows, or none
    static void SendVelocity(int horizontalSpeed);

    EventSubscriptions m_Events;
    CommunicationMgr::MavLinkKeyListener<mavlink_formation_cmd_ack_t> m_FormationAckListener{
        &mavlink_formation_cmd_ack_t::cmd, false, true};
    Widget* m_DroneTip = nullptr;
    Widget* m_VideoTip = nullptr;
    Widget* m_TakeOffTip = nullptr;
    std::unique_ptr<GameStartPanel> m_StartPanel;
    std::unique_ptr<DodgeRunPanel> m_RunPanel;
    std::unique_ptr<DodgeResultPanel> m_ResultPanel;
    std::unique_ptr<DodgeGuidePanel> m_GuidePanel;
    std::unique_ptr<TrackSpawner> m_Track;

    int m_LevelNumber = 1;
    const DodgeLevel* m_Level;
    DodgeScore m_Score;
    VirtualDrone m_Drone;
    bool m_EndSignStands = false;
    Tween m_Healing;

    Missing m_Missing = Missing::Nothing;
    bool m_VideoLoaded = false;
    float m_OpenFor = 0;
};
