/*
 * Keeps the players, scores and clock of one battle room as JSON and tells the players of changes
 * through m_Push. Begin starts the clock, Tick counts it down, and BeHit takes hit points and
 * gives scores, until either the time or the score leads to Finish. A battle is on just while
 * m_SecondsLeft is above zero, which both Tick and BeHit check. Players are sent as they are
 * stored, so the field names here are also those the receivers read.
 */
#include "peers/arena/SimulatedArenaRoom.h"

#include <algorithm>
#include <cstdio>

namespace {

// Seats 1 to 5 are red and the higher ones blue, so a change of droneId across that border changes
// the team.
bool IsRed(const SimulatedArenaRoom::Json& player) { return player["droneId"] <= SimulatedArenaRoom::LastRedSeat; }

}  // namespace

void SimulatedArenaRoom::Change(const Json& options) {
    // Keys that `options` doesn't name keep their values, and the whole info is sent, not just the
    // change.
    m_Info.update(options);
    m_Push(Message::Info, m_Info);
}

// Gives the first match or null. The pointer reaches into m_Players and holds only until a player
// is added or removed. `field` has to be present in the players, as reading a const object doesn't
// add it.
SimulatedArenaRoom::Json* SimulatedArenaRoom::Find(const char* field, const Json& value) {
    const auto player = std::ranges::find_if(m_Players, [&](const Json& other) { return other[field] == value; });
    return player == m_Players.end() ? nullptr : &*player;
}

int SimulatedArenaRoom::FreeSeat() const {
    // Tries 1, 6, 2, 7 and so on up to 5, 10, which keeps the teams even. Seats start at 1, so 0
    // can mean that all are taken.
    for (int row = 1; row <= LastRedSeat; ++row) {
        for (const int seat : {row, row + LastRedSeat}) {
            if (std::ranges::none_of(m_Players, [&](const Json& player) { return player["droneId"] == seat; }))
                return seat;
        }
    }
    return 0;
}

bool SimulatedArenaRoom::Add(const Json& player) {
    Json* known = Find("uid", player["uid"]);
    // Somebody who comes again under the same uid keeps the seat and the counts, apart from fields
    // that are sent anew.
    if (known) {
        known->update(player);
    } else {
        const int seat = FreeSeat();
        if (!seat) return false;
        Json added = {{"droneId", seat}, {"gameStat", 2}, {"killNum", 0},    {"deathNum", 0},
                      {"assistNum", 0},  {"result", 0},   {"killStreak", 0}, {"attackHP", 0}};
        added.update(player);
        // The hit points on joining become the full ones, to which Begin and Tick set the player
        // back.
        added["fullHP"] = player["droneHP"];
        m_Players.push_back(added);
    }
    m_Push(Message::Info, m_Info);
    m_Push(Message::Players, m_Players);
    return true;
}

void SimulatedArenaRoom::ChangePlayer(int linkId, const Json& fields) {
    Json* player = Find("linkId", linkId);
    const bool wantsSeat = fields.contains("droneId");
    // A seat that is held, even by this same player, turns down the whole change: no other field
    // is taken and nothing is pushed.
    if (!player || (wantsSeat && Find("droneId", fields["droneId"]))) return;
    player->update(fields);
    m_Push(Message::OnePlayer, *player);
}

void SimulatedArenaRoom::Remove(int linkId) {
    const Json* player = Find("linkId", linkId);
    if (!player) return;
    // A copy, because erase_if moves and destroys the elements that `player` points to.
    const Json uid = (*player)["uid"];
    std::erase_if(m_Players, [&](const Json& other) { return other["uid"] == uid; });
    m_Push(Message::Left, uid);
}

void SimulatedArenaRoom::Begin(int seconds) {
    m_SecondsLeft = seconds;
    m_Info["redScore"] = m_Info["blueScore"] = 0;
    // Waits left over from the last battle would otherwise refill hit points in the middle of this
    // one.
    m_Out.clear();
    for (Json& player : m_Players) {
        for (const char* count : {"killNum", "deathNum", "assistNum", "killStreak", "attackHP", "result"})
            player[count] = 0;
        player["droneHP"] = player["fullHP"];
    }
    m_Push(Message::Players, m_Players);
    TellTime();
}

