/*
 * Builds the requests to the arena's server and to the cloud, and ties each to the type that its
 * reply is read into. The functions put their arguments into JSON; what is posted to the arena
 * goes through PostToArena, which sets the content type. Nothing is sent here: the caller gets a
 * packet, with the address that was known at the time of the call.
 */
#pragma once
#include "battle/arena/client/ArenaRecords.h"
#include "cloud/http/WebRequestPacket.h"
#include "link/command/HttpAddresses.h"

// What the application asks the server of an arena. Forms send these with `m_EventHelper.SendLANWebRequset`, and build
// them when they do, since the server may have moved.

template <class Response>
WebRequestPacket<Response> PostToArena(const QString& address, const OrderedJson& json) {
    // PostJson makes the whole packet, and only the content type is set afterwards.
    // SaveGameDataRequest calls PostJson directly and so keeps the type that it finds there.
    auto packet = PostJson<Response>(address, json);
    packet.contentType = "application/json;charset=UTF-8";
    return packet;
}

// No two responses in this header share a number.
struct PostCreateRoomResponse : WebResponsePacket<20004, RoomInfo> {};
// There is no roomId to send yet; the reply is read as a RoomInfo, which has one. The duration
// goes out in seconds, as the record holds it: a match of 3 minutes is sent as 180.
inline auto PostCreateRoomRequest(const RoomInfo& room) {
    return PostToArena<PostCreateRoomResponse>(CommunicationMgr::HTTP::GetAddRoom(),
                                               {{"roomName", room.roomName.toStdString()},
                                                {"modeId", room.modeId},
                                                {"modeName", room.modeName.toStdString()},
                                                {"duration", room.duration},
                                                {"score", room.score},
                                                {"flightSpeed", room.flightSpeed},
                                                {"teamSize", room.teamSize}});
}

struct GetRoomListResponse : WebResponsePacket<20006, std::vector<RoomInfo>> {};
// Asks for the rooms without a body; the reply is read as a list of RoomInfo.
inline auto GetRoomListRequest() { return GetFrom<GetRoomListResponse>(CommunicationMgr::HTTP::GetRoomList()); }

struct EditGameRoomResponse : WebResponsePacket<20010, OrderedJson> {};  // status 1: saved
// Sends the four options that the rows of RoomOptions can change, and the roomId to say whose they
// are. Changes to the name or the mode of the room don't travel with it.
inline auto EditGameRoomRequest(const RoomInfo& room) {
    return PostToArena<EditGameRoomResponse>(CommunicationMgr::HTTP::GetEditRoom(),
                                             {{"roomId", room.roomId.toStdString()},
                                              {"duration", room.duration},
                                              {"score", room.score},
                                              {"flightSpeed", room.flightSpeed},
                                              {"teamSize", room.teamSize}});
}

// Serves both requests below. They go to the same address and differ in what they change: one
// sends gameStat, the other droneId.
struct EditDroneInfoResponse : WebResponsePacket<20012, OrderedJson> {};
// Ready (1) or not (2).
inline auto EditGameStatRequest(const QString& roomId, int gameStat, int linkId, const QString& sn) {
    return PostToArena<EditDroneInfoResponse>(
        CommunicationMgr::HTTP::GetEditDroneInfo(),
        {{"roomId", roomId.toStdString()}, {"gameStat", gameStat}, {"linkId", linkId}, {"sn", sn.toStdString()}});
}
// Asks for the seat `droneId`, 1 to 5 for red and 6 to 10 for blue, while `linkId` is the number
// of the drone. Both are ints side by side, so the compiler won't notice when they are swapped.
// The state of readiness is left out and not sent as 0.
inline auto EditSeatRequest(const QString& roomId, const QString& sn, int droneId, int linkId) {
    return PostToArena<EditDroneInfoResponse>(
        CommunicationMgr::HTTP::GetEditDroneInfo(),
        {{"roomId", roomId.toStdString()}, {"sn", sn.toStdString()}, {"droneId", droneId}, {"linkId", linkId}});
}

struct AdjustFreeTeamResponse : WebResponsePacket<20014, OrderedJson> {};
// `freeTeam` is 1 when players may choose their seats and 2 when they may not, as in RoomInfo; it
// isn't a bool.
inline auto AdjustFreeTeamRequest(const QString& roomId, int freeTeam) {
    return PostToArena<AdjustFreeTeamResponse>(CommunicationMgr::HTTP::GetRoomAdjust(),
                                               {{"roomId", roomId.toStdString()}, {"freeTeam", freeTeam}});
}

// The list of players is a member of its own, next to the fields that each reply has.
struct AddPlayerResponse : WebResponsePacket<20016, OrderedJson> {
    std::vector<PlayerInfo> playerInfos;  // all of the room

    // This hides the Fields of the base, so they are joined in front; without them only
    // playerInfos would be described. A new member has to be added to the tuple as well.
    static constexpr auto Fields() {
        return std::tuple_cat(WebResponsePacket::Fields(),
                              std::tuple{Field("playerInfos", &AddPlayerResponse::playerInfos)});
    }
};
// The room is taken from the player, so roomId has to be filled in before. The seat isn't sent: it
// is asked for with EditSeatRequest. Counters such as killNum stay out, too.
inline auto AddPlayerRequest(const PlayerInfo& player) {
    return PostToArena<AddPlayerResponse>(CommunicationMgr::HTTP::GetAddPlayerInfo(),
                                          {{"uid", player.uid.toStdString()},
                                           {"roomId", player.roomId.toStdString()},
                                           {"nickname", player.nickname.toStdString()},
                                           {"photopath", player.photopath.toStdString()},
                                           {"droneHP", player.droneHP},
                                           {"droneLV", player.droneLV},
                                           {"attackPower", player.attackPower},
                                           {"isHomeowner", player.isHomeowner},
                                           {"linkId", player.linkId},
                                           {"sn", player.sn.toStdString()}});
}

struct StartGameResponse : WebResponsePacket<20018, OrderedJson> {};
// The duration is passed on as it is; RoomInfo keeps it in seconds.
inline auto StartGameRequest(const QString& roomId, int duration) {
    return PostToArena<StartGameResponse>(CommunicationMgr::HTTP::GetBeginGame(),
                                          {{"roomId", roomId.toStdString()}, {"duration", duration}});
}

// Arenas can be told of hits and of finished games, too; this application does neither.
struct BattleBeHitResponse : WebResponsePacket<20024> {};
// The caller makes the whole JSON, and no field of it is checked here.
inline auto BattleBeHitRequest(const OrderedJson& json) {
    return PostToArena<BattleBeHitResponse>(CommunicationMgr::HTTP::GetHandleAttack(), json);
}

// And what it asks the cloud.
namespace GameWebRequest {

struct GetRaceModeListResponse : WebResponsePacket<20002, std::vector<ModeInfo>> {};
// The cloud is addressed with a fixed path, while the arena's addresses are looked up anew for
// every packet.
inline auto GetGameModeList() { return GetFrom<GetRaceModeListResponse>("/api/game/brawl/modeList"); }

struct SaveGameDataResponse : WebResponsePacket<20008, OrderedJson> {};
// Like BattleBeHitRequest, this takes finished JSON from the caller.
inline auto SaveGameDataRequest(const OrderedJson& json) {
    return PostJson<SaveGameDataResponse>("/api/game/brawl/saveGameData", json);
}

}  // namespace GameWebRequest
