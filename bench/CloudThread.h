#pragma once
#include "base/TestCloud.h"

#include <future>
#include <QEventLoop>
#include <thread>

// A cloud in a thread of its own, so that the screen doesn't wait for its work.
class CloudThread {
public:
    explicit CloudThread(quint16 port, const std::function<void(SimulatedCloud&)>& fill) {
        std::promise<void> ready;
        m_Thread = std::thread([&, port] {
            m_Loop = std::make_unique<QEventLoop>();  // before the sockets, which need it
            SimulatedCloud cloud;
            cloud.TurnOn(port);
            fill(cloud);
            ready.set_value();
            m_Loop->exec();
        });
        ready.get_future().wait();
    }
    ~CloudThread() {
        QMetaObject::invokeMethod(m_Loop.get(), &QEventLoop::quit, Qt::QueuedConnection);
        m_Thread.join();
    }

private:
    std::thread m_Thread;
    std::unique_ptr<QEventLoop> m_Loop;
};
