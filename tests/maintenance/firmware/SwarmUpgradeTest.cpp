#include "formation/SwarmTest.h"
#include "maintenance/firmware/FirmwareAtHand.h"
#include "maintenance/firmware/UpgradeForm.h"

using enum DroneCommand;

// Drones that are a version behind, and the offer to update them all.
class SwarmUpgradeTest : public SwarmTest {
protected:
    SwarmUpgradeTest() : SwarmTest(4) { Offer(); }

    void Offer() {
        Open<UpgradeForm>(UIFormId::UpgradeForm, UpgradePackage{m_Firmware, PackageMode::BatchUpgradeFirmware});
    }
    bool Says(const char* key) const {
        return Shows("m_UpgradeProgressText") && TextOf("m_UpgradeProgressText") == Text(key);
    }
    bool MayLeave() const { return Shows("m_CloseButton"); }
    std::vector<int> Headers() const {
        std::vector<int> headers;
        for (const SimulatedDrone& drone : m_Drones) headers.push_back(drone.TimesHeard(DroneMessage::FileHeader));
        return headers;
    }
    int UpToDate() const {
        return int(std::ranges::count_if(GameEntry::DroneMgr().UdpPlaneDict(), [](const auto& plane) {
            return plane.second->SystemVersion() == 1508 && plane.second->FirmwareVersion() == 1160;
        }));
    }
    // In large steps, yet no link is given up.
    void Wait(double seconds) {
        for (; seconds > 0; seconds -= 4) {
            m_Application.Frame(4);
            ASSERT_TRUE(PassUntil([] {
                return std::ranges::none_of(GameEntry::DroneMgr().UdpPlaneDict(), [](const auto& plane) {
                    return plane.second->NetDevice()->CheckTcpIsOffline(1);
                });
            }));
        }
    }

    const PackageInfo m_Firmware = KeepFirmware(SimulatedFirmware().Image(100'000));
};

TEST_F(SwarmUpgradeTest, BringsAllDronesToOneVersion) {
    m_Drones[1].State().systemVersion = 1508;
    m_Drones[1].State().firmwareVersion = 1160;
    ASSERT_TRUE(PassUntil([this] { return UpToDate() == 1; }));
    Click("m_ConfirmButton");
    m_Application.Frame();
    EXPECT_FALSE(MayLeave());
    EXPECT_TRUE(PassUntil([this] { return Says("12327"); }));
    EXPECT_TRUE(PassUntil([this] { return Says("12330"); }));
    EXPECT_EQ(Headers(), (std::vector{1, 0, 1, 1}));
    EXPECT_FALSE(MayLeave());
    EXPECT_TRUE(PassUntil([this] { return UpToDate() == 4; })) << "they are linked again by themselves";
    EXPECT_EQ(Tip(), "") << "nobody tells of each link that ends and begins";
    Click("m_UnderstandButton");
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::UpgradeForm));
}

TEST_F(SwarmUpgradeTest, LosesOnlyTheDronesThatFailAndAsksOnlyThemAgain) {
    m_Drones[0].Answer(AcceptFile, 4);
    m_Drones[1].Ignore(WriteFirmware);
    m_Drones[2].Refuse(WriteFirmware);
    Click("m_ConfirmButton");
    ASSERT_TRUE(PassUntil([this] { return m_Drones[1].TimesHeard(WriteFirmware) == 1; }));
    m_Drones[0].TurnOff();  // it has failed already
    m_Drones[1].TurnOff();  // nobody knows whether it has the firmware
    EXPECT_TRUE(PassUntil([this] { return Says("12331"); }));
    m_Application.Frame();
    EXPECT_TRUE(MayLeave());
    EXPECT_EQ(TextOf("m_FailedDronesText"), Text("Upgrade.FailedDrones", "0, 1, 2"));
    EXPECT_EQ(m_Drones[3].TimesHeard(ShutDown), 1);
    m_Application.SavePicture("gallery/UpgradeForm-SomeDronesFailed");

    for (SimulatedDrone& drone : m_Drones) {
        drone.AnswerAsUsual(AcceptFile);
        drone.AnswerAsUsual(WriteFirmware);
    }
    ASSERT_TRUE(m_Drones[0].TurnOn() && m_Drones[1].TurnOn());
    ASSERT_TRUE(PassUntil([] { return GameEntry::DroneMgr().UdpPlaneDict().size() == 4; }));
    const std::vector<int> before = Headers();
    Click("m_ReUpgradeButton");
    EXPECT_TRUE(PassUntil([this] { return Says("12330"); }));
    const std::vector<int> after = Headers();
    EXPECT_EQ(after[0], before[0] + 1);
    EXPECT_EQ(after[1], before[1] + 1);
    EXPECT_EQ(after[2], before[2] + 1);
    EXPECT_EQ(after[3], before[3]);
}

