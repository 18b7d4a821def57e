#include "battle/room/RoomAndBattleInfo.h"

#include <gmock/gmock.h>

namespace {

TEST(RoomWireTest, WritesWhatOtherPhonesRead) {
    const RoomGuestInfo player{.IpAddress = QByteArray::fromHex("c0a80117"),
                               .Camp = 1,
                               .NickName = "Ann",
                               .SNCode = QByteArray("S\0", 2),
                               .HpVolume = 66,
                               .GuestScore = 300,
                               .GuestBattleGameStatus = BattleStatus::Complete};
    const RoomAndBattleInfo room{.RoomOwnerName = "",
                                 .RoomOwner = 1,
                                 .GameTime = 3,
                                 .GameScore = 1000,
                                 .CurrentGameTime = QByteArray::fromHex("0000012c"),
                                 .BattleGameStatus = BattleStatus::Battling,
                                 .RoomGuestInfos = {player}};
    const QByteArray text = RoomWire::Write(room);
    EXPECT_EQ(text.toStdString(),
              R"({"WiFiName":null,"RoomOwnerName":[],"RoomOwner":1,"GameTime":3,"GameScore":1000,"FlightSpeed":0,)"
              R"("PlayerNumber":0,"CurrentGameTime":[0,0,1,44],"BattleGameStatus":2,"RoomGuestInfos":[)"
              R"({"IpAddress":[192,168,1,23],"Camp":1,"NickName":[65,110,110],"SNCode":[83,0],"AttackerSNCode":null,)"
              R"("RespawnStatus":0,"HpVolume":66,"KillNumber":0,"DeathNumber":0,"AssistNumber":0,"GuestScore":300,)"
              R"("Combos":0,"GuestBattleGameStatus":3}]})");
    const auto read = RoomWire::Read(text);
    ASSERT_TRUE(read);
    EXPECT_EQ(*read, room);
    EXPECT_TRUE(read->WiFiName.isNull());
    EXPECT_FALSE(read->RoomOwnerName.isNull());
}

TEST(RoomWireTest, KeepsNobodyOutForALongName) {
    const auto read = RoomWire::Read(RoomWire::Write({.RoomOwnerName = QByteArray(5000, 'A')}));
    ASSERT_TRUE(read);
    EXPECT_TRUE(read->RoomOwnerName.startsWith("AAAAAAAA"));
}

TEST(RoomWireTest, ReadsOnlyRooms) {
    const QByteArray readable[] = {
        "{}",
        R"({"RoomGuestInfos":null,"GameScore":4294967295})",
        R"({"NewerMember":{"of":"another version"},"RoomGuestInfos":[{}]})",
    };
    for (const QByteArray& text : readable) EXPECT_TRUE(RoomWire::Read(text)) << text.toStdString();

    const QByteArray unreadable[] = {
        "",
        "null",
        "[]",
        "{",
        R"({"GameTime":256})",
        R"({"GameTime":-1})",
        R"({"GameTime":3.0})",
        R"({"GameTime":"3"})",
        R"({"GameTime":true})",
        R"({"GameTime":null})",
        R"({"GameScore":4294967296})",
        R"({"BattleGameStatus":4})",
        R"({"RoomOwnerName":"Ann"})",
        R"({"RoomOwnerName":[256]})",
        R"({"RoomOwnerName":[null]})",
        R"({"RoomGuestInfos":{}})",
        R"({"RoomGuestInfos":[null]})",
        R"({"RoomGuestInfos":[{"GuestScore":65536}]})",
        "{\"RoomOwnerName\":[" + QByteArray("1,").repeated(10'000) + "1]}",
        "{\"RoomGuestInfos\":[" + QByteArray("{},").repeated(10'000) + "{}]}",
        QByteArray("{\"a\":").repeated(50'000),
    };
    for (const QByteArray& text : unreadable) EXPECT_FALSE(RoomWire::Read(text)) << text.left(60).toStdString();
}

}  // namespace
