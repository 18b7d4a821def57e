#include "base/drone/DroneInFlight.h"
#include "base/QuitGuard.h"
#include "base/ScreenTest.h"
#include "maintenance/firmware/FirmwareAtHand.h"
#include "maintenance/firmware/UpgradeForm.h"

using namespace std::chrono_literals;
using enum DroneCommand;

// A drone that is a version behind, and the offer to update it.
class DroneUpgradeTest : public ScreenTest {
protected:
    DroneUpgradeTest() {
        Open<UpgradeForm>(UIFormId::UpgradeForm, UpgradePackage{m_Firmware, PackageMode::UpgradeFirmware});
    }

    bool Says(const QString& key) const {
        return Shows("m_UpgradeProgressText") && TextOf("m_UpgradeProgressText") == Text(key);
    }
    bool SaysLater(const QString& key) {
        return m_Drone.Until([&] { return Says(key); });
    }
    bool MayLeave() const { return Shows("m_CloseButton"); }
    // What was sent to it before has arrived then, too.
    bool HasHeard(const SimulatedDrone& linked, DroneCommand command) {
        const int asked = linked.TimesHeard(GetMainboard);
        GameEntry::DroneMgr().LinkedManager().GetMainboardVersion();
        EXPECT_TRUE(m_Drone.Until([&] { return linked.TimesHeard(GetMainboard) > asked; }));
        return linked.TimesHeard(command) > 0;
    }
    int Headers() const { return m_Drone.TimesHeard(DroneMessage::FileHeader); }

    const PackageInfo m_Firmware = KeepFirmware(SimulatedFirmware().Image(100'000));
    TestDrone m_Drone{m_Application};
};

TEST_F(DroneUpgradeTest, BringsTheFirmwareAtHandOntoTheDroneAndRestartsIt) {
    EXPECT_EQ(TextOf("m_VersionText"), Text("41020") + "1.5.0.8.1.1.6.0");
    EXPECT_TRUE(MayLeave());
    m_Application.SavePicture("Upgrade-Offer");
    Click("m_ConfirmButton");
    m_Application.Frame();
    EXPECT_FALSE(MayLeave());
    EXPECT_TRUE(SaysLater("12327"));
    m_Application.SavePicture("Upgrade-Writing");
    EXPECT_TRUE(SaysLater("12330"));
    m_Application.SavePicture("Upgrade-Done");
    EXPECT_TRUE(m_Drone.Until([this] { return m_Drone.TimesHeard(ShutDown) == 1; }));
    Click("m_UnderstandButton");
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::UpgradeForm));

    EXPECT_TRUE(m_Drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    m_Drone.Link();
    EXPECT_EQ(GameEntry::DroneMgr().LinkedPlane()->SystemVersion(), 1508);
    EXPECT_EQ(GameEntry::DroneMgr().LinkedPlane()->FirmwareVersion(), 1160);
}

TEST_F(DroneUpgradeTest, RepeatsTheStepThatFailed) {
    const auto retryAfter = [this](const char* failure) {
        EXPECT_TRUE(SaysLater(failure));
        m_Application.Frame();
        EXPECT_TRUE(MayLeave());
        m_Drone.AnswerAsUsual(AcceptFile);
        m_Drone.AnswerAsUsual(WriteFirmware);
        Click("m_ReUpgradeButton");
    };
    const QString image = GameEntry::ExternalData().LocalPilotFirmwarePath();
    const QByteArray content = ReadFile(image);
    WriteFile(image, QByteArray(content.size(), 'x'));
    m_Drone.Answer(AcceptFile, 5);
    Click("m_ConfirmButton");
    retryAfter("12323");
    EXPECT_TRUE(SaysLater("12326"));
    m_Application.SavePicture("Upgrade-Failed");
    WriteFile(image, content);
    m_Drone.Answer(WriteFirmware, 0);
    Click("m_ReUpgradeButton");
    retryAfter("12331");
    EXPECT_TRUE(SaysLater("12330"));
    EXPECT_EQ(Headers(), 2) << "a broken transfer needs no new one";
    EXPECT_EQ(m_Drone.TimesHeard(WriteFirmware), 2);
}

TEST_F(DroneUpgradeTest, SaysWhatTheDroneAnswers) {
    struct Case {
        DroneCommand step;
        quint8 answer;
        const char* text;
    };
    for (const auto& [step, answer, text] : {Case{AcceptFile, 4, "12324"},
                                             {CheckFile, 0, "12324"},
                                             {CheckFile, 1, "12325"},
                                             {CheckFile, 4, "12324"},
                                             {WriteFirmware, 2, "12330"}}) {
        SCOPED_TRACE(testing::Message() << int(step) << " answered with " << int(answer));
        UIExtension::CloseUIForm(UIExtension::GetUIForm(UIFormId::UpgradeForm));
        const auto firmware = KeepFirmware(SimulatedFirmware().Image(1000 + Headers()));  // the drone doesn't know it
        Open<UpgradeForm>(UIFormId::UpgradeForm, UpgradePackage{firmware, PackageMode::UpgradeFirmware});
        m_Drone.Answer(step, answer);
        Click("m_ConfirmButton");
        EXPECT_TRUE(SaysLater(text));
        m_Drone.AnswerAsUsual(step);
    }
    EXPECT_FALSE(HasHeard(m_Drone, ShutDown)) << "it runs that version already";
}

TEST_F(DroneUpgradeTest, SendsNothingToADroneInTheAir) {
    const auto land = [this] {
        GameEntry::DroneMgr().LinkedManager().Land();
        ASSERT_TRUE(m_Drone.Until([] { return !IsDroneInFlight(); }));
    };
    m_Drone.Lift(100);
    ASSERT_TRUE(m_Drone.Until([] { return IsDroneInFlight(); }));
    Click("m_ConfirmButton");
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("90025"));
    EXPECT_TRUE(Shows("m_VersionGroup"));
    land();
    Click("m_ConfirmButton");
    ASSERT_TRUE(m_Drone.Until([this] { return Headers() == 1; }));

