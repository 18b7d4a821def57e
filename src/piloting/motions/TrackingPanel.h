#pragma once
#include "link/dispatch/MavlinkListener.h"
#include "piloting/motions/FollowingPanel.h"

class RawImage;

// The user puts a frame around something in the live video. The drone learns its colours and turns with it, and the
// frame stays on it for as long as the drone sees it.
class TrackingPanel : public FollowingPanel {
public:
    explicit TrackingPanel(FormLogic& form);

    UIEvent<bool> onTracking;  // starts or has ended

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    bool MayFollow() const override;
    void TellToFollow() override;
    MissedOrders::Order OrderToStop(Cause cause) const override;
    void ShowFollowing(bool isFollowing) override;

private:
    void PlaceFrame();
    void ShowTarget(const mavlink_color_track_target_ret_t& report);

    RawImage* m_VideoImage;  // of the screen; one without it has nothing to track in
    Widget* m_OuterFrameImage;
    std::optional<int> m_Finger;  // that moves the frame
    bool m_MayMoveFrame = false;  // the finger that pressed the last button has left
    MavlinkListener m_TrackingReports;
};
