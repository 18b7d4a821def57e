#pragma once
#include "engine/net/Lifeline.h"
#include "engine/net/TcpServer.h"
#include "link/transport/StrangerLog.h"
#include "station/messages/StationRequests.h"
#include "station/packets/PacketHandlerModule.h"
#include "station/server/SendQueue.h"

#include <atomic>

enum class UwbServerState { Stop, Listening, Connected };

// Serves clients that connect for a moment, say what they have to say, take what waits for them and come again: the
// answer to a request always arrives in a later connection. Whoever derives from it decides who is served, and calls
// End when it goes.
class PacketServer {
public:
    PacketServer(NetworkThread& network, const Clock& clock, quint16 port, std::unique_ptr<PacketHandlerModule> module);
    PacketServer(const PacketServer&) = delete;
    virtual ~PacketServer() = default;

    // Queues a frame for the next connection. If it ought to end with its sum and doesn't, the log says so.
    void SendBytes(const QByteArray& bytes, bool hasSum = true);
    template <StationMessage::ISendMessage T>
    void SendStruct_Tcp(const T& message, bool hasSum = true) {
        SendBytes(message.ToBytes(), hasSum);
    }
    void ClearQueue() { m_Queue->TakeAll(); }

    // Ends when the frame has been taken.
    Routine WaitSendBytes(QByteArray bytes);

    template <class T>
    Routine WaitMsg(std::optional<T>& message) {
        return m_Module->GetMsg<T>(message);
    }
    // Leaves `reply` empty when none comes in time. A frame that hasn't been taken by the end goes out no more.
    template <class T>
    Routine SendAndWait(QByteArray bytes, double seconds, std::optional<T>& reply) {
        const QueuedRequest request(m_Queue, bytes);
        co_await WithTimeout(seconds, WaitMsg<T>(reply));
    }

    template <class T>
    [[nodiscard]] PacketListener AddListener(std::function<void(const T& message)> callback) {
        return m_Module->AddListener<T>(std::move(callback));
    }
    template <class T>
    PacketHandlerBase* GetPacketHandler() const {
        return m_Module->GetPackHandler<T>();
    }

protected:
    virtual bool Admits(const EndPoint& client) = 0;  // on the network thread; the others are closed unread

    void StartTcp();  // a port that is taken is tried again
    void StopTcp();
    void HandleMessages() { m_Module->Update(); }  // once a frame
    void End() { m_Lifeline.Cut(); }               // nobody is served any more

    NetworkThread& m_Network;
    const Clock& m_Clock;

private:
    void Listen();
    void Accept(const TcpClient& client);
    void Exchange(const TcpClient& client, const QByteArray& received);
    void Unpack(const QByteArray& received, const EndPoint& sender);

    const quint16 m_Port;
    const std::unique_ptr<PacketHandlerModule> m_Module;
    const std::shared_ptr<SendQueue> m_Queue = std::make_shared<SendQueue>();  // requests may outlive the server
    std::atomic<bool> m_IsStarted = false;

    // On the network thread.
    TcpServer m_TcpListener;
    QString m_Failure;        // why the port can't be had
    QByteArray m_CacheBytes;  // the begin of a frame whose end is in the next connection
    StrangerLog m_Log{m_Clock};

    Lifeline m_Lifeline;
};
