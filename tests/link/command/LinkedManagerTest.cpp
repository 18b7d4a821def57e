#include "link/command/LinkedManager.h"

#include "link/command/CommandTokens.h"
#include "link/LinkTest.h"

#include <set>
#include <thread>

namespace {

using CommunicationMgr::MavLinkKeyListener;
using CommunicationMgr::MavLink::formationToken;
using CommunicationMgr::MavLink::systemToken;
using testing::ElementsAre;
using enum FormationCmdMode;

class LinkedManagerTest : public LinkTest {
protected:
    // Of the drone's answers to whatever is sent.
    template <class Record>
    LinkedManager NoteResults(MavLinkKeyListener<Record>& listener) {
        return m_DroneMgr.LinkedManager().Await(listener,
                                                [this](const Record& answer) { m_Results.push_back(answer.result); });
    }

    MavLinkKeyListener<mavlink_formation_cmd_ack_t> m_FormationAcks{&mavlink_formation_cmd_ack_t::cmd, false, true};
    MavLinkKeyListener<mavlink_plane_ack_t> m_PlaneAcks{&mavlink_plane_ack_t::cmd, false, true};
    MavLinkKeyListener<mavlink_plane_ack_extend_t> m_PlaneAckExtends{&mavlink_plane_ack_extend_t::cmd, false, true};
    std::vector<int> m_Results;
};

TEST_F(LinkedManagerTest, TakesOffAndLands) {
    SimulatedDrone& drone = Link(1);
    NoteResults(m_FormationAcks).OneKeyTakeOff();
    EXPECT_TRUE(Until([&] { return drone.Flight().Airborne(); }));
    Pass(10);
    EXPECT_THAT(m_Results, ElementsAre(1, 255)) << "it answers when it begins and when it is up";

    NoteResults(m_FormationAcks).Land();
    Settle();
    Pass(10);
    EXPECT_FALSE(drone.Flight().Airborne());
    EXPECT_THAT(m_Results, ElementsAre(1, 255, 1, 255));
}

TEST_F(LinkedManagerTest, TellsWhetherAPhotoWasTaken) {
    SimulatedDrone& drone = Link(1);
    NoteResults(m_PlaneAckExtends).PlaneTakePhoto();
    EXPECT_TRUE(Until([&] { return !m_Results.empty(); }));
    drone.Refuse(DroneCommand::TakePhoto);
    NoteResults(m_PlaneAckExtends).PlaneTakePhoto();
    EXPECT_TRUE(Until([&] { return m_Results.size() == 2; }));
    EXPECT_THAT(m_Results, ElementsAre(1, 0));
}

TEST_F(LinkedManagerTest, WithoutADroneAnswersAtOnceWithZeros) {
    const uint8_t planeToken = systemToken;
    const uint16_t flightToken = formationToken;
    NoteResults(m_PlaneAckExtends).PlaneStartRecording();
    NoteResults(m_FormationAcks).Land();
    m_DroneMgr.LinkedManager().Locked(Flight);
    EXPECT_THAT(m_Results, ElementsAre(0, 0));
    EXPECT_FALSE(m_PlaneAckExtends.ContainsKey(MAV_PLANE_CMD_TAKE_VIDEO));
    EXPECT_EQ(systemToken, uint8_t(planeToken + 1));
    EXPECT_EQ(formationToken, uint16_t(flightToken + 2));
}

// What the drone hears, without the fields that are 0: "29 param1=30 param3=1 z=-50".
std::string Text(const HeardCommand& heard) {
    std::string text = std::to_string(int(heard.command) & 0xFF);
    const auto add = [&text](const char* name, int value) {
        if (value) text += std::string(" ") + name + "=" + std::to_string(value);
    };
    add("type", heard.type);
    add("data", heard.data);
    add("reserve", heard.reserve);
    add("param1", heard.param1);
    add("param2", heard.param2);
    add("param3", heard.param3);
    add("param4", heard.param4);
    add("x", heard.x);
    add("y", heard.y);
    add("z", heard.z);
    add("yaw", heard.yaw);
    return text;
}

TEST_F(LinkedManagerTest, TheDroneHearsWhatWasMeant) {
    using Drone = const LinkedManager&;
    const std::pair<void (*)(Drone), const char*> cases[] = {
        {[](Drone drone) { drone.OneKeyTakeOff(); }, "23 param1=100 param3=1"},
        {[](Drone drone) { drone.MoveUpOrDown(-50, 30); }, "29 param1=30 param3=1 z=-50"},
        {[](Drone drone) { drone.MoveForwardOrBack(50, 30); }, "30 param1=30 param3=1 x=50"},
        {[](Drone drone) { drone.MoveLeftOrRight(50, 30, Program); }, "31 param1=30 param3=2 y=50"},
        {[](Drone drone) { drone.RotateLeftOrRight(90, 60); }, "32 param1=60 param3=1 yaw=90"},
        {[](Drone drone) { drone.Bounce(); }, "33 param1=3 param3=1 z=30"},
        {[](Drone drone) { drone.CurveFlight(20, FLIGHT_CICULAR_TRACE, Flight, 1, 2, 3); },
         "38 param1=20 param2=1 param3=1 x=1 y=2 z=3"},
        {[](Drone drone) { drone.SetVelocity(3, 33); }, "48 param1=3 param2=33"},
        {[](Drone drone) { drone.SetLandSpeed(200); }, "60 param1=200"},
        {[](Drone drone) { drone.EnableOrDisableLed(0); }, "13"},
        {[](Drone drone) { drone.EnableOrDisableLed(255); }, "12"},
        {[](Drone drone) { drone.UpdateRGB(3, Program, 1, 2, 3, MAV_RGB_STATUS::BREATHING); },
         "26 param1=3 param3=2 param4=1073938945"},
        {[](Drone drone) { drone.SwitchDBM(true); }, "4 type=3"},
        {[](Drone drone) { drone.WiFiBroadcast(false); }, "4 type=6"},
        {[](Drone drone) { drone.SetWiFiChannelMode(false, 5); }, "4 type=8 data=5"},
        {[](Drone drone) { drone.SwitchQRCode(false); }, "10 type=1"},
        {[](Drone drone) { drone.MultiLaser(7, 3); }, "7 type=1 data=7 reserve=3"},
        {[](Drone drone) { drone.OpenOrCloseReserveLaser(true); }, "7 type=2"},
        {[](Drone drone) { drone.LaserCertification(80); }, "7 type=6 reserve=80"},
        {[](Drone drone) { drone.UpdatePlaneCameraAngle(20, CAMERA_PITCH_UP); }, "8 type=5 data=20"},
    };
    SimulatedDrone& drone = Link(3);
    Pass(8);  // until it has its settings
    for (const auto& [tell, expected] : cases) {
        const size_t heardBefore = drone.Commands().size();
        tell(m_DroneMgr.LinkedManager());
        ASSERT_TRUE(Until([&] { return drone.Commands().size() > heardBefore; })) << expected;
        const HeardCommand& heard = drone.Commands().back();
        EXPECT_EQ(Text(heard), expected);
        EXPECT_EQ(heard.IsFlight() ? heard.startId : heard.planeId, 3);
        EXPECT_EQ(heard.endId, heard.startId);
    }
}

TEST_F(LinkedManagerTest, HearsWhatTheCameraRecognises) {
    SimulatedDrone& drone = Link(1);
    MavLinkKeyListener<mavlink_line_walking_t> listener(&mavlink_line_walking_t::fun_id, false, true);
    NoteResults(listener).LineWalking({.fun_id = 11, .dist = 100, .tv = 500});
    ASSERT_TRUE(Until([&] { return drone.Heard(DroneMessage::LineWalking).has_value(); }));
    EXPECT_EQ(drone.Heard(DroneMessage::LineWalking)->Get<quint32>(8), 500u);

    drone.Send(DroneMessage(DroneMessage::LineWalking).Set<quint32>(0, 10).Set<quint8>(16, 1));
    drone.Send(DroneMessage(DroneMessage::LineWalking).Set<quint32>(0, 11).Set<quint8>(16, 2));
    EXPECT_TRUE(Until([&] { return !m_Results.empty(); }));
    EXPECT_THAT(m_Results, ElementsAre(2));
}

TEST_F(LinkedManagerTest, GivesTheDroneNoWiFiNameOrPasswordThatItWouldCut) {
    SimulatedDrone& drone = Link(1);
    const std::pair<QString, QString> tooLong[] = {
        {"a name of 21 letters.", "password"}, {"无人机无人机无", "password"}, {"drone", "a password of 21 byte"}};
    for (const auto& [name, password] : tooLong) {
        m_Results.clear();
        NoteResults(m_PlaneAcks).UpdateWiFiNameOrPassword(1, name, password);
        EXPECT_THAT(m_Results, ElementsAre(0)) << name.toStdString();
    }
    Settle();
    EXPECT_FALSE(drone.Heard(DroneMessage::WifiSettings));

    m_Results.clear();
    NoteResults(m_PlaneAcks).UpdateWiFiNameOrPassword(1, "a name of 20 letters", "password");
    EXPECT_TRUE(Until([&] { return !m_Results.empty(); }));
    EXPECT_THAT(m_Results, ElementsAre(1));
    const auto settings = drone.Heard(DroneMessage::WifiSettings);
    EXPECT_EQ(settings->GetText(8, 20), "a name of 20 letters");
    EXPECT_EQ(settings->GetText(28, 20), "password");
}

TEST(CommandTokensTest, ThreadsShareThemWithoutRepeating) {
    std::array<std::vector<uint32_t>, 4> drawn;
    std::vector<std::thread> threads;
    for (auto& tokens : drawn)
        threads.emplace_back([&tokens] {
            for (int i = 0; i < 64; ++i) tokens.push_back(CommunicationMgr::MavLink::Plane_Cmd_TAKE_PHOTO(1).token);
        });
    for (std::thread& thread : threads) thread.join();
    std::set<uint32_t> all;
    for (const auto& tokens : drawn) all.insert(tokens.begin(), tokens.end());
    EXPECT_EQ(all.size(), 256u);
    EXPECT_EQ(*all.rbegin(), 255u);
}

}  // namespace