    m_Drone.Lift(100);
    EXPECT_TRUE(SaysLater("90025"));
    EXPECT_FALSE(HasHeard(m_Drone, WriteFirmware));
    land();
    Click("m_ReUpgradeButton");
    ASSERT_TRUE(m_Drone.Until([this] { return m_Drone.TimesHeard(WriteFirmware) == 1; }));

    m_Drone.Lift(100);
    EXPECT_TRUE(SaysLater("90025"));
    EXPECT_FALSE(HasHeard(m_Drone, ShutDown));
    land();
    Click("m_ReUpgradeButton");
    EXPECT_TRUE(SaysLater("12330"));
    EXPECT_TRUE(m_Drone.Until([this] { return m_Drone.TimesHeard(ShutDown) == 1; }));
    EXPECT_EQ(m_Drone.TimesHeard(WriteFirmware), 1);
}

TEST_F(DroneUpgradeTest, GoesOnWithADroneThatWasLost) {
    const auto loseAndFind = [this] {
        m_Drone.TurnOff();
        ASSERT_TRUE(m_Drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
        EXPECT_TRUE(m_Drone.Until([this] { return MayLeave() && Shows("m_ReUpgradeButton"); }));
        Click("m_ReUpgradeButton");
        EXPECT_TRUE(Until([] { return Tip() == Text("Drone.NotConnected", "SIM0001"); }));
        m_Drone.AnswerAsUsual(AcceptFile);
        ASSERT_TRUE(m_Drone.TurnOn());
        m_Drone.Link();
    };
    m_Drone.Ignore(AcceptFile);
    Click("m_ConfirmButton");
    ASSERT_TRUE(m_Drone.Until([this] { return Headers() == 1; }));
    m_Drone.Answer(CheckFile, 0);
    loseAndFind();
    EXPECT_TRUE(SaysLater("12324"));
    m_Drone.AnswerAsUsual(CheckFile);
    loseAndFind();
    EXPECT_TRUE(SaysLater("12330"));
    EXPECT_EQ(Headers(), 3) << "it has forgotten which file was to come";
}

TEST_F(DroneUpgradeTest, HearsOfASuccessWhenItHasBegunAgain) {
    m_Drone.Ignore(WriteFirmware);
    Click("m_ConfirmButton");
    ASSERT_TRUE(m_Drone.Until([this] { return m_Drone.TimesHeard(WriteFirmware) == 1; }));
    m_Drone.EndLink();
    ASSERT_TRUE(m_Drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    m_Drone.Ignore(AcceptFile);
    m_Drone.Link();
    Click("m_ReUpgradeButton");
    ASSERT_TRUE(m_Drone.Until([this] { return Headers() == 2; }));
    m_Drone.Acknowledge(WriteFirmware);
    EXPECT_TRUE(SaysLater("12330"));
    EXPECT_TRUE(m_Drone.Until([this] { return m_Drone.TimesHeard(ShutDown) == 1; }));
}

TEST_F(DroneUpgradeTest, BelongsToTheDroneThatItBeganWith) {
    m_Drone.Ignore(AcceptFile);
    Click("m_ConfirmButton");
    ASSERT_TRUE(m_Drone.Until([this] { return Headers() == 1; }));
    m_Drone.TurnOff();
    EXPECT_TRUE(SaysLater("Upgrade.DroneLost"));
    EXPECT_TRUE(m_Drone.Until([this] { return MayLeave(); }));

    SimulatedDrone other({.address = LoopbackAddress(2), .announcePort = m_Application.dronePort, .id = 2});
    ASSERT_TRUE(other.TurnOn());
    const auto linked = [] { return GameEntry::DroneMgr().LinkedPlane(); };
    ASSERT_TRUE(m_Drone.Until([&] {
        other.Advance(100ms);
        const auto devices = GameEntry::DroneMgr().NetDeviceDict();
        if (!devices.empty() && !linked()) GameEntry::DroneMgr().TryConnect(devices.begin()->second);
        return linked() && linked()->SN() == "SIM0002";
    }));
    int answers = 0;
    const MavlinkListener listener = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_plane_ack_t>(
        [&](const auto&, const EndPoint&) { ++answers; }, true);
    other.Acknowledge(AcceptFile, 3);
    other.Acknowledge(WriteFirmware);
    ASSERT_TRUE(m_Drone.Until([&] { return answers == 1; }));
    EXPECT_TRUE(Says("Upgrade.DroneLost"));
    EXPECT_FALSE(HasHeard(other, WriteFirmware) || HasHeard(other, ShutDown));

    m_Drone.AnswerAsUsual(AcceptFile);
    ASSERT_TRUE(m_Drone.TurnOn());
    ASSERT_TRUE(m_Drone.Until([] { return GameEntry::DroneMgr().FindBySerial("SIM0001") != nullptr; }));
    Click("m_ReUpgradeButton");
    EXPECT_NE(Tip(), Text("Drone.NotConnected", "SIM0001")) << "it is about to be";
    EXPECT_TRUE(SaysLater("12330"));
}

TEST_F(DroneUpgradeTest, IsForTheDroneThatTheOfferNames) {
    EXPECT_TRUE(m_Screen->property("title").toString().endsWith("SIM0001"));
    m_Drone.TurnOff();
    ASSERT_TRUE(m_Drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    Click("m_ConfirmButton");
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("Drone.NotConnected", "SIM0001"));
    EXPECT_TRUE(Shows("m_VersionGroup"));
}

TEST_F(DroneUpgradeTest, LeadsToAnOlderVersionForDevelopersAlone) {
    m_Drone.State().systemVersion = 1508;
    m_Drone.State().firmwareVersion = 1161;  // while 1160 is offered
    ASSERT_TRUE(m_Drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->FirmwareVersion() == 1161; }));
    Click("m_ConfirmButton");
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("12314"));
    EXPECT_TRUE(Shows("m_VersionGroup"));
    GameEntry::DroneMgr().SetDeveloperMode(true);
    Click("m_ConfirmButton");
    EXPECT_TRUE(SaysLater("12330"));
    EXPECT_EQ(Headers(), 1);
}

