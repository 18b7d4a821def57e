#include "station/StationTest.h"

#include <gmock/gmock.h>

namespace {

using namespace StationMessage;
using testing::ElementsAre;
using testing::FloatNear;
using testing::IsEmpty;

class StationModuleTest : public StationTest {
protected:
    // Asks for a layout, as a screen does.
    static Routine Ask(StationModule& module, std::optional<StationCapicityResponse>& reply, int cnt, bool& hasEnded) {
        const StationCapicity request{.Capacity = 6};
        co_await module.LoopPollMsg(request, reply, cnt);
        hasEnded = true;
    }
    void Ask(int cnt = 0) {
        m_Reply.reset();
        m_HasEnded = false;
        RunFree(Ask(m_Module, m_Reply, cnt, m_HasEnded));
    }
    // As it would come from the stations.
    void Scan(quint32 uuid, quint16 number, quint8 type = BaseStation) {
        m_Station.Say(
            StationFrame(0xAB, 29).Set<quint32>(4, uuid).Set<quint8>(12, type).Set<quint16>(13, number).Finish());
    }
    std::vector<int> Scanned() const {
        std::vector<int> numbers;
        for (const auto& device : m_Module.ScanDeviceResponses()) numbers.push_back(device.DeviceNumber);
        return numbers;
    }

    std::optional<StationCapicityResponse> m_Reply;
    bool m_HasEnded = false;
};

TEST_F(StationModuleTest, AsksUntilItIsAnswered) {
    ASSERT_TRUE(Connect());
    Ask();
    ASSERT_TRUE(Until([this] { return m_HasEnded; }));
    ASSERT_TRUE(m_Reply);
    EXPECT_EQ(m_Reply->Result, 1);
    EXPECT_EQ(m_Station.State().capacity, 6);
}

TEST_F(StationModuleTest, GivesUpAfterSomeAttempts) {
    ASSERT_TRUE(Connect());
    m_Station.Ignore(StationCommand::SetCapacity);
    Ask(49);
    for (int attempt = 1; attempt <= 3; ++attempt) {
        ASSERT_FALSE(m_HasEnded);
        ASSERT_TRUE(Until([&] { return m_Station.TimesHeard(StationCommand::SetCapacity) == attempt; }, 0));
        Frame(0.21);
        Frame();
    }
    EXPECT_TRUE(m_HasEnded);
    EXPECT_FALSE(m_Reply);
}

// Every answer comes when its own request has been given up already.
TEST_F(StationModuleTest, ALateAnswerServesTheNextAttempt) {
    ASSERT_TRUE(Connect());
    m_Station.Ignore(StationCommand::SetCapacity);
    Ask();
    ASSERT_TRUE(Until([this] { return m_Station.TimesHeard(StationCommand::SetCapacity) == 1; }, 0));
    Frame(0.21);
    m_Station.Acknowledge(StationCommand::SetCapacity);
    ASSERT_TRUE(Until([this] { return m_HasEnded; }));
    EXPECT_TRUE(m_Reply);
}

TEST_F(StationModuleTest, AnAnswerToAnEarlierRequestIsNoneToANewOne) {
    ASSERT_TRUE(Connect());
    m_Station.Ignore(StationCommand::SetCapacity);
    Ask(51);
    ASSERT_TRUE(Until([this] { return m_Station.TimesHeard(StationCommand::SetCapacity) == 1; }, 0));
    Frame(0.21);
    Frame();
    ASSERT_TRUE(m_HasEnded);
    m_Station.Acknowledge(StationCommand::SetCapacity);
    m_Station.SayPositions();  // after it
    ASSERT_TRUE(Until([this] { return !m_Module.StationPostions().empty(); }));
    Ask(51);
    Frame();
    EXPECT_FALSE(m_HasEnded);
}

TEST_F(StationModuleTest, MeasuresTheWayAroundEachLayout) {
    EXPECT_THAT(m_Module.GetDistanceBetweenStations(4), IsEmpty());
    m_Station.State().stations = SimulatedStationState::Around(8, 4, 3);
    ASSERT_TRUE(Connect());
    m_Station.SayPositions();
    ASSERT_TRUE(Until([this] { return !m_Module.StationPostions().empty(); }));
    EXPECT_THAT(m_Module.GetDistanceBetweenStations(4), ElementsAre(4, 3, 4, 3));
    EXPECT_THAT(m_Module.GetDistanceBetweenStations(8), ElementsAre(2, 2, 1.5, 1.5, 2, 2, 1.5, 1.5));
    EXPECT_THAT(m_Module.GetDistanceBetweenStations(5), IsEmpty());

    m_Station.State().stations = SimulatedStationState::Around(6, 4, 3);
    m_Station.SayPositions();
    ASSERT_TRUE(Until([this] { return m_Module.StationPostions()[6].isNull(); }));
    EXPECT_THAT(m_Module.GetDistanceBetweenStations(6), ElementsAre(4, 1.5, 1.5, 4, 1.5, 1.5));
}

TEST_F(StationModuleTest, CollectsWhatAScanFinds) {
    ASSERT_TRUE(Connect());
    Scan(1, 3);
    Scan(9, 9, 0);  // of no type
    Scan(2, 1);
    Scan(1, 2);  // the first one again
    ASSERT_TRUE(Until([this] { return Scanned() == std::vector{1, 2}; }));
    EXPECT_EQ(m_Module.GetScanDeviceResponseByDeviceNumber(2)->UUID[0], 1u);
    EXPECT_FALSE(m_Module.GetScanDeviceResponseByDeviceNumber(3));
    for (const int number : {3, 4, 5}) Scan(number, number);  // one more than there are stations
    Scan(6, 6);
    ASSERT_TRUE(Until([this] { return Scanned() == std::vector{6}; }));
}

TEST_F(StationModuleTest, ComparesTheStations) {
    EXPECT_EQ(m_Module.CheckStationVersion(), -1);
    auto& stations = m_Station.State().stations;
    stations[1].battery = 19;
    stations[2].isOnline = false;
    ASSERT_TRUE(Connect());
    EXPECT_EQ(m_Module.CheckStationVersion(), 0);
    const auto flags = [this](int station) {
        const auto [isOnline, isCharged, hasSameVersion] = m_Module.CheckStationStatus(station);
        return std::vector{isOnline, isCharged, hasSameVersion};
    };
    EXPECT_THAT(flags(0), ElementsAre(true, true, true));
    EXPECT_THAT(flags(1), ElementsAre(true, false, true));
    EXPECT_THAT(flags(2), ElementsAre(false, true, true));
    EXPECT_THAT(flags(-1), ElementsAre(false, false, false));
    EXPECT_THAT(flags(4), ElementsAre(false, false, false));

    stations[3].version = "new!";
    ASSERT_TRUE(Until([this] { return m_Module.CheckStationVersion() == 1; }));
    EXPECT_THAT(flags(3), ElementsAre(true, true, false));
    stations.pop_back();
    ASSERT_TRUE(Until([this] { return m_Module.StationInfos().size() == 3; }));
    EXPECT_EQ(m_Module.CheckStationVersion(), -1);

    m_Station.GoSilent();
    ASSERT_TRUE(Until([this] { return !m_Module.IsStationOnline(); }, 0.1));
    EXPECT_THAT(flags(0), ElementsAre(false, false, false));
}

}  // namespace
