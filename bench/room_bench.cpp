#include "battle/room/RoomPhone.h"
#include "FreePort.h"

#include <benchmark/benchmark.h>
#include <deque>
#include <QThread>

namespace {

// Ten phones in one room. All but the host's share of the work is done between the measured frames.
class RoomOfTen {
public:
    RoomOfTen() {
        for (quint8 number = 1; number <= 10; ++number) {
            RoomPhone& phone =
                m_Phones.emplace_back(RoomPhone::Surroundings{m_HostNetwork, Clock::System(), m_Port}, number);
            if (number > 1) Until([&] { return phone.room.ReceiveData() == 1; });
            phone.OpenRoomScreen();
            Until([&] { return phone.room.WebSocketClientIsAlive(); });
            phone.room.WebSocketClientSendDataToServer({.GameScore = 3000, .RoomGuestInfos = {phone.Player()}});
            Until([&] { return phone.Sees(phone) != nullptr; });
        }
        Host().SendStatus(BattleStatus::Battling);
        Until([&] { return Guest().room.RoomAndBattleInfo().BattleGameStatus == BattleStatus::Battling; });
    }
    RoomPhone& Host() { return m_Phones.front(); }
    RoomPhone& Guest() { return m_Phones.back(); }

    void UpdateGuests() {
        for (size_t i = 1; i < m_Phones.size(); ++i) m_Phones[i].Update();
    }
    void Until(const std::function<bool()>& isSo) {
        while (!isSo()) {
            for (RoomPhone& phone : m_Phones) phone.Update();
            QThread::msleep(16);
        }
    }
    bool AllSeeHealth(int percent) {
        return std::ranges::all_of(m_Phones,
                                   [&](RoomPhone& phone) { return phone.Sees(Guest())->HpVolume == percent; });
    }

    const quint16 m_Port = FreePort();
    NetworkThread m_HostNetwork;
    std::deque<RoomPhone> m_Phones;
};

// What the host's main thread has to do in a frame while everybody reports five times a second.
void AFrameOfTheHost(benchmark::State& state) {
    RoomOfTen room;
    for (auto _ : state) {
        for (size_t i = 1; i < room.m_Phones.size(); ++i) {
            if (room.m_Phones[i].room.WebSocketClientSendDataQueue().empty())
                room.m_Phones[i].Send(room.m_Phones[i].Player());
        }
        room.UpdateGuests();
        QThread::msleep(16);
        const auto start = std::chrono::steady_clock::now();
        room.Host().Update();
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
}
BENCHMARK(AFrameOfTheHost)->Iterations(300)->UseManualTime()->Unit(benchmark::kMicrosecond);

// From the hit of one player until all others see it.
void AHitOnAllScreens(benchmark::State& state) {
    RoomOfTen room;
    int health = 100;
    for (auto _ : state) {
        health = health == 100 ? 66 : 100;
        RoomGuestInfo player = room.Guest().Player();
        player.HpVolume = quint8(health);
        room.Guest().Send(player);
        room.Until([&] { return room.AllSeeHealth(health); });
    }
}
BENCHMARK(AHitOnAllScreens)->UseRealTime()->Unit(benchmark::kMillisecond);

// From the start of the application until it knows of the room nearby.
void ARoomIsFound(benchmark::State& state) {
    RoomOfTen room;
    for (auto _ : state) {
        RoomPhone newcomer({room.m_HostNetwork, Clock::System(), room.m_Port}, 11);
        room.Until([&] {
            newcomer.Update();
            return newcomer.room.ReceiveData() == 1;
        });
    }
}
BENCHMARK(ARoomIsFound)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace
