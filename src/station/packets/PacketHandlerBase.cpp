/*
 * Carries messages from the network thread to the main thread and hands them out there.
 * `HandleMsg` queues them under the mutex, `Update` takes the whole queue, and `Deliver` stores a
 * message if its type is waited for and then calls the listeners of that type. The handler holds
 * listeners weakly, so dropping a `PacketListener` ends its registration.
 */
#include "station/packets/PacketHandlerBase.h"

#include "engine/frame/Guarded.h"

#include <algorithm>
#include <numeric>

// The sum wraps at 256: 0xFF and 0x02 give 0x01.
quint8 PacketHandlerBase::GetSumCrc(QByteArrayView data) {
    return std::accumulate(data.begin(), data.end(), quint8(0),
                           [](quint8 sum, char byte) { return sum + quint8(byte); });
}

bool PacketHandlerBase::ContainsType(std::type_index type) const {
    return std::ranges::count(msgList(), type, &MsgInfo::Type);
}

const MsgInfo* PacketHandlerBase::GetMsgType(int messageId) const {
    const auto info = std::ranges::find(msgList(), messageId, &MsgInfo::Msgid);
    return info == msgList().end() ? nullptr : &*info;
}

// When the queue is full, the new message is dropped and the older ones stay.
void PacketHandlerBase::HandleMsg(std::any message) {
    const std::lock_guard lock(m_Mutex);
    if (m_Received.size() < MaxReceived) m_Received.push_back(std::move(message));
}

void PacketHandlerBase::Update() {
    std::vector<std::any> received;
    {
        // The lock covers just the swap, so a slow listener doesn't hold up the network thread.
        // What arrives meanwhile waits for the next `Update`.
        const std::lock_guard lock(m_Mutex);
        received.swap(m_Received);
    }
    for (const std::any& message : received) Deliver(message);
}

void PacketHandlerBase::Deliver(const std::any& message) {
    const std::type_index type = message.type();
    if (m_waitingList.contains(type)) m_objectDict[type] = message;
    std::vector<std::weak_ptr<const Callback>> listeners;  // they may add others, and end themselves
    const auto [first, last] = m_EventDict.equal_range(type);
    for (auto listener = first; listener != last; ++listener) listeners.push_back(listener->second);
    // A listener that an earlier callback has ended is skipped; `lock` keeps the others alive
    // while they run.
    for (const auto& listener : listeners)
        if (const auto callback = listener.lock()) Guarded("a listener to base stations", *callback, message);
}

// Entries of ended listeners are removed here, which can invalidate iterators into `m_EventDict`;
// that is why `Deliver` walks over a copy.
PacketListener PacketHandlerBase::AddListener(std::type_index type, Callback callback) {
    std::erase_if(m_EventDict, [](const auto& entry) { return entry.second.expired(); });
    const auto listener = std::make_shared<const Callback>(std::move(callback));
    m_EventDict.emplace(type, listener);
    return PacketListener(listener);
}
