#pragma once
#include "base/entity/GameMode.h"
#include "engine/frame/EventArgs.h"

struct ShowEntitySuccessEventArgs;
struct ShowEntityFailureEventArgs;

// Base of every play mode. One object serves all visits: Initialize on the way in, Shutdown on the way out.
class GameBase {
public:
    virtual ~GameBase() = default;
    virtual ::GameMode GameMode() const = 0;
    virtual void Initialize();
    virtual void Update(float elapseSeconds, float realElapseSeconds) { (void)elapseSeconds, (void)realElapseSeconds; }
    virtual void Shutdown();

    bool GameOver = false;  // set by the mode: it isn't updated any more

protected:
    virtual void OnShowEntitySuccess(const EventSender& sender, const ShowEntitySuccessEventArgs& e);
    virtual void OnShowEntityFailure(const EventSender& sender, const ShowEntityFailureEventArgs& e);
};
