#include "programming/python/PythonForm.h"

#include "base/ScreenTest.h"
#include "base/TestCloud.h"  // also says where drones with an access point of their own are
#include "engine/data/Settings.h"
#include "Files.h"
#include "programming/single/SingleProgramming.h"

using namespace std::chrono_literals;
using enum DroneCommand;

static const QByteArray Program = "import userapi\n\nuserapi.take_off()\nif True:\n    userapi.hover(2.5)\n";

class PythonFormTest : public ScreenTest {
protected:
    PythonFormTest() {
        const QString path = m_Application.folder.filePath("Program.py");
        WriteFile(path, Program);
        m_Game.RefreshPythonContent(path, "Eins.py", Program);
        Open(UIFormId::PythonForm, &m_Game);
    }
    enum Status { Working, Success, Failure };
    bool Says(Status status) const {
        return Shows("m_PythonLargeDialog") && Find("m_PythonLargeDialog")->property("status").toInt() == status;
    }
    void Upload(TestDrone& drone) {
        Click("m_UploadButton");
        ASSERT_TRUE(drone.Until([this] { return Says(Success); }));
        Click("m_ConfirmButton");
    }
    void Hold(const char* button, double seconds) {
        Press(Centre(*Find(button)));
        m_Application.Frames(seconds);
        Release(Centre(*Find(button)));
    }
    // It flies without a link.
    void Start(TestDrone& drone) {
        Hold("m_RunButton", 1.3);
        ASSERT_TRUE(drone.Until([] { return Tip() == Text("30257"); }));
        ASSERT_TRUE(drone.Until([&] { return drone.Flight().Height() > 50; }));
        EXPECT_FALSE(GameEntry::DroneMgr().LinkedPlane());
    }
    static int StopsHeard(const SimulatedDrone& drone) { return drone.TimesHeard(DroneMessage::Beacon); }

    SingleProgramming m_Game;
};

TEST_F(PythonFormTest, ADroneFliesItsProgramAlone) {
    TestDrone drone(m_Application);
    m_Application.SavePicture("programming/Python");
    Click("m_UploadButton");
    EXPECT_TRUE(Says(Working));
    m_Application.SavePicture("programming/PythonUpload");
    ASSERT_TRUE(drone.Until([this] { return Says(Success); }));
    m_Application.SavePicture("programming/PythonUploaded");
    EXPECT_EQ(drone.Files().back().content, Program);
    EXPECT_EQ(drone.Files().back().name, "Eins.py");
    EXPECT_EQ(drone.Files().back().type, 3);
    Click("m_ConfirmButton");
    EXPECT_FALSE(Shows("m_PythonLargeDialog"));

    Hold("m_RunButton", 0.1);
    EXPECT_TRUE(Shows("m_TakeOffProgressPanel")) << "the empty ring shows what is missing";
    m_Application.SavePicture("programming/PythonHold");
    Start(drone);
    double farthest = 0;
    ASSERT_TRUE(drone.Until([&] {
        farthest = std::max(farthest, std::abs(drone.Flight().X()) + std::abs(drone.Flight().Y()));
        return drone.Flight().CurrentPhase() == SimulatedDroneFlight::Phase::Standby;
    }));
    EXPECT_NEAR(farthest, 200, 5) << "the far corner of a square";
    EXPECT_NEAR(drone.Flight().X(), 0, 5);
    EXPECT_EQ(drone.TimesHeard(RunProgram), 1);
}

TEST_F(PythonFormTest, StopsADroneWhereverItIs) {
    TestDrone drone(m_Application);
    Upload(drone);
    Start(drone);
    Click("m_StopButton");
    UIExtension::GetUIForm(UIFormId::PythonForm)->Close();  // which ends nothing
    ASSERT_TRUE(drone.Until([&] { return drone.Flight().CurrentPhase() == SimulatedDroneFlight::Phase::Standby; }));
    EXPECT_LT(drone.Flight().X(), 150) << "it landed at once";
    ASSERT_TRUE(drone.Until([&] { return StopsHeard(drone) == 5; }));

    // The same one, as its own access point and after a restart of the application.
    drone.TurnOff();
    SimulatedDrone atAccessPoint({.address = LoopbackAddress(2), .announcePort = m_Application.dronePort});
    ASSERT_TRUE(atAccessPoint.TurnOn());
    Open(UIFormId::PythonForm, &m_Game);
    Click("m_StopButton");
    EXPECT_TRUE(drone.Until([&] { return StopsHeard(atAccessPoint) == 5; }));
}

TEST_F(PythonFormTest, TellsNobodyToStopWithoutADrone) {
    for (const char* button : {"m_UploadButton", "m_StopButton"}) {
        Click(button);
        m_Application.Frame();
        EXPECT_EQ(Tip(), Text("90019"));
        m_Application.Frames(3);
    }
}

