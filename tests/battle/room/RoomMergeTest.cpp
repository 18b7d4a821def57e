#include "battle/room/RoomManager.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

class RoomMergeTest : public testing::Test {
protected:
    static QHostAddress AddressOf(int number) { return QHostAddress(QString("192.168.1.%1").arg(number)); }
    static RoomGuestInfo Player(int number) {
        return {.IpAddress = RoomManager::AddressToBytes(AddressOf(number)),
                .SNCode = "SIM" + QByteArray::number(number),
                .HpVolume = 100};
    }
    void Report(const RoomGuestInfo& player, int sender) {
        m_Merge.Take({.BattleGameStatus = m_Room.BattleGameStatus, .RoomGuestInfos = {player}}, AddressOf(sender),
                     false);
    }
    void Report(const RoomGuestInfo& player) { Report(player, quint8(player.IpAddress.back())); }
    void Join(int count) {
        for (int i = 1; i <= count; ++i) Report(Player(i));
    }
    void Tell(RoomAndBattleInfo message) { m_Merge.Take(message, AddressOf(1), true); }

    // What the phone of a player reports whose last hit points are gone.
    void Kill(int number, const QByteArray& attacker) {
        RoomGuestInfo player = Known(number);
        player.AttackerSNCode = attacker;
        player.HpVolume = 0;
        player.RespawnStatus = 1;
        player.Combos = 0;
        Report(player);
    }
    RoomGuestInfo& Known(int number) { return m_Room.RoomGuestInfos.at(number - 1); }
    std::vector<std::string> Players() const {
        std::vector<std::string> serials;
        for (const RoomGuestInfo& player : m_Room.RoomGuestInfos) serials.push_back(player.SNCode.toStdString());
        return serials;
    }
    std::vector<int> Camps() const {
        std::vector<int> camps;
        for (const RoomGuestInfo& player : m_Room.RoomGuestInfos) camps.push_back(player.Camp);
        return camps;
    }

    RoomAndBattleInfo m_Room{.GameScore = 1000};
    RoomMerge m_Merge{m_Room};
};

TEST_F(RoomMergeTest, SplitsThePlayersEvenlyUntilTheBattleBegins) {
    Join(3);
    RoomGuestInfo padded = Player(2);
    padded.SNCode = padded.SNCode.leftJustified(16, '\0');
    Report(padded);
    EXPECT_THAT(Camps(), ElementsAre(1, 2, 1));
    m_Merge.RemovePlayer(AddressOf(2));
    EXPECT_THAT(Camps(), ElementsAre(1, 2));
    Report(Player(4));
    EXPECT_THAT(Camps(), ElementsAre(1, 2, 1));

    m_Room.BattleGameStatus = BattleStatus::Battling;
    m_Merge.RemovePlayer(AddressOf(1));
    Report(Known(1));
    Report(Player(5));  // is too late
    EXPECT_THAT(Camps(), ElementsAre(2, 1));
    m_Merge.RemovePlayer(AddressOf(4));
    m_Room.BattleGameStatus = BattleStatus::Preparing;
    Report(Player(5));
    EXPECT_THAT(Camps(), ElementsAre(1, 2));
}

TEST_F(RoomMergeTest, CreditsEachKillOnce) {
    Join(4);
    m_Room.BattleGameStatus = BattleStatus::Battling;
    Kill(2, "SIM1");
    EXPECT_EQ(Known(2).RespawnStatus, 2);
    Report(Known(3));
    EXPECT_EQ(Known(1).KillNumber, 1);
    EXPECT_EQ(Known(1).GuestScore, 100);
    EXPECT_EQ(Known(1).Combos, 1);

    Kill(4, "SIM9");  // who has left the room
    EXPECT_EQ(Known(4).RespawnStatus, 1);

    // Once a camp has won, its losses count no more.
    Known(1).GuestScore = 600;
    Known(3).GuestScore = 400;
    Kill(3, "SIM4");
    EXPECT_EQ(Known(3).RespawnStatus, 2);
    EXPECT_EQ(Known(4).KillNumber, 0);
}

TEST_F(RoomMergeTest, KeepsTheKillOfAPlayerWhoIsHitAtThatMoment) {
    Join(2);
    m_Room.BattleGameStatus = BattleStatus::Battling;
    RoomGuestInfo hit = Known(1);
    Kill(2, "SIM1");
    hit.HpVolume = 66;
    Report(hit);  // written before its phone heard of the kill
    EXPECT_EQ(Known(1).HpVolume, 66);
    EXPECT_EQ(Known(1).KillNumber, 1);
    EXPECT_EQ(Known(1).GuestScore, 100);
}

TEST_F(RoomMergeTest, LeavesTheRoomToItsHost) {
    m_Merge.Take({.RoomOwnerName = "Eve",
                  .RoomOwner = 1,
                  .GameTime = 5,
                  .CurrentGameTime = RoomManager::Int32ToBytes(300),
                  .BattleGameStatus = BattleStatus::Complete},
                 AddressOf(2), false);
    EXPECT_EQ(m_Room, RoomAndBattleInfo{.GameScore = 1000});

    Tell({.RoomOwnerName = "Ann", .GameTime = 4, .CurrentGameTime = RoomManager::Int32ToBytes(300)});
    EXPECT_EQ(m_Room.RoomOwnerName, "Ann");
    EXPECT_EQ(m_Room.GameTime, 4);
    EXPECT_TRUE(m_Room.CurrentGameTime.isNull());
}

