/*
 * Runs arena rooms behind HTTP requests and WebSocket channels, and announces the server by UDP. A
 * request goes through Answer to Reply, which finds or makes the room and changes it; what the
 * room then pushes comes back through PushTo to the channels opened for its id. A room has to
 * exist before a channel to it can open. When a channel closes, its player is noted in m_Absent,
 * and RemoveAbsent takes the player out unless a new channel opens in time. One timer drives
 * announcements, absences and battles.
 */
#include "peers/arena/SimulatedArenaServer.h"

#include <QWebSocket>

#include <algorithm>

SimulatedArenaServer::SimulatedArenaServer(const Place& place)
    : m_Place(place), m_Server([this](const SimulatedCloudServer::Request& request) { return Answer(request); }) {
    // m_Server alone listens on the port and hands over the connections meant as WebSockets, which
    // is how both share it.
    m_Server.OnWebSocket = [this](QTcpSocket* client) { m_WebSockets.handleConnection(client); };
    QObject::connect(&m_WebSockets, &QWebSocketServer::newConnection, &m_WebSockets, [this] {
        while (QWebSocket* socket = m_WebSockets.nextPendingConnection()) {
            // The WebSocket server is the parent of its connections and would delete them as well,
            // so ownership passes to the shared_ptr alone. It uses deleteLater because the last
            // reference can go while the socket is still emitting `disconnected`.
            socket->setParent(nullptr);
            Open({socket, std::mem_fn(&QObject::deleteLater)});
        }
    });
    m_Second.setInterval(1000);
    m_Second.callOnTimeout([this] {
        Announce();
        Tick();
    });
}

bool SimulatedArenaServer::TurnOn() {
    if (!m_Server.TurnOn(m_Place.port, m_Place.address)) return false;
    // Announced only once the port is open, so that whoever hears it can connect at once.
    Announce();
    m_Second.start();
    return true;
}

void SimulatedArenaServer::TurnOff() {
    m_Second.stop();
    // Signals go first: abort makes a socket emit `disconnected`, and that handler would erase
    // from m_Channels while the loop walks through it, and would note the players as absent.
    for (const Channel& channel : m_Channels) channel.socket->disconnect();
    for (const Channel& channel : m_Channels) channel.socket->abort();
    m_Channels.clear();
    m_Server.TurnOff();
}

void SimulatedArenaServer::Announce(const QByteArray& text) {
    m_Announcer.writeDatagram(text, m_Place.announceTo, m_Place.announcementPort);
}

std::vector<int> SimulatedArenaServer::LinkedPlayers() const {
    std::vector<int> players;
    // One entry a channel, so a player who has two open for a moment appears twice.
    for (const Channel& channel : m_Channels) players.push_back(channel.linkId);
    return players;
}

SimulatedArenaRoom* SimulatedArenaServer::Room(const std::string& roomId) {
    const auto room = m_Rooms.find(roomId);
    return room == m_Rooms.end() ? nullptr : &room->second;
}

SimulatedCloudServer::Answer SimulatedArenaServer::Answer(const SimulatedCloudServer::Request& request) {
    // Text that isn't JSON gives a discarded value instead of an exception. The room list is still
    // served then, as it needs no body; other paths end in 404.
    const Json body = Json::parse(request.body.begin(), request.body.end(), nullptr, false);
    Json reply = Reply(request.path, body);
    if (reply.is_null()) return {.status = 404};
    // Success is the default, so Reply names a status only where it refuses something.
    if (!reply.contains("status")) reply["status"] = 1;
    return {.body = QByteArray::fromStdString(reply.dump())};
}

SimulatedArenaServer::Json SimulatedArenaServer::Reply(const QByteArray& path, const Json& body) {
    if (path == "/game/room/list") {
        Json rooms = Json::array();
        for (const auto& [id, room] : m_Rooms) rooms.push_back(room.Info());
        return {{"data", rooms}};
    }
    if (!body.is_object()) return nullptr;
    if (path == "/game/room/add") return MakeRoom(body);

    const std::string roomId = body.value("roomId", "");
    SimulatedArenaRoom* room = Room(roomId);
    // An unknown room is an ordinary answer with status 0, not a 404. It is checked before the
    // remaining paths, so it comes first for an unknown path too.
    if (!room) return {{"status", 0}, {"tips", "There is no such room"}};
    if (path == "/game/room/edit" || path == "/game/room/adjust") {
        room->Change(body);
        return {{"data", nullptr}};
    }
    if (path == "/game/room/addPlayerInfo") {
        if (!room->Add(body)) return {{"status", 0}, {"tips", "The room is full"}};
        Tell(QString::fromStdString(body["nickname"].get<std::string>() + " is in room " + roomId));
        return {{"playerInfos", room->Players()}};
    }
    if (path == "/game/room/editDroneInfo") {
        room->ChangePlayer(body["linkId"], body);
        return {{"data", ""}};
    }
    if (path == "/game/room/begin") {
        Tell(QString::fromStdString("battle in room " + roomId));
        room->Begin(body["duration"]);
        return {{"data", nullptr}};
    }
    return nullptr;
}

