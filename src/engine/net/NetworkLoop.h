#pragma once
#include "engine/net/NetworkSocket.h"

#include <chrono>
#include <functional>
#include <mutex>
#include <QEventLoop>
#include <set>
#include <vector>

// What the network thread runs: its sockets, and the work that other threads hand over. Sockets share it, since their
// handles may outlive the thread.
class NetworkLoop {
public:
    void Post(std::function<void()> work);  // from any thread; dropped once the loop has ended
    void PostLater(std::chrono::milliseconds delay, std::function<void()> work);

    // On the network thread: keeps a socket alive while it is open, whatever becomes of its handles.
    void Keep(std::shared_ptr<NetworkSocket> socket);
    void Release(const std::shared_ptr<NetworkSocket>& socket);

    // The thread's life.
    void Run();
    void CloseAll();  // and ends it

private:
    void Wake();
    void RunPosted();

    static constexpr std::chrono::seconds Patience{1};  // with peers who don't take what they are still sent

    std::mutex m_Mutex;
    std::vector<std::function<void()>> m_Posted;
    QEventLoop* m_Events = nullptr;  // while it runs
    bool m_HasEnded = false;

    std::set<std::shared_ptr<NetworkSocket>> m_Sockets;
    bool m_IsClosing = false;
};
