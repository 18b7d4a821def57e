#pragma once
#include "engine/frame/Published.h"
#include "link/message/MavlinkPayloads.h"

#include <chrono>
#include <functional>
#include <optional>
#include <QThread>
#include <QTimer>

// Tells the drone what the sticks do, every 50 ms and from a thread of its own: however busy the screen is, the drone
// hears its pilot. The last record is all zeros.
class ManualControlSender {
public:
    static constexpr std::chrono::milliseconds Interval{50};
    // A screen that hangs for longer has lost its pilot: the drone is told to stand still.
    static constexpr std::chrono::milliseconds Patience{500};

    using Send = std::function<void(const mavlink_manual_control_t&)>;  // called on that thread
    explicit ManualControlSender(Send send);
    ManualControlSender();  // to whichever drone is linked
    ~ManualControlSender();
    ManualControlSender(const ManualControlSender&) = delete;

    // What is sent from now on; with none nothing is.
    void Publish(const std::optional<mavlink_manual_control_t>& record);

private:
    using SteadyClock = std::chrono::steady_clock;
    struct Publication {
        std::optional<mavlink_manual_control_t> record = mavlink_manual_control_t();
        SteadyClock::time_point time = SteadyClock::now();
    };
    void SendLatest() const;

    const Send m_Send;
    Published<Publication> m_Latest;
    QThread m_Thread;
    QTimer m_Timer;
};
