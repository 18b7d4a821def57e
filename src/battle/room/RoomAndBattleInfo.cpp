#include "battle/room/RoomAndBattleInfo.h"

#include "battle/room/RoomManager.h"

#include <algorithm>

RoomGuestInfo* RoomAndBattleInfo::FindGuest(const QByteArray& snCode) {
    const auto player = std::ranges::find_if(
        RoomGuestInfos, [&](const RoomGuestInfo& info) { return RoomManager::CompareSNCode(info.SNCode, snCode); });
    return player == RoomGuestInfos.end() ? nullptr : &*player;
}

const RoomGuestInfo* RoomAndBattleInfo::FindGuest(const QByteArray& snCode) const {
    return const_cast<RoomAndBattleInfo*>(this)->FindGuest(snCode);
}
