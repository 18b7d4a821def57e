#include "base/ScreenTest.h"

using enum DroneCommand;

class MagnetometerFormTest : public ScreenTest {
protected:
    void Start() {
        m_Form = Open(UIFormId::MagnetometerForm, GameEntry::DroneMgr().LinkedPlane()->NetDevice());
        Click("m_CalibrateButton");
    }
    bool IsUpright() const { return Find("m_ExampleImage")->property("upright").toBool(); }
    UGuiForm* m_Form = nullptr;
};

TEST_F(MagnetometerFormTest, TurnsTheDroneLevelAndThenUpright) {
    TestDrone drone(m_Application);
    Start();
    EXPECT_FALSE(Shows("m_CalibrateButton"));
    EXPECT_FALSE(IsUpright());
    ASSERT_TRUE(drone.Until([&] { return IsUpright(); }));
    EXPECT_EQ(TextOf("m_TipsText"), Text("64003"));
    m_Application.SavePicture("Magnetometer");
    ASSERT_TRUE(drone.Until([&] { return Shows("m_CalibrateButton"); }));
    EXPECT_EQ(Tip(), Text("64007"));
    EXPECT_EQ(TextOf("m_TipsText"), Text("64007"));
    Click("m_CalibrateButton");
    EXPECT_FALSE(m_Form->IsOpen());
    EXPECT_EQ(drone.TimesHeard(EndCompass), 0);
}

TEST_F(MagnetometerFormTest, FollowsWhatTheDroneSays) {
    struct Case {
        quint32 id;
        const char* tip;
        bool goesOn;
        bool isUpright;
    };
    TestDrone drone(m_Application);
    drone.Ignore(CalibrateCompass);
    for (const auto& [id, tip, goesOn, isUpright] :
         {Case{5, "64006", true, false}, Case{4, "64005", true, true}, Case{7, "64008", true, false},
          Case{50, "64010", false, false}, Case{51, "12140", false, false}, Case{109, "64009", false, false}}) {
        SCOPED_TRACE(id);
        Start();
        const int ended = drone.TimesHeard(EndCompass), started = drone.TimesHeard(CalibrateCompass);
        drone.Warn(id, "the same words each time");
        ASSERT_TRUE(drone.Until([&, tip = tip] { return Tip() == Text(tip); }));
        EXPECT_EQ(Shows("m_CalibrateButton"), !goesOn);
        EXPECT_EQ(IsUpright(), isUpright);
        m_Form->Close();
        ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(CalibrateCompass) >= std::max(started, 1); }));
        if (goesOn) {
            EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(EndCompass) == ended + 1; }));
        }
    }
    EXPECT_EQ(drone.TimesHeard(EndCompass), 3);
}
