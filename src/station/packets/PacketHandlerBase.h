#pragma once
#include "engine/frame/Routine.h"
#include "station/packets/PacketListener.h"

#include <any>
#include <mutex>
#include <QByteArray>
#include <set>
#include <typeindex>

// A message of one frame kind: its id, and the record that it becomes.
struct MsgInfo {
    using Decoder = std::any (*)(QByteArrayView content);  // nothing when the record doesn't fit

    int Msgid;
    int MsgLen;  // of the whole frame; 0: it tells its own length
    std::type_index Type;
    Decoder Decode;
};

// Cuts frames of one kind, told by their first byte, out of what a station sends, and brings the messages in them to
// those who wait for their type or listen for it. Frames come in on the network thread; all the rest happens on the
// main thread, once a frame of the application.
class PacketHandlerBase {
public:
    virtual ~PacketHandlerBase() = default;

    virtual quint8 HEADER() const = 0;
    virtual const std::vector<MsgInfo>& msgList() const = 0;
    // Takes the frame that begins at `offset`, which moves behind it. False: there is none, or not all of it yet.
    virtual bool UnPackMsg(QByteArrayView data, qsizetype& offset) = 0;
    bool Verify(QByteArrayView data) const { return !data.empty() && quint8(data[0]) == HEADER(); }
    static quint8 GetSumCrc(QByteArrayView data);

    void Update();

    template <class T>
    bool ContainsType() const {
        return ContainsType(typeid(T));
    }

    // While a type is waited for, its newest message is stored until somebody takes it.
    template <class T>
    void WaitMsg() {
        m_waitingList.insert(typeid(T));
    }
    template <class T>
    void UnWaitMsg() {
        m_waitingList.erase(typeid(T));
        UnSubscribe<T>();
    }
    template <class T>
    void UnSubscribe() {  // drops the stored message
        m_objectDict.erase(typeid(T));
    }
    template <class T>
    bool Poll(T& respon) const {
        const auto message = m_objectDict.find(typeid(T));
        respon = message == m_objectDict.end() ? T() : std::any_cast<T>(message->second);
        return message != m_objectDict.end();
    }
    // Ends with the next message. If it is ended before, a message that comes late is for the next who waits.
    template <class T>
    Routine WaitGetMsg(std::optional<T>& message) {
        WaitMsg<T>();
        co_await Until([this] { return m_objectDict.contains(typeid(T)); });
        message = std::any_cast<T>(m_objectDict.at(typeid(T)));
        UnWaitMsg<T>();
    }

    template <class T>
    [[nodiscard]] PacketListener AddListener(std::function<void(const T& message)> callback) {
        return AddListener(typeid(T), [callback = std::move(callback)](const std::any& message) {
            callback(*std::any_cast<T>(&message));
        });
    }

protected:
    void HandleMsg(std::any message);
    const MsgInfo* GetMsgType(int messageId) const;

private:
    using Callback = std::function<void(const std::any& message)>;
    static constexpr size_t MaxReceived = 1000;  // only a peer that floods the application gets there

    bool ContainsType(std::type_index type) const;
    PacketListener AddListener(std::type_index type, Callback callback);
    void Deliver(const std::any& message);

    std::mutex m_Mutex;
    std::vector<std::any> m_Received;

    // On the main thread.
    std::map<std::type_index, std::any> m_objectDict;
    std::set<std::type_index> m_waitingList;
    std::multimap<std::type_index, std::weak_ptr<const Callback>> m_EventDict;
};
