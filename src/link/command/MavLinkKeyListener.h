#pragma once
#include "engine/data/Log.h"
#include "engine/frame/Routine.h"
#include "link/dispatch/MavlinkMessageMgr.h"

namespace CommunicationMgr {

// Brings the answers of drones to the code that waits for them: one callback a key, such as the code of the command
// that is answered. It hears them for as long as it lives: those of all drones, or of the one that was asked.
//
//     MavLinkKeyListener<mavlink_plane_ack_t> m_PlaneAckListener{&mavlink_plane_ack_t::cmd, false, true};
//
// Without `isMainThread` callbacks run at once on the network thread and never block. An owner that ends the listener
// then waits for the one that is running: it holds no lock that a callback takes.
template <class Record>
class MavLinkKeyListener {
public:
    using ParseKey = std::function<int64_t(const Record& message)>;
    using Callback = std::function<void(const Record& message)>;
    using CallbackWithSender = std::function<void(const Record& message, const EndPoint& sender)>;

    // With `isOnce` a callback is forgotten when it runs.
    MavLinkKeyListener(ParseKey toGetkey, bool isOnce, bool isMainThread)
        : m_ParseKeyAction(std::move(toGetkey)),
          m_IsOnce(isOnce),
          m_VantaAction(MavLink::AddMLMsgListener<Record>(
              [this](const Record& message, const EndPoint& sender) { OnMavListen(message, sender); }, isMainThread)) {}

    // Takes the place of the key's former callback. With an address, only what comes from there is an answer.
    void Listen(int64_t key, Callback callback) {
        Listen(key, [callback = std::move(callback)](const Record& message, const EndPoint&) { callback(message); });
    }
    void Listen(int64_t key, CallbackWithSender callback, const QHostAddress& from = {}) {
        const std::lock_guard lock(m_Mutex);
        if (m_CallbackDict.contains(key)) Log::Info("有重复监听,将覆盖:" + QString::number(key));
        m_CallbackDict[key] = {std::move(callback), from};
    }
    void RemoveListen(int64_t key) {
        const std::lock_guard lock(m_Mutex);
        m_CallbackDict.erase(key);
    }
    bool ContainsKey(int64_t key) const {
        const std::lock_guard lock(m_Mutex);
        return m_CallbackDict.contains(key);
    }

private:
    void OnMavListen(const Record& message, const EndPoint& sender) {
        // The callback may register another one, or end this listener.
        if (const auto callback = CallbackFor(m_ParseKeyAction(message), sender)) callback(message, sender);
    }
    CallbackWithSender CallbackFor(int64_t key, const EndPoint& sender) {
        const std::lock_guard lock(m_Mutex);
        const auto entry = m_CallbackDict.find(key);
        if (entry == m_CallbackDict.end()) return {};
        const QHostAddress& from = entry->second.from;
        if (!from.isNull() && from != sender.address) return {};
        return m_IsOnce ? m_CallbackDict.extract(entry).mapped().callback : entry->second.callback;
    }

    const ParseKey m_ParseKeyAction;
    const bool m_IsOnce;
    struct Waiting {
        CallbackWithSender callback;
        QHostAddress from;  // null: anybody's answer
    };
    mutable std::mutex m_Mutex;
    std::map<int64_t, Waiting> m_CallbackDict;
    MavlinkListener m_VantaAction;
};

}  // namespace CommunicationMgr
