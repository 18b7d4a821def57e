#include "battle/room/RoomMerge.h"

#include "battle/room/RoomManager.h"

#include <algorithm>

void RoomMerge::Take(const RoomAndBattleInfo& message, const QHostAddress& player, bool isFromHost) {
    const BattleStatus before = m_Room.BattleGameStatus;
    // A slow device says more than once that it is back in the room, at last when it is in the next battle.
    if (before == BattleStatus::Battling && message.BattleGameStatus == BattleStatus::Preparing) return;
    if (isFromHost) TakeSettings(message);
    for (const RoomGuestInfo& info : message.RoomGuestInfos) TakePlayer(info, player);
    if (!message.RoomGuestInfos.empty()) UpdateRoomGuestInfos();

    // Players tell when they are back: the next battle waits also for those who still fly then.
    if (before == BattleStatus::Battling || m_Room.BattleGameStatus != BattleStatus::Battling) return;
    for (RoomGuestInfo& info : m_Room.RoomGuestInfos) info.GuestBattleGameStatus = BattleStatus::Battling;
}

void RoomMerge::TakeSettings(const RoomAndBattleInfo& message) {
    m_Room.WiFiName = message.WiFiName;
    m_Room.RoomOwnerName = message.RoomOwnerName;
    m_Room.GameTime = message.GameTime;
    m_Room.GameScore = message.GameScore;
    m_Room.FlightSpeed = message.FlightSpeed;
    m_Room.PlayerNumber = message.PlayerNumber;

    // A message may carry an older status than the room has by now. Above all, the last word from the results must not
    // end the next battle in the room.
    const bool isFromLastBattle =
        m_Room.BattleGameStatus == BattleStatus::Preparing && message.BattleGameStatus == BattleStatus::Complete;
    if (!isFromLastBattle) m_Room.BattleGameStatus = std::max(m_Room.BattleGameStatus, message.BattleGameStatus);
}

void RoomMerge::TakePlayer(const RoomGuestInfo& player, const QHostAddress& sender) {
    // Everybody speaks only for itself, though some applications repeat all players that they know of.
    if (player.SNCode.isEmpty() || player.IpAddress != RoomManager::AddressToBytes(sender)) return;
    RoomGuestInfo* known = m_Room.FindGuest(player.SNCode);
    if (known && known->IpAddress != player.IpAddress) return;
    if (!known) {
        if (m_Room.IsFighting()) return;
        RemovePlayer(sender);  // who has played with another drone so far
        if (m_Room.RoomGuestInfos.size() >= RoomWire::MostPlayers) return;
        known = &m_Room.RoomGuestInfos.emplace_back();
    }
    // The camp and the points are given here. Who is hit at the moment of a kill doesn't know of it yet.
    const RoomGuestInfo before = std::exchange(*known, player);
    known->Camp = before.Camp;
    known->KillNumber = before.KillNumber;
    known->GuestScore = before.GuestScore;
}

void RoomMerge::UpdateRoomGuestInfos() {
    // Who comes back from the results may still report what was.
    if (m_Room.BattleGameStatus == BattleStatus::Preparing) return ResetPlayers();
    for (RoomGuestInfo& player : m_Room.RoomGuestInfos) {
        if (player.RespawnStatus == RoomGuestInfo::Killed && player.HpVolume == 0) CreditKill(player);
    }
}

void RoomMerge::CreditKill(RoomGuestInfo& killed) {
    RoomGuestInfo* attacker = m_Room.FindGuest(killed.AttackerSNCode);
    if (!attacker) return;
    if (!HasFullScore(m_Room, killed)) {
        ++attacker->KillNumber;
        attacker->GuestScore += 100;
        ++attacker->Combos;
    }
    killed.RespawnStatus = RoomGuestInfo::KillCredited;
}

bool RoomMerge::HasFullScore(const RoomAndBattleInfo& room, const RoomGuestInfo& player) {
    quint16 score = 0;
    return std::ranges::any_of(room.RoomGuestInfos, [&](const RoomGuestInfo& other) {
        if (other.Camp != player.Camp) return false;
        score += other.GuestScore;
        return score >= room.GameScore;
    });
}

void RoomMerge::RemovePlayer(const QByteArray& snCode) {
    const auto isMeant = [&](const RoomGuestInfo& player) { return RoomManager::CompareSNCode(player.SNCode, snCode); };
    if (!std::erase_if(m_Room.RoomGuestInfos, isMeant)) return;
    UpdateRoomGuestInfos();  // or all who are left may be in one camp
}

void RoomMerge::RemovePlayer(const QHostAddress& address) {
    const auto player =
        std::ranges::find(m_Room.RoomGuestInfos, RoomManager::AddressToBytes(address), &RoomGuestInfo::IpAddress);
    if (player != m_Room.RoomGuestInfos.end()) RemovePlayer(QByteArray(player->SNCode));
}

void RoomMerge::ResetPlayers() {
    for (size_t i = 0; i < m_Room.RoomGuestInfos.size(); ++i) {
        RoomGuestInfo& player = m_Room.RoomGuestInfos[i];
        player = {.IpAddress = player.IpAddress,
                  .Camp = i % 2 == 0 ? RoomGuestInfo::RedCamp : RoomGuestInfo::BlueCamp,
                  .NickName = player.NickName,
                  .SNCode = player.SNCode,
                  .HpVolume = 100,
                  .GuestBattleGameStatus = player.GuestBattleGameStatus};
    }
}

void RoomMerge::Clear() { m_Room = {}; }
