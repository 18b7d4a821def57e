#pragma once
#include "piloting/flight/PilotForm.h"

class ARGameForm;
class HitPoints;

// The flight screen of both AR games. The video lies behind it and is not its own; the game has a screen of its own,
// too. The drone reports the laser hits of others, and in the dodge game it is kept inside of a small box.
class ARForm : public PilotForm {
public:
    ARForm();
    ~ARForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    // For the games.
    bool ShowsVideo() const { return m_ShowsVideo; }    // else a sky covers their world
    void ARQuitARForm();                                // back to the menu, once the drone has landed
    void ARUpdateHpVolume(float HPvalue, bool initUI);  // what the gauge shows, of 300; `initUI` fills it first

protected:
    void OnLoadingProgressEventArgs(const EventSender& sender, const LoadingProgressEventArgs& e) override;
    void InitPilotForm() override;
    void OnReturnButtonClickEvent() override;
    void OnFireButtonClickEvent() override;
    void UpdateLeftStick(QPointF stick) override;
    void UpdateRightStick(QPointF stick) override;
    bool ShowsCross() const override;

private:
    void QuitARForm();
    void HoldGame(bool isHeld);
    void KeepInBox();
    void UpdateVideoMask();
    static ARGameForm* Game();  // none before it has opened
    static bool IsDodgeGame();

    std::unique_ptr<HitPoints> m_HitPoints;
    Widget* m_VideoMaskImage = nullptr;
    Label* m_VideoMaskText = nullptr;
    bool m_ShowsVideo = false;
    bool m_HoldsGame = false;
};
