#pragma once
#include "engine/data/JsonRecord.h"

#include <vector>

enum class BattleStatus : quint8 {
    Preparing,  // in the room
    AllReady,   // the owner has started the battle
    Battling,
    Complete,  // the results are shown
};

// A player in a room. Texts are in UTF-8; null when absent.
struct RoomGuestInfo {
    enum : quint8 { RedCamp = 1, BlueCamp = 2 };
    enum : quint8 { Alive, Killed, KillCredited };

    QByteArray IpAddress;  // of the phone, four bytes
    quint8 Camp = 0;       // none until the host gives one
    QByteArray NickName;
    QByteArray SNCode;          // of the drone, as it announces itself; it identifies the player
    QByteArray AttackerSNCode;  // of the drone that hit this player last
    quint8 RespawnStatus = Alive;
    quint8 HpVolume = 0;  // percent
    quint8 KillNumber = 0;
    quint8 DeathNumber = 0;
    quint8 AssistNumber = 0;
    quint16 GuestScore = 0;
    quint8 Combos = 0;  // kills since this player was hit last
    BattleStatus GuestBattleGameStatus = BattleStatus::Preparing;

    static constexpr auto Fields() {
        using T = RoomGuestInfo;
        return std::tuple{Field("IpAddress", &T::IpAddress),
                          Field("Camp", &T::Camp),
                          Field("NickName", &T::NickName),
                          Field("SNCode", &T::SNCode),
                          Field("AttackerSNCode", &T::AttackerSNCode),
                          Field("RespawnStatus", &T::RespawnStatus),
                          Field("HpVolume", &T::HpVolume),
                          Field("KillNumber", &T::KillNumber),
                          Field("DeathNumber", &T::DeathNumber),
                          Field("AssistNumber", &T::AssistNumber),
                          Field("GuestScore", &T::GuestScore),
                          Field("Combos", &T::Combos),
                          Field("GuestBattleGameStatus", &T::GuestBattleGameStatus)};
    }
    bool operator==(const RoomGuestInfo&) const = default;
};

// A room with its battle: whole in every message between the phones.
struct RoomAndBattleInfo {
    QByteArray WiFiName;  // reserved
    QByteArray RoomOwnerName;
    quint8 RoomOwner = 0;        // 1: the sender is the owner
    quint8 GameTime = 0;         // minutes
    quint32 GameScore = 0;       // of a camp, which ends the battle
    quint8 FlightSpeed = 0;      // 0 to 2
    quint8 PlayerNumber = 0;     // 0: one against one, 1: three, 2: five
    QByteArray CurrentGameTime;  // seconds since the start, as Int32ToBytes has them; null before the first
    BattleStatus BattleGameStatus = BattleStatus::Preparing;
    std::vector<RoomGuestInfo> RoomGuestInfos;  // in the order in which the host heard of them

    bool IsFighting() const {  // then nobody can join
        return BattleGameStatus == BattleStatus::AllReady || BattleGameStatus == BattleStatus::Battling;
    }

    // The player with this drone; none when it isn't in the room.
    RoomGuestInfo* FindGuest(const QByteArray& snCode);
    const RoomGuestInfo* FindGuest(const QByteArray& snCode) const;

    static constexpr auto Fields() {
        using T = RoomAndBattleInfo;
        return std::tuple{Field("WiFiName", &T::WiFiName),
                          Field("RoomOwnerName", &T::RoomOwnerName),
                          Field("RoomOwner", &T::RoomOwner),
                          Field("GameTime", &T::GameTime),
                          Field("GameScore", &T::GameScore),
                          Field("FlightSpeed", &T::FlightSpeed),
                          Field("PlayerNumber", &T::PlayerNumber),
                          Field("CurrentGameTime", &T::CurrentGameTime),
                          Field("BattleGameStatus", &T::BattleGameStatus),
                          Field("RoomGuestInfos", &T::RoomGuestInfos)};
    }
    bool operator==(const RoomAndBattleInfo&) const = default;
};

// What travels between the phones of a room.
namespace RoomWire {

constexpr size_t MostPlayers = 32;             // more than can play
constexpr quint64 LongestMessage = 256 << 10;  // bytes; a room of ten takes some 10 KB

QByteArray Write(const RoomAndBattleInfo& room);
// None when the text is no room: a number that doesn't fit, a text in place of a number, and the like.
std::optional<RoomAndBattleInfo> Read(const QByteArray& text);

}  // namespace RoomWire
