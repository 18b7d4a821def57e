#pragma once
#include "base/drone/ChosenDrone.h"
#include "engine/ui/FormLogic.h"
#include "engine/ui/TimeToNotice.h"
#include "engine/ui/UIEvent.h"
#include "link/DroneManager.h"

// The drone follows something that it sees, from one press of the button to the next. It looks for it in a smaller
// video, which it sends meanwhile.
class FollowingPanel : public Panel {
public:
    UIEvent<> onVideoChanged;  // it has another size now
    UIEvent<> onEnded;         // the battery is empty, and the user has read it

protected:
    enum class Cause { Button, LowBattery, Quit };

    FollowingPanel(FormLogic& form, const char* name);
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    virtual bool MayFollow() const;  // or a tip says why not
    virtual void TellToFollow() = 0;
    virtual MissedOrders::Order OrderToStop(Cause cause) const = 0;
    virtual void ShowFollowing(bool isFollowing);
    bool IsFollowing() const { return m_IsFollowing; }
    static ::LinkedManager Drone();

private:
    void OnPlayOrStopButtonClickEvent();
    void Stop(Cause cause);
    void StopCommandWhenLowBattery();
    Routine Follow();
    Routine SwitchToSmallVideo();

    bool m_IsFollowing = false;
    TimeToNotice m_TimeToNoticeStart;
    ChosenDrone m_FollowingDrone;
    bool m_HasSmallVideo = false;
    bool m_HasLowBattery = false;
    RoutineHandle m_Start;
    std::optional<uint8_t> m_VideoAnswer;
    std::optional<CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t>> m_PlaneAckListener;
};
