#pragma once
#include "link/dispatch/MavlinkListener.h"
#include "piloting/motions/FollowingPanel.h"

class Button;

// The drone follows a black or white line on the floor until it is stopped or finds the end.
class LineWalkingPanel : public FollowingPanel {
public:
    explicit LineWalkingPanel(FormLogic& form);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void TellToFollow() override;
    MissedOrders::Order OrderToStop(Cause cause) const override;

private:
    void ShowLineColor(uint8_t color);

    Button* m_LineColorSwitchButton;
    uint8_t m_LineColor = 0;
    MavlinkListener m_LineWalkingReports;
};
