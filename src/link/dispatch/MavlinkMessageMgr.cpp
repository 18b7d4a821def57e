#include "link/dispatch/MavlinkMessageMgr.h"

#include "engine/frame/Guarded.h"

#include <algorithm>
#include <cassert>

static MavlinkMessageMgr* s_Instance = nullptr;

MavlinkMessageMgr::MavlinkMessageMgr() {
    assert(!s_Instance);
    s_Instance = this;
}

MavlinkMessageMgr::~MavlinkMessageMgr() { s_Instance = nullptr; }

MavlinkMessageMgr& MavlinkMessageMgr::Instance() {
    assert(s_Instance);
    return *s_Instance;
}

MavlinkListener MavlinkMessageMgr::AddMLListener(uint32_t msgid, MavlinkListener::Callback listener,
                                                 bool isMainThread) {
    const auto lifeline = std::make_shared<Lifeline>();
    const std::lock_guard lock(m_Mutex);
    std::vector<Listener>& listeners = (isMainThread ? m_MlMonoCallbackDict : m_MlCallbackDict)[msgid];
    std::erase_if(listeners, [](const Listener& other) { return other.lifeline.expired(); });
    listeners.push_back({lifeline, lifeline->Bind(std::move(listener))});
    return MavlinkListener(lifeline);
}

void MavlinkMessageMgr::ReceveMavlinkMsg(const MAVLinkMessage& message, const EndPoint& sender, bool isLinked) {
    Call(ListenersOf(m_MlCallbackDict, message.MsgId()), message, sender);

    if (!isLinked || ListenersOf(m_MlMonoCallbackDict, message.MsgId()).empty()) return;
    const std::lock_guard lock(m_Mutex);
    if (m_DataQueue.size() < MaxWaiting) m_DataQueue.push_back({message, sender});
}

QByteArray MavlinkMessageMgr::ReceveMavlinkMsgBytes(QByteArrayView bytes, const EndPoint& sender, bool isLinked) {
    while (const auto message = MAVLinkMessage::TakeFrom(bytes)) ReceveMavlinkMsg(*message, sender, isLinked);
    return bytes.toByteArray();
}

void MavlinkMessageMgr::Update() {
    std::vector<Listener> listeners;
    while (listeners.empty()) {  // those of a message may have gone while it waited
        std::optional<Delivery> delivery;
        {
            const std::lock_guard lock(m_Mutex);
            if (m_DataQueue.empty()) return;
            delivery = std::move(m_DataQueue.front());
            m_DataQueue.pop_front();
        }
        listeners = ListenersOf(m_MlMonoCallbackDict, delivery->message.MsgId());
        Call(listeners, delivery->message, delivery->sender);
    }
}

std::vector<MavlinkMessageMgr::Listener> MavlinkMessageMgr::ListenersOf(const ListenerDict& dict, uint32_t msgid) {
    std::vector<Listener> listeners;
    const std::lock_guard lock(m_Mutex);
    if (const auto entry = dict.find(msgid); entry != dict.end())
        std::ranges::copy_if(entry->second, std::back_inserter(listeners),
                             [](const Listener& listener) { return !listener.lifeline.expired(); });
    return listeners;
}

void MavlinkMessageMgr::Call(const std::vector<Listener>& listeners, const MAVLinkMessage& message,
                             const EndPoint& sender) {
    for (const Listener& listener : listeners)
        Guarded("a listener for the messages of drones", listener.callback, message, sender);
}
