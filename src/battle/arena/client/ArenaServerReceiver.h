#pragma once
#include "engine/net/Lifeline.h"
#include "engine/net/UdpEndpoint.h"

class NetworkThread;

// Hears, for as long as it lives, where the server of the arena says that it is, and keeps that in
// CommunicationMgr::HTTP::LANServerIP.
class ArenaServerReceiver {
public:
    explicit ArenaServerReceiver(const NetworkThread& network);

    static void Receive(const QByteArray& datagram);

private:
    const Lifeline m_Lifeline;
    const UdpEndpoint m_Receiver;
};
