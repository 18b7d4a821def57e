#include "base/ScreenTest.h"
#include "engine/ui/Picture.h"

class StatusFormTest : public ScreenTest {
protected:
    void OpenForLinkedDrone() {
        const auto plane = GameEntry::DroneMgr().LinkedPlane();
        Open(UIFormId::StatusForm, plane ? plane->NetDevice() : nullptr);
    }
    QColor PowerColor() const { return Find<Picture>("m_PowerImage")->Color(); }

    // The rows in red, without "m_" and "Background".
    QStringList Warnings() const {
        QStringList rows;
        for (const Widget* widget : m_Screen->Descendants<Widget>()) {
            const QVariant normal = widget->property("normal");
            if (widget->Active() && normal.isValid() && !normal.toBool())
                rows += widget->objectName().mid(2).chopped(10);
        }
        return rows;
    }
};

TEST_F(StatusFormTest, ShowsAHealthyDrone) {
    GameEntry::Setting().SetBool("DroneLaser", true);
    GameEntry::Setting().SetBool("AutoAvoidance", true);
    TestDrone drone(m_Application, {.serial = "Ada",
                                    .battery = 64,
                                    .temperature = -4,
                                    .systemVersion = 1203,
                                    .firmwareVersion = 2105,
                                    .storageUsed = 3 << 20});
    OpenForLinkedDrone();
    EXPECT_EQ(TextOf("m_DeviceNameText"), "1952K270Ada");
    EXPECT_EQ(TextOf("m_VersionText"), "1.2.0.3.2.1.0.5");
    EXPECT_EQ(TextOf("m_PowerText"), "64");
    EXPECT_EQ(TextOf("m_TemperatureText"), "-4℃");
    EXPECT_EQ(TextOf("m_FlightTimeText"), "0.0h");
    EXPECT_TRUE(drone.Until([&] { return TextOf("m_StorageText") == "3.0G/16.0G"; }));
    EXPECT_EQ(Warnings(), QStringList());
    m_Application.SavePicture("Status-healthy");

    Click("m_ReturnButton");
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::StatusForm));
}

TEST_F(StatusFormTest, PointsAtWhatIsWrong) {
    using State = SimulatedDroneState;
    TestDrone drone(m_Application, {.battery = 100, .sensorsHealthy = State::AllSensors & ~State::Barometer});
    OpenForLinkedDrone();
    EXPECT_EQ(Warnings(), QStringList("Barometer"));
    for (const char* choice : {"m_AvoidanceBackground", "m_LaserBackground"}) {  // the user has switched these off
        EXPECT_EQ(Find(choice)->property("off"), true) << choice;
    }
    drone.State().sensorsPresent &= ~State::OpticalFlow;
    EXPECT_TRUE(drone.Until([&] { return Warnings().contains("Flow"); }));

    const QColor green = PowerColor();
    for (const auto& [battery, isGreen, warns] : {std::tuple(50, true, false), {49, false, false}, {29, false, true}}) {
        drone.State().battery = battery;
        EXPECT_TRUE(drone.Until([&] { return TextOf("m_PowerText") == QString::number(battery); }));
        EXPECT_EQ(PowerColor() == green, isGreen) << battery;
        EXPECT_EQ(Warnings().contains("Power"), warns) << battery;
    }
    m_Application.SavePicture("Status-faulty");

    drone.EndLink();
    ASSERT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    drone.State().battery = 40;
    drone.Link();
    EXPECT_TRUE(drone.Until([&] { return TextOf("m_PowerText") == "40"; })) << "after a broken link";
}

TEST_F(StatusFormTest, ShowsZerosWithoutADrone) {
    OpenForLinkedDrone();
    EXPECT_EQ(TextOf("m_DeviceNameText"), Text("30301"));
    EXPECT_EQ(TextOf("m_VersionText"), "0.0.0.0.0.0.0.0");
    EXPECT_EQ(TextOf("m_PowerText"), "0");
    EXPECT_EQ(TextOf("m_StorageText"), "0.0G/0.0G");
    EXPECT_EQ(Warnings(), QStringList({"Power", "IMU", "Flow", "TOF", "Barometer"}));
}

TEST_F(StatusFormTest, HasRowsThatOnlySomeNeed) {
    OpenForLinkedDrone();
    EXPECT_TRUE(Shows("m_LaserBackground"));
    EXPECT_FALSE(Shows("m_BottomCameraBackground") || Shows("m_MagnetometerBackground"));
    GameEntry::DroneMgr().SetDeveloperMode(true);
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Formation);
    m_Application.Frame();
    EXPECT_TRUE(Shows("m_BottomCameraBackground"));
    EXPECT_FALSE(Shows("m_LaserBackground"));
}