TEST_F(SwarmUpgradeTest, SendsNothingWhenItCannotBegin) {
    const auto refusesWith = [this](const char* tip) {
        Click("m_ConfirmButton");
        m_Application.Frame();
        EXPECT_EQ(Tip(), Text(tip));
        EXPECT_TRUE(Shows("m_VersionGroup") && MayLeave());
    };
    m_Drones[1].State().id = 3;
    ASSERT_TRUE(PassUntil([] { return !GameEntry::DroneMgr().GetMaxSameValue().samePlaneIDList.empty(); }));
    refusesWith("62502");
    m_Drones[1].State().id = 1;
    ASSERT_TRUE(PassUntil([] { return GameEntry::DroneMgr().GetMaxSameValue().samePlaneIDList.empty(); }));

    const QString image = GameEntry::ExternalData().LocalPilotFirmwarePath();
    ASSERT_TRUE(QFile::rename(image, image + ".away"));
    refusesWith("12309");
    ASSERT_TRUE(QFile::rename(image + ".away", image));

    for (SimulatedDrone& drone : m_Drones) {
        drone.State().systemVersion = 1508;
        drone.State().firmwareVersion = 1160;
    }
    ASSERT_TRUE(PassUntil([this] { return UpToDate() == 4; }));
    refusesWith("12314");

    m_Drones[2].Lift(100);
    ASSERT_TRUE(PassUntil([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    refusesWith("90025");
    Pass(0.5);
    EXPECT_EQ(Headers(), (std::vector{0, 0, 0, 0}));
}

TEST_F(SwarmUpgradeTest, LetsTheUserGoWhenAllStaySilent) {
    for (SimulatedDrone& drone : m_Drones) drone.Ignore(AcceptFile);
    Click("m_ConfirmButton");
    ASSERT_TRUE(PassUntil([this] { return Headers() == std::vector{1, 1, 1, 1}; }));
    Wait(160);
    EXPECT_FALSE(MayLeave());
    Wait(24);
    EXPECT_TRUE(MayLeave());
    EXPECT_TRUE(Shows("m_ReUpgradeButton"));
    EXPECT_EQ(GameEntry::DroneMgr().UdpPlaneDict().size(), 4u);
}

TEST_F(SwarmUpgradeTest, GivesUpOnADroneThatStaysSilentAndAsksOnlyItAgain) {
    m_Drones[1].Ignore(WriteFirmware);
    Click("m_ConfirmButton");
    ASSERT_TRUE(PassUntil([this] { return UpToDate() == 3; }));
    EXPECT_TRUE(Says("12327"));
    Wait(200);
    EXPECT_TRUE(Says("12331"));
    m_Drones[1].AnswerAsUsual(WriteFirmware);
    Click("m_ReUpgradeButton");
    EXPECT_TRUE(PassUntil([this] { return Says("12330"); }));
    EXPECT_EQ(Headers(), (std::vector{1, 2, 1, 1}));
}

TEST_F(SwarmUpgradeTest, TellsDevelopersAboutEachDrone) {
    GameEntry::DroneMgr().SetDeveloperMode(true);
    m_Drones[2].Refuse(WriteFirmware);
    Click("m_ConfirmButton");
    EXPECT_TRUE(PassUntil([this] { return Says("12331"); }));
    EXPECT_TRUE(TextOf("m_BatchUpgradeInfoText")
                    .startsWith("linkedPlaneCount=4,rebootCount=3,upgradeFailureCount=1,disconnectCount=0,"
                                "completeCount=4\n"));
    m_Application.SavePicture("gallery/UpgradeForm-Developer");
}
