#pragma once
#include "engine/net/EndPoint.h"
#include "engine/net/Lifeline.h"
#include "link/message/MAVLinkMessage.h"

#include <functional>

// Keeps a callback registered for one kind of message, for as long as it lives. One that runs on the network thread
// waits, when it ends, for a call that is under way: hold no lock then that the callback takes.
class MavlinkListener {
public:
    using Callback = std::function<void(const MAVLinkMessage& message, const EndPoint& sender)>;

    MavlinkListener() = default;
    MavlinkListener(MavlinkListener&&) = default;
    MavlinkListener& operator=(MavlinkListener&&) = default;

private:
    friend class MavlinkMessageMgr;
    explicit MavlinkListener(std::shared_ptr<Lifeline> lifeline) : m_Lifeline(std::move(lifeline)) {}
    std::shared_ptr<Lifeline> m_Lifeline;
};
