#pragma once
#include "engine/data/JsonRecord.h"

// What the application and the server of an arena tell each other. Fields that nothing here uses travel all the same.

// A kind of game that an arena offers; the cloud lists them.
struct ModeInfo {
    qint32 modeId = 0;
    QString modeName;
    qint32 orderId = 0;
    qint32 createdTime = 0;
    qint32 updateTime = 0;

    static constexpr auto Fields() {
        return std::tuple{Field("modeId", &ModeInfo::modeId), Field("modeName", &ModeInfo::modeName),
                          Field("orderId", &ModeInfo::orderId), Field("createdTime", &ModeInfo::createdTime),
                          Field("updateTime", &ModeInfo::updateTime)};
    }
};

struct RoomInfo {
    QString roomId;
    QString roomName;
    qint32 modeId = 0;
    QString modeName;
    qint32 duration = 0;     // of a match, in seconds
    qint32 score = 0;        // of a match
    qint32 flightSpeed = 0;  // 1 slow, 2 medium, 3 fast
    qint32 teamSize = 0;
    qint32 freeTeam = 0;  // 1: players choose their seats, 2: they don't
    qint32 redScore = 0;
    qint32 blueScore = 0;
    qint32 status = 0;

    static constexpr auto Fields() {
        return std::tuple{Field("roomId", &RoomInfo::roomId),           Field("roomName", &RoomInfo::roomName),
                          Field("modeId", &RoomInfo::modeId),           Field("modeName", &RoomInfo::modeName),
                          Field("duration", &RoomInfo::duration),       Field("score", &RoomInfo::score),
                          Field("flightSpeed", &RoomInfo::flightSpeed), Field("teamSize", &RoomInfo::teamSize),
                          Field("freeTeam", &RoomInfo::freeTeam),       Field("redScore", &RoomInfo::redScore),
                          Field("blueScore", &RoomInfo::blueScore),     Field("status", &RoomInfo::status)};
    }
};

struct PlayerInfo {
    QString uid;
    QString roomId;
    QString nickname;
    QString photopath;
    qint32 droneId = 0;  // the seat: 1 to 5 red, 6 to 10 blue
    qint32 droneHP = 0;
    qint32 droneLV = 0;
    qint32 killNum = 0;
    qint32 deathNum = 0;
    qint32 assistNum = 0;
    qint32 attackPower = 0;
    qint32 status = 0;
    qint32 killStreak = 0;
    qint32 shieldHP = 0;
    qint32 attackDroneIds = 0;  // in an attack: the seat of who was hit
    qint32 attackHP = 0;        // damage received
    qint32 linkId = 0;          // the number of the drone
    qint32 teamType = 0;
    qint32 result = 0;       // 1: the team has won
    qint32 isHomeowner = 0;  // 1: the room is this player's
    qint32 gameOrNot = 0;
    qint32 gameStat = 0;  // 1 ready, 2 not ready
    qint32 hitNum = 0;
    QString sn;  // of the drone

    static constexpr auto Fields() {
        return std::tuple{Field("uid", &PlayerInfo::uid),
                          Field("roomId", &PlayerInfo::roomId),
                          Field("nickname", &PlayerInfo::nickname),
                          Field("photopath", &PlayerInfo::photopath),
                          Field("droneId", &PlayerInfo::droneId),
                          Field("droneHP", &PlayerInfo::droneHP),
                          Field("droneLV", &PlayerInfo::droneLV),
                          Field("killNum", &PlayerInfo::killNum),
                          Field("deathNum", &PlayerInfo::deathNum),
                          Field("assistNum", &PlayerInfo::assistNum),
                          Field("attackPower", &PlayerInfo::attackPower),
                          Field("status", &PlayerInfo::status),
                          Field("killStreak", &PlayerInfo::killStreak),
                          Field("shieldHP", &PlayerInfo::shieldHP),
                          Field("attackDroneIds", &PlayerInfo::attackDroneIds),
                          Field("attackHP", &PlayerInfo::attackHP),
                          Field("linkId", &PlayerInfo::linkId),
                          Field("teamType", &PlayerInfo::teamType),
                          Field("result", &PlayerInfo::result),
                          Field("isHomeowner", &PlayerInfo::isHomeowner),
                          Field("gameOrNot", &PlayerInfo::gameOrNot),
                          Field("gameStat", &PlayerInfo::gameStat),
                          Field("hitNum", &PlayerInfo::hitNum),
                          Field("sn", &PlayerInfo::sn)};
    }
};
