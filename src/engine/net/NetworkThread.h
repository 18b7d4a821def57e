#pragma once
#include "engine/net/NetworkLoop.h"

#include <QThread>

// The one thread that owns every TCP and UDP socket of the application. Their callbacks run on it, for all peers in
// turn, so none of them may block.
class NetworkThread {
public:
    NetworkThread();
    ~NetworkThread();  // closes all sockets; what was sent before still goes out if the peers take it within a second
    NetworkThread(const NetworkThread&) = delete;

    // Runs `work` there, in the order of the calls.
    void Post(std::function<void()> work) { m_Loop->Post(std::move(work)); }
    void PostLater(std::chrono::milliseconds delay, std::function<void()> work) {
        m_Loop->PostLater(delay, std::move(work));
    }
    bool IsCurrent() const { return QThread::currentThread() == m_Thread.get(); }

    const std::shared_ptr<NetworkLoop>& Loop() const { return m_Loop; }

private:
    std::shared_ptr<NetworkLoop> m_Loop = std::make_shared<NetworkLoop>();
    std::unique_ptr<QThread> m_Thread;
};
