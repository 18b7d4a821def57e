#include "engine/ui/Slider.h"
#include "piloting/flight/FlightForm.h"
#include "piloting/settings/SettingsTest.h"

using enum DroneCommand;

class VideoPanelTest : public SettingsTest {
protected:
    bool IsUsable(const char* button) const { return Find(button)->Interactable(); }
    QString ButtonText(const char* button) const { return Find(button)->property("text").toString(); }
};

TEST_F(VideoPanelTest, StoresEachSetting) {
    m_Device.info = {.processorCount = 8, .memoryMegabytes = 16000, .graphicsMemoryMegabytes = 8000};
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Battle);
    OpenTab("m_VideoButton");
    for (const auto& [toggle, key, value] : {std::tuple("m_HpButton", "ShowHpVolume", false),
                                             {"m_CrossButton", "ShowCross", false},
                                             {"m_ScreenMatchButton", "ScreenMatch", true},
                                             {"m_LockScreenButton", "LockScreen", true},
                                             {"m_ShutterButton", "ShutterSetting", true}}) {
        EXPECT_EQ(IsOn(toggle), !value) << toggle;
        Click(toggle);
        EXPECT_TRUE(IsStored(key, value)) << toggle;
    }
    for (const auto& [button, quality] :
         {std::pair("m_HighQualityButton", 2), {"m_MediumQualityButton", 1}, {"m_LowQualityButton", 0}}) {
        Click(button);
        EXPECT_TRUE(IsStored("QualitySetting", quality)) << button;
    }
}

TEST_F(VideoPanelTest, OffersTheQualityThatTheDeviceCanDraw) {
    struct Case {
        int processors, graphicsMemory;
        bool medium, high;
    };
    GameEntry::Setting().SetInt("QualitySetting", 2);
    for (const auto& [processors, graphicsMemory, medium, high] :
         {Case{2, 8000, false, false}, {8, 4000, true, false}, {8, 8000, true, true}}) {
        m_Device.info = {
            .processorCount = processors, .memoryMegabytes = 16000, .graphicsMemoryMegabytes = graphicsMemory};
        OpenTab("m_VideoButton");
        EXPECT_TRUE(IsUsable("m_LowQualityButton"));
        EXPECT_EQ(IsUsable("m_MediumQualityButton"), medium);
        EXPECT_EQ(IsUsable("m_HighQualityButton"), high);
        EXPECT_TRUE(IsChosen("m_HighQualityButton"));
        m_Form->Close();
    }
}

TEST_F(VideoPanelTest, TellsTheDroneAboutItsCamera) {
    TestDrone drone(m_Application);
    OpenTab("m_VideoButton");
    EXPECT_EQ(ButtonText("m_LowResolutionButton"), "720/25fps");
    Click("m_HighResolutionButton");
    EXPECT_TRUE(IsStored("VideoResolution", false));
    EXPECT_TRUE(drone.Until([&] { return TimesTold(drone, ChooseResolution, 1) == 1; }));
    Click("m_ResetCameraButton");
    EXPECT_TRUE(drone.Until([&] { return TimesTold(drone, TiltCamera, 4) == 1; }));

    Click("m_LowFrequencyButton");
    EXPECT_FALSE(IsAsked()) << "it is chosen already";
    Click("m_HighFrequencyButton");
    Answer(false);
    EXPECT_TRUE(IsChosen("m_LowFrequencyButton"));
    EXPECT_FALSE(GameEntry::Setting().HasSetting("SplashFrequency"));
    Click("m_HighFrequencyButton");
    Answer(true);
    EXPECT_TRUE(IsChosen("m_HighFrequencyButton"));
    EXPECT_TRUE(IsStored("SplashFrequency", false));
    EXPECT_EQ(ButtonText("m_HighResolutionButton"), "1080/30fps");
    EXPECT_TRUE(
        drone.Until([&] { return TimesTold(drone, AvoidFlicker, 1) == 1 && TimesTold(drone, AvoidFlicker, 3) == 1; }));
}

