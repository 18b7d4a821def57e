#include "programming/real/RealProgramTest.h"

using enum DroneCommand;
using testing::ElementsAre;

namespace {

class RealSensesTest : public RealProgramTest {
protected:
    QString Ask(const OrderedJson& block) {
        Run(block);
        return Value();
    }
    // Whatever the drone has said before is heard when this returns.
    void HearDrone() { Run({{"FuncType", 1050004}}); }

    SimulatedSurroundings& m_Surroundings = m_RealDrone.State().surroundings;
};

TEST_F(RealSensesTest, MeasuresWhatTheDroneReports) {
    m_Surroundings.obstacles = 0b10010;  // behind and below
    m_RealDrone.State().battery = 77;
    TakeOff();
    Run({{"FuncType", 1010007}, {"Angle", 90}, {"Speed", 60}});
    EXPECT_TRUE(Until([] { return GameEntry::DroneMgr().LinkedPlane()->NetDevice()->t206().yaw == 9000; }));
    const struct {
        OrderedJson block;
        const char* value;
    } cases[] = {
        {{{"FuncType", 1020001}, {"VariableType", 1}}, "90"},
        {{{"FuncType", 1020001}, {"VariableType", 2}}, "0"},
        {{{"FuncType", 1020006}, {"VariableType", 3}}, "100"},
        {{{"FuncType", 1020004}}, "77"},
        {{{"FuncType", 1020015}}, "100"},
        {{{"FuncType", 1020005}, {"Direction", "Forward"}}, "0"},
        {{{"FuncType", 1020005}, {"Direction", "Back"}}, "1"},
        {{{"FuncType", 1020005}, {"Direction", "Up"}}, "1"},
        {{{"FuncType", 1020013}, {"SwitchOn", true}}, "0"},
    };
    for (const auto& [block, value] : cases) EXPECT_EQ(Ask(block), value) << block;
}

TEST_F(RealSensesTest, NoticesTheLasersOfOthers) {
    const OrderedJson wasHit = {{"FuncType", 1020010}};
    EXPECT_TRUE(Until([&] { return m_RealDrone.Heard(UseLaser).has_value(); }))
        << "a new link begins with the pilot's settings";
    ASSERT_TRUE(m_Adapter.PlayOnRealMachine());
    Ask({{"FuncType", 1020009}, {"SwitchOn", true}});
    EXPECT_TRUE(Until([&] { return m_RealDrone.State().receivesLaser; }));
    m_RealDrone.HitByLaser(m_RealDrone.State().serial);
    HearDrone();
    EXPECT_EQ(Ask(wasHit), "0");
    m_RealDrone.HitByLaser("SIM0999");  // no test drone has such a high number
    HearDrone();
    EXPECT_EQ(Ask(wasHit), "1");
    EXPECT_EQ(Ask(wasHit), "0");
}

TEST_F(RealSensesTest, FindsCodesTagsLinesAndColours) {
    m_Surroundings = {.code = SimulatedSurroundings::Mark{.number = 3, .x = 0.126f, .y = -1, .z = 2, .angle = 45},
                      .tag = SimulatedSurroundings::Mark{.number = 8, .z = 1.5f},
                      .line = true,
                      .color = QColor(255, 128, 0)};
    const OrderedJson found = {{"FuncType", 1041013}}, place = {{"FuncType", 1041018}};
    TakeOff();
    const struct {
        const char* name;
        OrderedJson block;
        const char* found;
        const char* place;
    } cases[] = {
        {"by the drone", {{"FuncType", 1041012}, {"DeviceMode", 1}, {"TrackingTargetType", 3}}, "1", "13,-100,200,45"},
        {"another code", {{"FuncType", 1041012}, {"DeviceMode", 1}, {"TrackingTargetType", 4}}, "0", "0,0,0,0"},
        {"by the camera", {{"FuncType", 1041029}, {"TrackingTargetType", 3}}, "1", "13,-100,200,45"},
        {"with its size", {{"FuncType", 1041027}, {"Radius", 12}, {"TrackingTargetType", 3}}, "1", "13,-100,200,45"},
        {"tag", {{"FuncType", 1041006}, {"TrackingTargetType", 8}}, "1", "0,0,150,0"},
        {"thing", {{"FuncType", 1041008}, {"TrackingTargetType", 2}}, "0", "0,0,150,0"},
    };
    for (const auto& test : cases) {
        Run(test.block);
        EXPECT_EQ(Ask(found), test.found) << test.name;
        EXPECT_EQ(Ask(place), test.place) << test.name;
    }
    EXPECT_EQ(Ask({{"FuncType", 1041014}}), "255,128,0");

    Run({{"FuncType", 1041003}, {"Distance", 100}, {"EmbedId", 1010012}, {"LightColor", "0,255,0"}});
    EXPECT_EQ(m_Received.back()["EmbedId"], 1010012);
    EXPECT_NEAR(m_RealDrone.Flight().X(), 100, 1);
}

TEST_F(RealSensesTest, UsesCameraAndLaser) {
    ASSERT_TRUE(m_Adapter.PlayOnRealMachine());
    Run({{"FuncType", 1050001}, {"Direction", "Up"}, {"Angle", 20}});
    EXPECT_EQ(m_RealDrone.State().cameraTilt, 20);
    Run({{"FuncType", 1050002}});
    Run({{"FuncType", 1050003}, {"SwitchOn", true}});
    EXPECT_TRUE(m_RealDrone.State().recording);
    Run({{"FuncType", 1030001}, {"Frequency", 20}});
    EXPECT_EQ(m_RealDrone.Heard(UseLaser)->data, 14);
    Run({{"FuncType", 1030002}});
}

TEST_F(RealSensesTest, GoesOnWithoutAPictureThatADroneCannotKeep) {
    m_RealDrone.State().storageUsed = m_RealDrone.State().storage;
    EXPECT_TRUE(Until([] { return GameEntry::DroneMgr().LowMemory(); }));
    ASSERT_TRUE(m_Adapter.PlayOnRealMachine());
    Run({{"FuncType", 1050002}});
    Run({{"FuncType", 1050003}, {"SwitchOn", true}});
    EXPECT_FALSE(m_RealDrone.State().recording);
}

TEST_F(RealSensesTest, EndsTheLightOfALook) {
    TakeOff();
    Run({{"FuncType", 1041004}, {"Duration", 1}, {"EmbedId", 1010012}, {"LightColor", "255,0,0"}});
    m_Adapter.EndRun();
    EXPECT_TRUE(Until([&] { return m_RealDrone.Heard(CancelLight).has_value(); }));
}

TEST_F(RealSensesTest, EndsTheFilmOfADroneThatWasLostOnceItIsBack) {
    ASSERT_TRUE(m_Adapter.PlayOnRealMachine());
    Run({{"FuncType", 1050003}, {"SwitchOn", true}});
    m_RealDrone.EndLink();
    EXPECT_TRUE(Until([&] { return !m_Adapter.IsRunRealMachine(); }));
    EXPECT_TRUE(m_RealDrone.State().recording);
    m_RealDrone.Link();
    EXPECT_TRUE(Until([&] { return !m_RealDrone.State().recording; }));
}

TEST_F(RealSensesTest, LeavesTheDroneAsItsPilotHadIt) {
    TakeOff();
    Run({{"FuncType", 1010012}, {"LightColor", "255,0,0"}, {"Duration", 1}});
    Run({{"FuncType", 1020008}, {"SwitchOn", true}});
    Run({{"FuncType", 1050003}, {"SwitchOn", true}});
    const size_t before = m_RealDrone.Commands().size();
    const auto heard = [&] {
        std::vector<int> codes;
        for (size_t i = before; i < m_RealDrone.Commands().size(); ++i)
            codes.push_back(int(m_RealDrone.Commands()[i].command) & 0xFF);
        return codes;
    };
    m_Adapter.EndRun();
    EXPECT_TRUE(Until([&] { return heard().size() == 3; }));
    EXPECT_THAT(heard(), ElementsAre(41, 6, 50)) << "avoidance off, film saved, light as before";
    m_Adapter.Shutdown();
    EXPECT_TRUE(Until([&] { return heard().size() == 5; }));
    EXPECT_THAT(heard(), ElementsAre(41, 6, 50, 22, 7)) << "the pilot's video, no reports of hits";
}

}  // namespace
