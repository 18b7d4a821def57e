#pragma once
#include <nlohmann/json.hpp>

#include <functional>

// One room of the simulated arena: its players with their seats and hit points, and its battle.
class SimulatedArenaRoom {
public:
    using Json = nlohmann::ordered_json;
    enum class Message {
        Info = 1,
        Dissolve = 2,
        Players = 3,
        OnePlayer = 4,
        Clock = 6,
        End = 7,
        Attack = 8,
        Hit = 9,
        Left = 10,
        HeartBeat = 12
    };
    static constexpr int Seats = 10, LastRedSeat = 5, SecondsOut = 15, PointsForKill = 100;

    // `push` tells all players something; without data: null.
    SimulatedArenaRoom(Json info, std::function<void(Message message, const Json& data)> push)
        : m_Info(std::move(info)), m_Push(std::move(push)) {}

    const Json& Info() const { return m_Info; }
    const std::vector<Json>& Players() const { return m_Players; }
    bool IsPlaying() const { return m_SecondsLeft > 0; }

    void Change(const Json& options);
    bool Add(const Json& player);  // on the next free seat, the teams in turn; false: there is none
    void ChangePlayer(int linkId, const Json& fields);
    void Remove(int linkId);

    void Begin(int seconds);
    void Tick();  // once a second
    void BeHit(const std::string& attackerSerial, const std::string& victimSerial);

private:
    Json* Find(const char* field, const Json& value);
    int FreeSeat() const;
    void TellTime();
    void Finish();

    Json m_Info;
    const std::function<void(Message message, const Json& data)> m_Push;
    std::vector<Json> m_Players;
    int m_SecondsLeft = 0;
    std::map<std::string, int> m_Out;  // seconds until they may go on, by uid
};
