#pragma once
#include "engine/net/Lifeline.h"
#include "engine/net/UdpEndpoint.h"
#include "link/transport/LocalNetwork.h"
#include "link/transport/StrangerLog.h"

#include <atomic>
#include <map>

class DroneTables;
class MavlinkMessageMgr;
class NetworkThread;

// Hears what drones announce, on whatever network the application is at the moment.
class BeaconReceiver {
public:
    BeaconReceiver(const NetworkThread& thread, const Clock& clock, LocalNetwork& network, MavlinkMessageMgr& messages,
                   const DroneTables& tables, quint16 port)
        : m_Thread(thread), m_Network(network), m_Messages(messages), m_Tables(tables), m_Port(port), m_Log(clock) {}

    // Once a second, on the network thread: takes its port anew when the application's address has changed.
    void Check();
    void Reset() { m_ResetBoardcast = true; }  // takes it anew at the next check in any case

private:
    void Fail(const QString& reason);
    void Receive(const QByteArray& datagram, const EndPoint& sender);
    QByteArray TakeTail(quint32 sender);

    const NetworkThread& m_Thread;
    LocalNetwork& m_Network;
    MavlinkMessageMgr& m_Messages;
    const DroneTables& m_Tables;
    const quint16 m_Port;
    std::atomic<bool> m_ResetBoardcast = true;

    // On the network thread.
    UdpEndpoint m_Receiver;
    QString m_Failure;                      // why the port can't be had
    std::map<quint32, QByteArray> m_Tails;  // by sender: the begin of a frame whose end is in the next datagram
    StrangerLog m_Log;

    Lifeline m_Lifeline;
};