// Messages wait for their turn, and carry what their sender knew when it wrote them.
TEST_F(RoomMergeTest, TakesNothingFromTheLastBattleIntoTheNext) {
    Join(2);
    for (const auto status : {BattleStatus::AllReady, BattleStatus::Battling, BattleStatus::AllReady}) {
        Tell({.BattleGameStatus = status});
    }
    EXPECT_EQ(m_Room.BattleGameStatus, BattleStatus::Battling);

    m_Room.BattleGameStatus = BattleStatus::Preparing;
    RoomGuestInfo winner = Player(2);
    winner.KillNumber = 3;
    winner.GuestScore = 300;
    winner.GuestBattleGameStatus = BattleStatus::Complete;
    Tell({.BattleGameStatus = BattleStatus::Complete});
    Report(winner);
    EXPECT_EQ(m_Room.BattleGameStatus, BattleStatus::Preparing);
    EXPECT_EQ(Known(2).KillNumber, 0);
    EXPECT_EQ(Known(2).GuestScore, 0);
    EXPECT_EQ(Known(2).GuestBattleGameStatus, BattleStatus::Complete);  // still looks at the results
}

TEST_F(RoomMergeTest, KnowsWhoIsBackFromABattle) {
    Join(2);
    Tell({.BattleGameStatus = BattleStatus::Battling, .RoomGuestInfos = m_Room.RoomGuestInfos});
    Report(Player(1));
    m_Merge.Take({.RoomGuestInfos = {Player(2)}}, AddressOf(2), false);  // from the room, before the battle
    m_Room.BattleGameStatus = BattleStatus::Preparing;
    EXPECT_EQ(Known(1).GuestBattleGameStatus, BattleStatus::Preparing);
    EXPECT_EQ(Known(2).GuestBattleGameStatus, BattleStatus::Battling);
}

TEST_F(RoomMergeTest, ForgetsWhoHasLeftUntilTheyComeBack) {
    Join(3);
    m_Merge.RemovePlayer(AddressOf(2));
    Report(Player(2), 3);  // a message that lists all players, written before
    EXPECT_THAT(Players(), ElementsAre("SIM1", "SIM3"));
    Report(Player(2));
    EXPECT_THAT(Players(), ElementsAre("SIM1", "SIM3", "SIM2"));
}

TEST_F(RoomMergeTest, WhoChangesDronesIsStillOnePlayer) {
    Join(3);
    RoomGuestInfo player = Player(2);
    player.SNCode = "SPARE";
    Report(player);
    EXPECT_THAT(Players(), ElementsAre("SIM1", "SIM3", "SPARE"));
    Report(Player(2), 3);
    EXPECT_THAT(Players(), ElementsAre("SIM1", "SIM3", "SPARE"));
}

TEST_F(RoomMergeTest, HasRoomForAClassOnly) {
    Report({}, 1);
    EXPECT_THAT(Players(), ElementsAre());
    Join(200);
    EXPECT_LE(m_Room.RoomGuestInfos.size(), 40u);
    EXPECT_LT(RoomWire::Write(m_Room).size(), qsizetype(RoomWire::LongestMessage));
}

TEST_F(RoomMergeTest, NobodySpeaksForOthers) {
    Join(2);
    const RoomAndBattleInfo before = m_Room;
    constexpr int Stranger = 66;
    RoomGuestInfo out = Known(2);
    out.HpVolume = 0;
    Report(out, Stranger);
    out.IpAddress = Player(Stranger).IpAddress;
    Report(out, Stranger);
    for (int invented = 3; invented < 30; ++invented) Report(Player(invented), Stranger);
    m_Merge.RemovePlayer(AddressOf(Stranger));  // its connection has closed
    EXPECT_EQ(m_Room, before);
}

TEST_F(RoomMergeTest, NobodyGivesItselfPointsOrChangesSides) {
    Join(2);
    m_Room.BattleGameStatus = BattleStatus::Battling;
    const RoomAndBattleInfo before = m_Room;
    RoomGuestInfo cheat = Known(2);
    cheat.KillNumber = 10;
    cheat.GuestScore = 1000;
    cheat.Camp = 1;
    Report(cheat);
    EXPECT_EQ(m_Room, before);
}

TEST(RoomValuesTest, ComparesAndConvertsThem) {
    EXPECT_EQ(RoomManager::BytesToInt32(RoomManager::Int32ToBytes(300)), 300u);
    EXPECT_EQ(RoomManager::Int32ToBytes(300), QByteArray::fromHex("0000012c"));
    for (const QByteArray& bytes : {QByteArray(), QByteArray("123"), QByteArray("12345")}) {
        EXPECT_EQ(RoomManager::BytesToInt32(bytes), std::nullopt);
    }
    EXPECT_TRUE(RoomManager::CompareSNCode(QByteArray("SIM").leftJustified(16, '\0'), "SIM"));
    EXPECT_FALSE(RoomManager::CompareSNCode("SIM", "SIM1"));
    EXPECT_FALSE(RoomManager::CompareSNCode({}, {}));
    EXPECT_FALSE(RoomManager::CompareSNCode("", ""));
}

}  // namespace
