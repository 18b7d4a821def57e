#pragma once
#include "link/dispatch/MavlinkListener.h"

#include <deque>
#include <map>
#include <mutex>
#include <vector>

// Brings every message of the drones to those who listen for its kind: at once, on the network thread, or later on the
// main thread, one message a frame. A listener gets the messages of all drones and looks at the sender.
class MavlinkMessageMgr {
public:
    MavlinkMessageMgr();
    ~MavlinkMessageMgr();
    MavlinkMessageMgr(const MavlinkMessageMgr&) = delete;
    static MavlinkMessageMgr& Instance();

    [[nodiscard]] MavlinkListener AddMLListener(uint32_t msgid, MavlinkListener::Callback listener, bool isMainThread);

    // Nothing of somebody who isn't linked goes to the main thread, where a burst would hold up the answers of drones.
    void ReceveMavlinkMsg(const MAVLinkMessage& message, const EndPoint& sender, bool isLinked = true);
    // Every frame that the bytes begin with; returns the rest.
    QByteArray ReceveMavlinkMsgBytes(QByteArrayView bytes, const EndPoint& sender, bool isLinked = true);

    void Update();  // once a frame

private:
    struct Listener {
        std::weak_ptr<Lifeline> lifeline;
        MavlinkListener::Callback callback;
    };
    using ListenerDict = std::map<uint32_t, std::vector<Listener>>;
    struct Delivery {
        MAVLinkMessage message;
        EndPoint sender;
    };
    static constexpr size_t MaxWaiting = 10'000;  // only a peer that floods the application gets there

    std::vector<Listener> ListenersOf(const ListenerDict& dict, uint32_t msgid);
    static void Call(const std::vector<Listener>& listeners, const MAVLinkMessage& message, const EndPoint& sender);

    std::mutex m_Mutex;
    ListenerDict m_MlCallbackDict;      // called on the network thread
    ListenerDict m_MlMonoCallbackDict;  // called on the main thread
    std::deque<Delivery> m_DataQueue;
};

namespace CommunicationMgr::MavLink {

// Listens for one kind of record for as long as the result lives. Callbacks on the network thread run at once and never
// block.
//
//     m_Acks = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_plane_ack_t>(
//         [this](const mavlink_plane_ack_t& ack, const EndPoint& sender) { ... }, true);
template <class Record>
[[nodiscard]] MavlinkListener AddMLMsgListener(
    std::function<void(const Record& record, const EndPoint& sender)> callback, bool isMainThread) {
    return MavlinkMessageMgr::Instance().AddMLListener(
        GetMessageInfo<Record>().msgid,
        [callback = std::move(callback)](const MAVLinkMessage& message, const EndPoint& sender) {
            callback(message.Payload<Record>(), sender);
        },
        isMainThread);
}

}  // namespace CommunicationMgr::MavLink
