#include "formation/tiles/FormationItem.h"

#include "base/ScreenTest.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/WidgetTemplate.h"
#include "play/ProcedureMain.h"

#include <gmock/gmock.h>

// One tile, and all that its drone reports.
class FormationItemTest : public ScreenTest {
protected:
    FormationItemTest() { m_Screen = &m_Widget; }

    void Show() {
        const auto drone =
            std::make_shared<NetDevice>(mavlink_broadcast_plane_status_t(), m_Application.clock, nullptr);
        drone->Update(m_Stats);
        drone->Update(m_Status);
        m_Item.Initialize(drone, false);
        m_Item.OnUpdate(true, true, true);
    }
    bool IsReady() const { return m_Widget.property("readiness") == 1; }

    static constexpr uint16_t AllSensors = 2479, Compass = 4, QRPositioning = 256;
    mavlink_report_stats_t m_Stats{.sensors_present = AllSensors,
                                   .sensors_health = AllSensors,
                                   .firmware_version = 1150,
                                   .system_version = 1507,
                                   .battery_volumn = 80,
                                   .temperature = 35,
                                   .drone_status = 2};
    mavlink_plane_status_t m_Status{.capacity = 1'000'000, .occupied = 0, .plane_id = 7};

    QQmlComponent m_Component{&GameEntry::Qml(), QUrl("qrc:/Forms/FormationItem.qml")};
    Widget& m_Widget = *WidgetTemplate::Instantiate(m_Component, *m_Application.window.contentItem());
    FormationItem m_Item{m_Widget};
};

TEST_F(FormationItemTest, IsReadyOnlyIfAllOfTheDroneIs) {
    Show();
    EXPECT_TRUE(IsReady());
    EXPECT_EQ(TextOf("m_PlaneIdText"), "7");
    const auto usual = std::pair(m_Stats, m_Status);
    struct Case {
        const char* what;
        std::function<void(mavlink_report_stats_t&, mavlink_plane_status_t&)> change;
        bool isReady;
    };
    const Case cases[] = {
        {"10 % of battery", [](auto& stats, auto&) { stats.battery_volumn = 10; }, true},
        {"9 % of battery", [](auto& stats, auto&) { stats.battery_volumn = 9; }, false},
        {"freezing", [](auto& stats, auto&) { stats.temperature = 0; }, false},
        {"hot", [](auto& stats, auto&) { stats.temperature = 79; }, true},
        {"too hot", [](auto& stats, auto&) { stats.temperature = 80; }, false},
        {"full", [](auto&, auto& status) { status.occupied = 488'000; }, false},
        {"nearly full", [](auto&, auto& status) { status.occupied = 487'999; }, true},
        {"not told how it finds its place", [](auto& stats, auto&) { stats.drone_status = 0; }, false},
        {"lost on the mat", [](auto& stats, auto&) { stats.sensors_health &= ~QRPositioning; }, false},
        {"no compass", [](auto& stats, auto&) { stats.sensors_health &= ~Compass; }, true}};
    for (const Case& test : cases) {
        std::tie(m_Stats, m_Status) = usual;
        test.change(m_Stats, m_Status);
        Show();
        EXPECT_EQ(IsReady(), test.isReady) << test.what;
    }
}

TEST_F(FormationItemTest, NeedsTheCompassAndNoMatWithBaseStations) {
    GameEntry::Procedure().GetState<ProcedureMain>()->LocationMode = LocationMode::UWB;
    Show();
    EXPECT_FALSE(IsReady()) << "it still looks for the mat";
    m_Stats.sensors_health = AllSensors & ~QRPositioning;
    Show();
    EXPECT_TRUE(IsReady());
    m_Stats.sensors_health &= ~Compass;
    Show();
    EXPECT_FALSE(IsReady());
}

TEST_F(FormationItemTest, IsNotReadyAfterAFailedUploadOrBesideOtherDrones) {
    m_Item.UploadDanceFailure = true;
    Show();
    EXPECT_FALSE(IsReady());
    m_Item.UploadDanceFailure = false;
    m_Item.OnUpdate(false, true, true);
    EXPECT_FALSE(IsReady());
    EXPECT_TRUE(m_Item.HardwareStatus);
    EXPECT_EQ(m_Widget.property("readiness"), 2);
    m_Item.WaitsForDance = true;
    m_Item.OnUpdate(false, true, false);
    EXPECT_EQ(m_Widget.property("readiness"), 3) << "no alarm before the first upload";
}

TEST_F(FormationItemTest, WithoutADroneKnowsNothing) {
    Show();
    m_Item.Selected = true;
    m_Item.Initialize(nullptr, false);
    m_Item.OnUpdate(true, true, true);
    EXPECT_EQ(m_Widget.property("readiness"), 0);
    EXPECT_EQ(TextOf("m_PlaneIdText"), "");
    EXPECT_FALSE(m_Item.HardwareStatus || m_Item.NormalStatus || m_Item.LocationNormal || m_Item.NormalBattery);
    EXPECT_TRUE(m_Item.Selected);
}

TEST_F(FormationItemTest, CanBeOneOfManyThatAreSelected) {
    int selections = 0;
    m_Item.InfoButtonClickEvent.ListenTo([&](FormationItem&) { ++selections; });
    Show();
    Click("m_BackgroundButton");
    Click("m_BackgroundButton");
    EXPECT_TRUE(m_Item.Selected);
    EXPECT_EQ(selections, 2);
    m_Item.Initialize(m_Item.NetDevice(), true);
    Click("m_BackgroundButton");
    EXPECT_FALSE(m_Item.Selected);
    Click("m_BackgroundButton");
    EXPECT_TRUE(m_Item.Selected);
    EXPECT_EQ(selections, 3);
}
