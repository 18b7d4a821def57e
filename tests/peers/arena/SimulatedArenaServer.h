#pragma once
#include "peers/arena/SimulatedArenaRoom.h"
#include "peers/SimulatedCloudServer.h"

#include <memory>
#include <QTimer>
#include <QUdpSocket>
#include <QWebSocketServer>

// The game server of a simulated arena: announces itself, serves requests and push channels on one port, and runs the
// battles. Whoever knows which drone was hit tells it.
class SimulatedArenaServer {
public:
    using Json = SimulatedArenaRoom::Json;
    struct Place {
        QHostAddress address = QHostAddress::LocalHost;
        quint16 port = 8282;
        QHostAddress announceTo = QHostAddress("127.255.255.255");
        quint16 announcementPort = 8280;
    };

    explicit SimulatedArenaServer(const Place& place);
    ~SimulatedArenaServer() { TurnOff(); }

    bool TurnOn();
    void TurnOff();
    void Announce() { Announce(m_Place.address.toString().toUtf8()); }
    void Announce(const QByteArray& text);

    void BeHit(const QString& attackerSerial, const QString& victimSerial);
    void Tick();                             // once a second by itself
    void Push(const QString& frame);         // to everybody, as it stands
    std::vector<int> LinkedPlayers() const;  // by the numbers of their drones
    const std::vector<SimulatedCloudServer::Request>& Requests() const { return m_Server.requests; }
    SimulatedArenaRoom* Room(const std::string& roomId);
    Json MakeRoom(const Json& body);  // as its owner asks for it

    std::function<void(const QString& event)> OnEvent;
    int secondsToReturn = 2;  // for players whose channel has closed: they may be opening it anew

private:
    struct Channel {
        std::string roomId;
        int linkId;
        std::shared_ptr<QWebSocket> socket;
    };
    SimulatedCloudServer::Answer Answer(const SimulatedCloudServer::Request& request);
    Json Reply(const QByteArray& path, const Json& body);
    void Open(std::shared_ptr<QWebSocket> socket);
    void RemoveAbsent();
    void PushTo(const std::string& roomId, SimulatedArenaRoom::Message message, const Json& data);
    void Tell(const QString& event) const {
        if (OnEvent) OnEvent(event);
    }

    const Place m_Place;
    std::map<std::string, SimulatedArenaRoom> m_Rooms;  // by id
    int m_LastRoomId = 0;
    std::vector<Channel> m_Channels;
    std::map<std::pair<std::string, int>, int> m_Absent;  // seconds since a player's channel closed
    QUdpSocket m_Announcer;
    QWebSocketServer m_WebSockets{"Arena", QWebSocketServer::NonSecureMode};
    SimulatedCloudServer m_Server;
    QTimer m_Second;
};
