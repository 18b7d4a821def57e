#pragma once
#include "engine/ui/FormLogic.h"
#include "engine/ui/UIEvent.h"
#include "link/command/LinkedManager.h"

class Button;
class Label;

// The drone follows a black or white line on the floor until it is stopped or finds the end.
class LineWalkingPanel : public Panel {
public:
    explicit LineWalkingPanel(FormLogic& form);
    void Stop(uint32_t distance = 0);

    UIEvent<> onVideoChanged;  // it has another size now

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnPlayOrStopButtonClickEvent();
    Routine StartWalking();
    Routine SwitchToSmallVideo();
    void ShowWalking(bool walking);
    void ShowLineColor(uint8_t color);

    Button* m_LineColorSwitchButton;
    Button* m_PlayPauseButton;
    Label* m_TipsText;
    bool m_LinkWalking = false;
    uint8_t m_LineColor = 0;
    bool m_HasSmallVideo = false;
    RoutineHandle m_Start;
    std::optional<uint8_t> m_VideoAnswer;
    std::optional<CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t>> m_PlaneAckListener;
    MavlinkListener m_LineWalkingReports;
};