TEST_F(DroneUpgradeTest, BringsWhatHasComeHereSinceTheOffer) {
    KeepFirmware(SimulatedFirmware{.firmware = 1162}.Image(1000), "1.5.0.8.1.1.6.2");
    Click("m_ConfirmButton");
    EXPECT_TRUE(SaysLater("12330"));
    EXPECT_TRUE(m_Drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    m_Drone.Link();
    EXPECT_EQ(GameEntry::DroneMgr().LinkedPlane()->FirmwareVersion(), 1162);
}

TEST_F(DroneUpgradeTest, LetsTheUserGoWhenTheDroneStaysSilentAboutIt) {
    m_Drone.Ignore(AcceptFile);
    Click("m_ConfirmButton");
    ASSERT_TRUE(m_Drone.Until([this] { return Headers() == 1; }));
    const auto wait = [this](double seconds) {
        const auto device = GameEntry::DroneMgr().LinkedPlane()->NetDevice();
        for (; seconds > 0; seconds -= 4) {
            m_Application.Frame(4);
            ASSERT_TRUE(m_Drone.Until([&] { return !device->CheckTcpIsOffline(1); }));  // the link still stands
        }
    };
    wait(160);
    EXPECT_FALSE(MayLeave());
    EXPECT_TRUE(GameEntry::QuitGuard().DelaysLogout());
    wait(24);
    EXPECT_TRUE(MayLeave());
    EXPECT_FALSE(GameEntry::QuitGuard().DelaysLogout());
}

TEST_F(DroneUpgradeTest, AsksWhoeverLeavesInTheMiddle) {
    Click("m_ConfirmButton");
    EXPECT_TRUE(GameEntry::QuitGuard().DelaysLogout());
    EXPECT_FALSE(m_Application.window.close());
    Answer(false);
    EXPECT_FALSE(m_Device.calls.contains("Quit"));
    EXPECT_TRUE(SaysLater("12330"));
    EXPECT_FALSE(GameEntry::QuitGuard().DelaysLogout());
    EXPECT_TRUE(m_Application.window.close());
}

TEST_F(DroneUpgradeTest, TellsWhenNothingCanBeSent) {
    m_Drone.Answer(AcceptFile, 2);  // but nobody takes the file
    Click("m_ConfirmButton");
    EXPECT_TRUE(m_Drone.Until([] { return Tip() == Text("12332"); }));
    m_Application.Frame();
    EXPECT_TRUE(Says("12328"));
    EXPECT_TRUE(MayLeave());
    m_Drone.AnswerAsUsual(AcceptFile);
    Click("m_ReUpgradeButton");
    EXPECT_TRUE(SaysLater("12330"));
}