void SimulatedArenaRoom::TellTime() {
    char time[16];
    // 125 seconds read "02:05".
    std::snprintf(time, sizeof time, "%02d:%02d", m_SecondsLeft / 60, m_SecondsLeft % 60);
    m_Push(Message::Clock, time);
}

void SimulatedArenaRoom::Tick() {
    if (!IsPlaying()) return m_Push(Message::HeartBeat, nullptr);
    for (auto out = m_Out.begin(); out != m_Out.end();) {
        // Put in with 15, a player gets the hit points back on the fifteenth tick. A uid that has
        // left the room meanwhile is just dropped.
        if (--out->second > 0) {
            ++out;
            continue;
        }
        if (Json* player = Find("uid", out->first)) {
            (*player)["droneHP"] = (*player)["fullHP"];
            m_Push(Message::OnePlayer, *player);
        }
        out = m_Out.erase(out);
    }
    --m_SecondsLeft;
    // The clock never shows 00:00: the last tick sends the results and the end instead.
    if (m_SecondsLeft == 0) return Finish();
    TellTime();
}

void SimulatedArenaRoom::BeHit(const std::string& attackerSerial, const std::string& victimSerial) {
    Json* attacker = Find("sn", attackerSerial);
    Json* victim = Find("sn", victimSerial);
    // Both must be in this room, in different teams and with hit points left. So a player who is
    // out can neither shoot nor be hit again.
    const bool counts = IsPlaying() && attacker && victim && IsRed(*attacker) != IsRed(*victim) &&
                        (*victim)["droneHP"] > 0 && (*attacker)["droneHP"] > 0;
    if (!counts) return;
    const int power = (*attacker)["attackPower"], before = (*victim)["droneHP"];
    // No more than what is left: a power of 30 against 20 hit points takes 20, which leaves
    // exactly 0 and puts the victim out.
    const int damage = std::min(power, before);
    (*victim)["droneHP"] = before - damage;
    (*victim)["attackHP"] = (*victim)["attackHP"].get<int>() + damage;
    const bool isOut = damage == before;
    if (isOut) {
        (*victim)["deathNum"] = (*victim)["deathNum"].get<int>() + 1;
        (*victim)["killStreak"] = 0;
        m_Out[(*victim)["uid"]] = SecondsOut;
    }
    m_Push(Message::Hit, *victim);
    if (!isOut) return;

    for (const char* count : {"killNum", "killStreak"}) (*attacker)[count] = (*attacker)[count].get<int>() + 1;
    // A copy, so that attackDroneIds goes out with this message but doesn't stay in the player.
    Json attack = *attacker;
    attack["attackDroneIds"] = (*victim)["droneId"];
    m_Push(Message::Attack, attack);

    const char* team = IsRed(*attacker) ? "redScore" : "blueScore";
    const int score = m_Info[team].get<int>() + PointsForKill;
    m_Info[team] = score;
    m_Push(Message::Info, m_Info);
    // The score that the room plays for can end the battle before its time. For 300 points, the
    // third knock-out does it.
    if (score >= m_Info["score"]) Finish();
}

void SimulatedArenaRoom::Finish() {
    // Ends the battle for IsPlaying, also when the score was reached with time left.
    m_SecondsLeft = 0;
    const int red = m_Info["redScore"], blue = m_Info["blueScore"];
    for (Json& player : m_Players) {
        // 1 for the winners and 0 for the losers. At 300 to 200 red > blue is true, so the red
        // players get 1; on a draw everybody gets 0.
        player["result"] = int(red != blue && IsRed(player) == (red > blue));
        player["gameStat"] = 2;
    }
    m_Push(Message::Players, m_Players);
    m_Push(Message::End, nullptr);
}
