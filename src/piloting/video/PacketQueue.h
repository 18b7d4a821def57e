#pragma once
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <optional>
#include <QString>
#include <stdexcept>
#include <stop_token>
#include <vector>

// Datagrams on their way from the network thread to the worker that decodes them.
class PacketQueue {
public:
    using SteadyClock = std::chrono::steady_clock;

    void Put(const QByteArray& datagram) {
        const std::lock_guard lock(m_Mutex);
        if (m_Datagrams.size() >= Most) m_Datagrams.clear();  // the decoder hangs
        m_Datagrams.push_back(datagram);
        m_HasChanged.notify_one();
    }
    void Close(const QString& reason) {  // nothing will come
        const std::lock_guard lock(m_Mutex);
        m_Failure = reason.toStdString();
        m_HasChanged.notify_one();
    }

    // Waits until there is one. None at the end of this time, or when a stop is asked for; throws once it is closed.
    std::vector<QByteArray> TakeAll(std::stop_token stop, SteadyClock::time_point until) {
        std::unique_lock lock(m_Mutex);
        m_HasChanged.wait_until(lock, std::move(stop), until, [this] { return m_Failure || !m_Datagrams.empty(); });
        if (m_Failure) throw std::runtime_error(*m_Failure);
        return std::exchange(m_Datagrams, {});
    }

private:
    static constexpr size_t Most = 500;  // about a second

    std::mutex m_Mutex;
    std::condition_variable_any m_HasChanged;
    std::vector<QByteArray> m_Datagrams;
    std::optional<std::string> m_Failure;
};
