#pragma once
#include "battle/room/RoomManager.h"
#include "battle/room/WebSocketCloseEventArgs.h"
#include "engine/frame/Clock.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/net/NetworkThread.h"
#include "peers/LoopbackAddress.h"

#include <gtest/gtest.h>

// A phone with its drone and no screens: it plays when told.
class RoomPhone {
public:
    struct Surroundings {
        NetworkThread& network;
        const Clock& clock;
        quint16 announcementPort;
        std::chrono::milliseconds patience{5000};
    };
    RoomPhone(const Surroundings& surroundings, quint8 number)
        : address(LoopbackAddress(number)),
          serial(QByteArray("SIM") + QByteArray::number(number)),
          room({.network = surroundings.network,
                .clock = surroundings.clock,
                .event = event,
                .localAddress = [this] { return address; },
                .broadcastAddress = [this] { return broadcastAddress; },
                .announcementPort = surroundings.announcementPort,
                .patience = surroundings.patience}) {
        subscriptions.Subscribe(this, &RoomPhone::OnClosed);
    }

    void Update() {
        event.Update();
        if (isInRoomScreen) room.CreateSocketClientOrServer();
        room.Update();
    }
    void OpenRoomScreen() {
        isInRoomScreen = true;
        room.CurrentRoomStatus = RoomManager::RoomStatus::Room;
    }
    void LeaveRoom() {
        isInRoomScreen = false;
        room.Shutdown(RoomManager::RoomLeft);
    }

    RoomGuestInfo Player() const {
        return {.IpAddress = RoomManager::AddressToBytes(address),
                .NickName = "Player of " + serial,
                .SNCode = serial.leftJustified(16, '\0'),
                .HpVolume = 100};
    }
    // A message with the settings and the status that this phone knows of.
    void Send(const RoomGuestInfo& player) {
        RoomAndBattleInfo message = room.RoomAndBattleInfo();
        message.RoomGuestInfos = {player};
        room.WebSocketClientSendDataToServer(message);
    }
    void SendStatus(BattleStatus status) {
        RoomAndBattleInfo message = room.RoomAndBattleInfo();
        message.BattleGameStatus = status;
        room.WebSocketClientSendDataToServer(message);
    }
    const RoomGuestInfo* Sees(const RoomPhone& other) { return room.FindGuest(other.serial); }

    void OnClosed(const EventSender&, const WebSocketCloseEventArgs& args) {
        closeCodes.push_back(args.CloseStatusCode);
    }

    QHostAddress address, broadcastAddress{"127.255.255.255"};
    const QByteArray serial;
    bool isInRoomScreen = false;
    std::vector<quint16> closeCodes;
    EventPool event;
    EventSubscriptions subscriptions{event};
    RoomManager room;
};
