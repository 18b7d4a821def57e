#include "engine/net/NetworkLoop.h"

#include "engine/frame/Guarded.h"

#include <QTimer>

void NetworkLoop::Post(std::function<void()> work) {
    const std::lock_guard lock(m_Mutex);
    if (m_HasEnded) return;
    m_Posted.push_back(std::move(work));
    if (m_Events && m_Posted.size() == 1) Wake();
}

void NetworkLoop::PostLater(std::chrono::milliseconds delay, std::function<void()> work) {
    Post([this, delay, work = std::move(work)] {
        auto* timer = new QTimer(m_Events);  // so that it doesn't outlive the loop
        timer->setSingleShot(true);
        timer->setTimerType(Qt::PreciseTimer);
        timer->callOnTimeout([timer, work] {
            timer->deleteLater();
            Guarded("work on the network thread", work);
        });
        timer->start(delay);
    });
}

void NetworkLoop::Wake() {
    QMetaObject::invokeMethod(
        m_Events, [this] { RunPosted(); }, Qt::QueuedConnection);
}

void NetworkLoop::RunPosted() {
    std::vector<std::function<void()>> posted;
    {
        const std::lock_guard lock(m_Mutex);
        posted.swap(m_Posted);
    }
    for (const auto& work : posted) Guarded("work on the network thread", work);
}

void NetworkLoop::Keep(std::shared_ptr<NetworkSocket> socket) { m_Sockets.insert(std::move(socket)); }

void NetworkLoop::Release(const std::shared_ptr<NetworkSocket>& socket) {
    m_Sockets.erase(socket);
    if (m_IsClosing && m_Sockets.empty()) m_Events->quit();
}

void NetworkLoop::Run() {
    QEventLoop events;
    {
        const std::lock_guard lock(m_Mutex);
        m_Events = &events;
        Wake();
    }
    events.exec();
    while (!m_Sockets.empty()) (*m_Sockets.begin())->Abort();

    std::vector<std::function<void()>> posted;  // ends without the lock, since it may hold the last handle of a socket
    const std::lock_guard lock(m_Mutex);
    m_HasEnded = true;
    m_Events = nullptr;
    posted.swap(m_Posted);
}

void NetworkLoop::CloseAll() {
    m_IsClosing = true;
    for (const auto& socket : m_Sockets) socket->Close();
    if (m_Sockets.empty()) return m_Events->quit();
    QTimer::singleShot(Patience, m_Events, &QEventLoop::quit);
}