TEST_F(VideoPanelTest, FollowsThePowerThatTheDroneReports) {
    GameEntry::Setting().SetBool("DBM", false);
    TestDrone drone(m_Application, {.wifiMode = 0});
    OpenTab("m_VideoButton");
    EXPECT_TRUE(drone.Until([&] { return IsStored("DBM", true) && !IsOn("m_DBMButton"); }));

    Click("m_DBMButton");
    EXPECT_FALSE(IsOn("m_DBMButton")) << "before the user has confirmed it";
    Answer(true);
    EXPECT_TRUE(IsOn("m_DBMButton"));
    EXPECT_TRUE(drone.Until([&] { return TimesTold(drone, SetWifiMode, 4) == 1; }));
    m_Form->Close();
    OpenTab("m_VideoButton");
    EXPECT_TRUE(IsOn("m_DBMButton"));

    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->DroneStatus() == 1; }));
    Click("m_DBMButton");
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("90025"));
    EXPECT_FALSE(IsAsked());
    EXPECT_TRUE(IsOn("m_DBMButton"));
}

TEST_F(VideoPanelTest, LetsDevelopersInWithTheirCode) {
    TestDrone drone(m_Application);
    OpenTab("m_VideoButton");
    EXPECT_FALSE(Shows("m_DeveloperGroup") || Shows("m_CertifyGroup") || Shows("m_ConsoleButton"));
    for (int press = 0; press < 5; ++press) {
        EXPECT_FALSE(Shows("m_DeveloperGroup"));
        Click("m_MultipleButton");
    }
    EXPECT_TRUE(Shows("m_DeveloperGroup"));

    Click("m_DeveloperModeButton");
    EXPECT_TRUE(Shows("m_PasswordInputField"));
    Type("m_PasswordInputField", "12345678\r");
    Click("m_DeveloperModeButton");
    EXPECT_FALSE(IsOn("m_DeveloperModeButton") || GameEntry::DroneMgr().DeveloperMode());
    Type("m_PasswordInputField", "63817492\r");
    Click("m_DeveloperModeButton");
    m_Application.Frame();
    EXPECT_TRUE(IsOn("m_DeveloperModeButton") && GameEntry::DroneMgr().DeveloperMode());
    EXPECT_TRUE(IsStored("DeveloperMode", true));
    EXPECT_TRUE(Shows("m_CertifyGroup") && Shows("m_ConsoleButton") && !Shows("m_PasswordInputField"));

    const auto certified = [&](int percent) {
        return drone.Until([&] {
            const auto order = drone.Heard(DroneCommand::UseLaser);
            return order && order->reserve == percent;
        }) && GameEntry::Setting().GetString("CertifySetting") == QString::number(percent);
    };
    Type("m_CertifyInputField", "45\r");
    EXPECT_TRUE(certified(30));
    Type("m_CertifyInputField", "7\r");
    Type("m_CertifyInputField", "300\r");
    EXPECT_EQ(Typed("m_CertifyInputField"), "7");
    Click("m_CertifySlider");
    EXPECT_EQ(Typed("m_CertifyInputField"), "15");
    EXPECT_TRUE(certified(15));

    Click("m_DeveloperModeButton");
    EXPECT_FALSE(GameEntry::DroneMgr().DeveloperMode());
}

TEST_F(VideoPanelTest, GivesWayToTheCalibrationOfTheCross) {
    OpenTab("m_VideoButton");
    EXPECT_FALSE(Shows("m_CrossCalibrateGroup"));
    m_Form->Close();
    const auto* flight = m_Application.Open<FlightForm>(UIFormId::FlightForm);
    OpenTab("m_VideoButton");
    Click("m_CalibrateButtton");
    EXPECT_FALSE(m_Form->IsOpen());
    EXPECT_TRUE(flight->Root()->Find<Widget>("m_SpecialMotionsPanel")->Active());
}