// An upload that was given up begins nothing any more.
TEST_F(PythonFormTest, GivesUpOnASilentDrone) {
    TestDrone drone(m_Application);
    drone.Ignore(AcceptFile);
    Click("m_UploadButton");
    ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneMessage::FileHeader) == 1; }));
    ASSERT_TRUE(drone.Until([this] { return Says(Failure); }));
    m_Application.SavePicture("programming/PythonFailed");
    int heard = 0;
    const MavlinkListener listener = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_file_response_info_t>(
        [&](const auto&, const EndPoint&) { ++heard; }, true);
    drone.Acknowledge(AcceptFile, 2);
    ASSERT_TRUE(drone.Until([&] { return heard == 1; }));
    EXPECT_TRUE(Says(Failure));
    EXPECT_TRUE(drone.Files().empty());

    drone.AnswerAsUsual(AcceptFile);
    Click("m_RetryButton");
    EXPECT_TRUE(Says(Working));
    EXPECT_TRUE(drone.Until([this] { return Says(Success); }));
}

TEST_F(PythonFormTest, HearsOnlyTheDroneThatGetsTheFile) {
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Formation);  // several are linked
    TestDrone neighbour(m_Application);
    SimulatedDrone drone({.address = LoopbackAddress(3), .announcePort = m_Application.dronePort, .id = 2});
    ASSERT_TRUE(drone.TurnOn());
    ASSERT_TRUE(neighbour.Until([&] {
        drone.Advance(100ms);
        for (const auto& [address, device] : GameEntry::DroneMgr().NetDeviceDict())
            if (device->ConncetState() == LinkState::Idle) GameEntry::DroneMgr().TryConnect(device);
        return GameEntry::DroneMgr().LinkedPlane()->SN() == "SIM0002";
    }));
    drone.Ignore(AcceptFile);
    Click("m_UploadButton");
    int heard = 0;
    const MavlinkListener listener = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_file_response_info_t>(
        [&](const auto&, const EndPoint&) { ++heard; }, true);
    neighbour.Acknowledge(AcceptFile, 3);
    ASSERT_TRUE(neighbour.Until([&] { return heard == 1; }));
    EXPECT_TRUE(Says(Working));
}

TEST_F(PythonFormTest, KnowsWhatADroneHasAgainstAFile) {
    TestDrone drone(m_Application);
    struct Case {
        DroneCommand command;
        quint8 answer;
        Status status;
    };
    for (const auto& [command, answer, status] : {Case{AcceptFile, 4, Failure}, Case{AcceptFile, 5, Failure},
                                                  Case{AcceptFile, 3, Success}, Case{CheckFile, 2, Failure}}) {
        drone.Answer(command, answer);
        Click("m_UploadButton");
        EXPECT_TRUE(drone.Until([&, status = status] { return Says(status); })) << int(command) << ' ' << int(answer);
        Click(status == Success ? "m_ConfirmButton" : "m_CancelButton");
        drone.AnswerAsUsual(command);
    }
}

TEST_F(PythonFormTest, ADroneWithoutThisProgramStaysOnTheGround) {
    TestDrone drone(m_Application);
    Hold("m_RunButton", 1.3);
    EXPECT_EQ(drone.TimesHeard(RunProgram), 0) << "it may have another one";
    Upload(drone);
    drone.Answer(RunProgram, 2);
    Hold("m_RunButton", 1.3);
    EXPECT_TRUE(drone.Until([] { return Tip() == Text("30208"); }));
    EXPECT_FALSE(drone.Flight().Airborne());
    EXPECT_TRUE(GameEntry::DroneMgr().LinkedPlane());
}

TEST_F(PythonFormTest, DevelopersChooseHowOftenItIsToldToStop) {
    TestDrone drone(m_Application);
    GameEntry::DroneMgr().SetDeveloperMode(true);
    m_Application.Frame();
    Type("m_RepeatNumberInputField", "3\r");
    Type("m_RepeatNumberInputField", "\r");
    EXPECT_EQ(Typed("m_RepeatNumberInputField"), "3");
    Click("m_StopButton");
    ASSERT_TRUE(drone.Until([&] { return StopsHeard(drone) == 3; }));
    m_Application.Frames(0.5);
    m_Application.SavePicture("programming/PythonDeveloper");
    EXPECT_TRUE(TextOf("m_RepeatMessageText").startsWith("sn:SIM0001, ipAddress:127."));
}

TEST(PythonUpload, ShortensNamesByWholeLetters) {
    const QString eighteenBytes = QString::fromUtf8("我的无人机飞"),
                  flag = QString::fromUtf8("🇺🇳");  // a flag has eight
    EXPECT_EQ(PythonUpload::FileNameFor("Eins.py"), "Eins.py");
    EXPECT_EQ(PythonUpload::FileNameFor(eighteenBytes.repeated(3)),
              (eighteenBytes.repeated(3).left(15) + ".py").toUtf8());
    EXPECT_EQ(PythonUpload::FileNameFor(flag.repeated(6) + ".py"), (flag.repeated(5) + ".py").toUtf8());
}