SimulatedArenaServer::Json SimulatedArenaServer::MakeRoom(const Json& body) {
    // Ids count up from "1" and aren't given again after a room is gone, so an old channel can't
    // end up in a new room.
    const std::string roomId = std::to_string(++m_LastRoomId);
    Json info = {{"roomId", roomId}};
    info.update(body);
    // Comes after the owner's fields, so a room starts with these values whatever the body says.
    info.update({{"freeTeam", 1}, {"redScore", 0}, {"blueScore", 0}, {"status", 0}});
    // Keeps the id, not a list of channels: those are looked up at each push, so players who
    // connect later are reached as well.
    const auto push = [this, roomId](SimulatedArenaRoom::Message message, const Json& data) {
        PushTo(roomId, message, data);
    };
    m_Rooms.try_emplace(roomId, info, push);
    Tell("new room " + QString::fromStdString(roomId));
    return {{"data", info}};
}

void SimulatedArenaServer::Open(std::shared_ptr<QWebSocket> socket) {
    const QStringList path = socket->requestUrl().path().split('/');  // "", "game", "gameserver", room, player
    const Channel channel{path.value(3).toStdString(), path.value(4).toInt(), socket};
    // The path begins with a slash, so "/game/gameserver/7/3" splits into five parts, the first
    // one empty, and means room 7 and player 3.
    if (path.size() != 5 || path.value(2) != "gameserver" || !Room(channel.roomId)) return socket->abort();

    const std::pair player(channel.roomId, channel.linkId);
    // Whoever is back in time is no longer counted as absent.
    m_Absent.erase(player);
    // The plain pointer serves only for comparison. A shared_ptr held in the socket's own
    // connection would keep the socket alive.
    QObject::connect(socket.get(), &QWebSocket::disconnected, [this, player, closed = socket.get()] {
        std::erase_if(m_Channels, [&](const Channel& other) { return other.socket.get() == closed; });
        // The new channel may open before the old one closes; the player isn't absent then, and
        // the closing of the old one mustn't start the count.
        const bool isBack = std::ranges::any_of(
            m_Channels, [&](const Channel& other) { return std::pair(other.roomId, other.linkId) == player; });
        if (!isBack) m_Absent[player] = 0;
    });
    m_Channels.push_back(channel);
    socket->sendTextMessage("连接成功");
}

void SimulatedArenaServer::RemoveAbsent() {
    // Goes through a copy, as the loop erases from m_Absent.
    const auto absent = m_Absent;
    for (const auto& [player, seconds] : absent) {
        // With secondsToReturn at 2, the first tick counts to 1 and waits, and the second reaches
        // 2 and removes the player.
        if (++m_Absent[player] < secondsToReturn) continue;
        m_Absent.erase(player);
        const auto& [roomId, linkId] = player;
        SimulatedArenaRoom* room = Room(roomId);
        // The room may be gone already, if its owner was removed earlier or even in this same
        // loop.
        if (!room) continue;
        // Has to be found out before Remove, which takes away the entry that tells it.
        const bool isOwner = std::ranges::any_of(
            room->Players(), [&](const Json& other) { return other["linkId"] == linkId && other["isHomeowner"] == 1; });
        room->Remove(linkId);
        if (!isOwner) continue;
        PushTo(roomId, SimulatedArenaRoom::Message::Dissolve, nullptr);
        m_Rooms.erase(roomId);
        Tell("no room " + QString::fromStdString(roomId) + " any more");
    }
}

void SimulatedArenaServer::Tick() {
    // Comes first, so that a room dissolved now gets no further tick.
    RemoveAbsent();
    for (auto& [id, room] : m_Rooms) room.Tick();
}

void SimulatedArenaServer::BeHit(const QString& attackerSerial, const QString& victimSerial) {
    // Each room is asked, and one that doesn't know both serials ignores the hit.
    for (auto& [id, room] : m_Rooms) room.BeHit(attackerSerial.toStdString(), victimSerial.toStdString());
}

// What a message has to say is JSON in a text, but the clock stands there as it is.
void SimulatedArenaServer::PushTo(const std::string& roomId, SimulatedArenaRoom::Message message, const Json& data) {
    Json frame = {{"msgId", int(message)}};
    // Null leaves `data` out altogether: the end of a battle is {"msgId":7}, while the clock sends
    // {"msgId":6,"data":"02:05"}.
    if (!data.is_null())
        frame["data"] = message == SimulatedArenaRoom::Message::Clock ? data.get<std::string>() : data.dump();
    for (const Channel& channel : m_Channels) {
        if (channel.roomId == roomId) channel.socket->sendTextMessage(QString::fromStdString(frame.dump()));
    }
}

void SimulatedArenaServer::Push(const QString& frame) {
    for (const Channel& channel : m_Channels) channel.socket->sendTextMessage(frame);
}
