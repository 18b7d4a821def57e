#include "piloting/motions/LineWalkingPanel.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"

static constexpr uint32_t Walk = 0, StopWalking = 10;  // function ids
static constexpr uint32_t Endless = 0xFFFFFFFF;        // distance
static constexpr uint8_t White = 255, Black = 0;

LineWalkingPanel::LineWalkingPanel(FormLogic& form)
    : FollowingPanel(form, "m_LineWalkingPanel"), m_LineColorSwitchButton(Find<Button>("m_LineColorSwitchButton")) {
    m_LineColorSwitchButton->onClick.ListenTo([this] { ShowLineColor(m_LineColor == White ? Black : White); });
}

void LineWalkingPanel::OnEnable() {
    FollowingPanel::OnEnable();
    m_LineWalkingReports = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_line_walking_t>(
        [this](const mavlink_line_walking_t& report, const EndPoint&) {
            constexpr uint8_t Walks = 2;
            if (report.fun_id != Walk) return;
            Log::Info(Format("巡线结果result={0}", report.result));
            if (report.result < Walks) ShowFollowing(false);
        },
        true);
    ShowLineColor(White);
}

void LineWalkingPanel::OnDisable() {
    m_LineWalkingReports = {};
    FollowingPanel::OnDisable();
}

void LineWalkingPanel::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    FollowingPanel::OnUpdate(elapseSeconds, realElapseSeconds);
    m_LineColorSwitchButton->SetInteractable(!IsFollowing());
}

void LineWalkingPanel::TellToFollow() {
    Drone().LineWalking({.fun_id = Walk, .dist = Endless, .way_color = m_LineColor});
}

MissedOrders::Order LineWalkingPanel::OrderToStop(Cause cause) const {
    const uint32_t distance = cause == Cause::Button ? Endless : 0;
    const mavlink_line_walking_t stop{.fun_id = StopWalking, .dist = distance, .way_color = m_LineColor};
    return [stop](const auto& plane) { plane->TCP_SendML(stop); };
}

void LineWalkingPanel::ShowLineColor(uint8_t color) {
    m_LineColor = color;
    m_LineColorSwitchButton->Set("black", color == Black);
}
