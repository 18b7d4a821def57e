#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "piloting/status/StatusForm.h"
#include "shell/TestDrone.h"

class StatusFormTest : public testing::Test {
protected:
    ~StatusFormTest() override { Device::SetCurrent(nullptr); }

    void Open() {
        const auto plane = GameEntry::DroneMgr().LinkedPlane();
        m_Form = m_Application.Open<StatusForm>(UIFormId::StatusForm, plane ? plane->NetDevice() : nullptr);
        m_Application.Frame();
    }
    QString ShownText(const char* label) const { return m_Form->Root()->Find<Label>(label)->Text(); }
    QColor PowerColor() const { return m_Form->Root()->Find<Picture>("m_PowerImage")->Color(); }

    // The rows in red, without "m_" and "Background".
    QStringList Warnings() const {
        QStringList rows;
        for (const Widget* widget : m_Form->Root()->Descendants<Widget>()) {
            const QVariant normal = widget->property("normal");
            if (widget->Active() && normal.isValid() && !normal.toBool())
                rows += widget->objectName().mid(2).chopped(10);
        }
        return rows;
    }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    StatusForm* m_Form = nullptr;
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
    Open();
    EXPECT_EQ(ShownText("m_DeviceNameText"), "1952K270Ada");
    EXPECT_EQ(ShownText("m_VersionText"), "1.2.0.3.2.1.0.5");
    EXPECT_EQ(ShownText("m_PowerText"), "64");
    EXPECT_EQ(ShownText("m_TemperatureText"), "-4℃");
    EXPECT_EQ(ShownText("m_FlightTimeText"), "0.0h");
    EXPECT_TRUE(drone.Until([&] { return ShownText("m_StorageText") == "3.0G/16.0G"; }));
    EXPECT_EQ(Warnings(), QStringList());
    m_Application.SavePicture("Status-healthy");

    m_Application.Click(*m_Form->Root()->Find<Button>("m_ReturnButton"));
    EXPECT_FALSE(m_Form->IsOpen());
}

TEST_F(StatusFormTest, PointsAtWhatIsWrong) {
    using State = SimulatedDroneState;
    TestDrone drone(m_Application, {.battery = 100, .sensorsHealthy = State::AllSensors & ~State::Barometer});
    Open();
    EXPECT_EQ(Warnings(), QStringList({"Barometer", "Avoidance", "Laser"}));
    drone.State().sensorsPresent &= ~State::OpticalFlow;
    EXPECT_TRUE(drone.Until([&] { return Warnings().contains("Flow"); }));

    const QColor green = PowerColor();
    for (const auto& [battery, isGreen, warns] : {std::tuple(50, true, false), {49, false, false}, {29, false, true}}) {
        drone.State().battery = battery;
        EXPECT_TRUE(drone.Until([&] { return ShownText("m_PowerText") == QString::number(battery); }));
        EXPECT_EQ(PowerColor() == green, isGreen) << battery;
        EXPECT_EQ(Warnings().contains("Power"), warns) << battery;
    }
    m_Application.SavePicture("Status-faulty");
}

TEST_F(StatusFormTest, ShowsZerosWithoutADrone) {
    Open();
    EXPECT_EQ(ShownText("m_DeviceNameText"), GameEntry::Localization().GetString("30301"));
    EXPECT_EQ(ShownText("m_VersionText"), "0.0.0.0.0.0.0.0");
    EXPECT_EQ(ShownText("m_PowerText"), "0");
    EXPECT_EQ(ShownText("m_StorageText"), "0.0G/0.0G");
    EXPECT_EQ(Warnings(), QStringList({"Power", "IMU", "Flow", "TOF", "Barometer", "Avoidance", "Laser"}));
}

TEST_F(StatusFormTest, HasRowsThatOnlySomeNeed) {
    Open();
    const auto shows = [this](const char* row) { return m_Form->Root()->Find<Widget>(row)->Active(); };
    EXPECT_TRUE(shows("m_LaserBackground"));
    EXPECT_FALSE(shows("m_BottomCameraBackground") || shows("m_MagnetometerBackground"));
    GameEntry::DroneMgr().SetDeveloperMode(true);
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Formation);
    m_Application.Frame();
    EXPECT_TRUE(shows("m_BottomCameraBackground"));
    EXPECT_FALSE(shows("m_LaserBackground"));
}
