#pragma once
#include "AwaitNetwork.h"
#include "battle/room/RoomPhone.h"
#include "FreePort.h"
#include "WaitFor.h"

#include <gmock/gmock.h>
#include <deque>
#include <QCoreApplication>
#include <QDeadlineTimer>

// Phones on one Wi-Fi, each at an address of its own.
class RoomTest : public testing::Test {
protected:
    RoomPhone& TurnOn(quint8 number, std::chrono::milliseconds patience = std::chrono::seconds(5)) {
        return m_Phones.emplace_back(RoomPhone::Surroundings{m_Network, m_Clock, m_Port, patience}, number);
    }
    RoomPhone& OpenRoom() {
        RoomPhone& host = TurnOn(1);
        host.OpenRoomScreen();
        EXPECT_TRUE(Until([&] { return host.room.WebSocketClientIsAlive(); }));
        host.room.WebSocketClientSendDataToServer(
            {.GameTime = 3, .GameScore = 1000, .RoomGuestInfos = {host.Player()}});
        EXPECT_TRUE(Until([&] { return host.Sees(host) != nullptr; }));
        return host;
    }
    RoomPhone& Join(quint8 number) {
        RoomPhone& guest = TurnOn(number);
        Join(guest);
        return guest;
    }
    void Join(RoomPhone& guest) {
        EXPECT_TRUE(Until([&] { return guest.room.ReceiveData() == 1; }));
        guest.OpenRoomScreen();
        EXPECT_TRUE(Until([&] { return guest.room.WebSocketClientIsAlive(); }));
        guest.Send(guest.Player());
        EXPECT_TRUE(Until([&] { return guest.Sees(guest) != nullptr; }));
    }
    static size_t Players(const RoomPhone& phone) { return phone.room.RoomAndBattleInfo().RoomGuestInfos.size(); }

    void Frame() {
        m_Clock.Advance(0.02);
        for (RoomPhone& phone : m_Phones) phone.Update();
        QCoreApplication::processEvents();
        RunOn(m_Network, [] {});
    }
    bool Until(const std::function<bool()>& isSo) {
        for (const QDeadlineTimer end(Patience); !isSo(); Frame())
            if (end.hasExpired()) return false;
        return true;
    }
    void Pass(double seconds) {
        for (int i = 0; i < seconds * 50; ++i) Frame();
    }

    const quint16 m_Port = FreePort();
    ManualClock m_Clock;
    NetworkThread m_Network;
    std::deque<RoomPhone> m_Phones;
};
