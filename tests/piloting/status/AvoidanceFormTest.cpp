#include "piloting/status/AvoidanceForm.h"

#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "shell/TestDrone.h"

class AvoidanceFormTest : public testing::Test {
protected:
    ~AvoidanceFormTest() override { Device::SetCurrent(nullptr); }
    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
};

TEST_F(AvoidanceFormTest, KeepsTheDistancesOnlyWhenTheyAreSaved) {
    Settings& settings = GameEntry::Setting();
    settings.SetInt("BackAvoidance", 40);
    const auto* form = m_Application.Open<AvoidanceForm>(UIFormId::AvoidanceForm);
    const auto field = [form](const char* name) { return form->Root()->Find<InputField>(name); };
    const auto enter = [&](const char* name, const QString& text) {
        field(name)->SetText({});
        m_Application.Click(*field(name));
        for (const QChar letter : text) QTest::keyClick(&m_Application.window, letter.toLatin1());
        QTest::keyClick(&m_Application.window, Qt::Key_Return);
        m_Application.Frame();
        return field(name)->Text();
    };
    EXPECT_EQ(field("m_BackInputField")->Text(), "40");
    EXPECT_EQ(enter("m_ForwardInputField", "150"), "100");
    EXPECT_EQ(enter("m_BackInputField", "abc"), "0");
    m_Application.Frames(0.5);
    m_Application.SavePicture("Avoidance");
    EXPECT_EQ(settings.GetInt("BackAvoidance"), 40);
    m_Application.Click(*form->Root()->Find<Button>("m_CalibrateButton"));
    EXPECT_EQ(settings.GetInt("BackAvoidance", 40), 0);
    EXPECT_EQ(settings.GetInt("ForwardAvoidance"), 100);
}

TEST_F(AvoidanceFormTest, LetsTheDroneAvoidObstaclesWhileItIsOpen) {
    constexpr auto Avoid = DroneCommand(0xD028), DontAvoid = DroneCommand(0xD029);
    TestDrone drone(m_Application);
    auto* form = m_Application.Open<AvoidanceForm>(UIFormId::AvoidanceForm);
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(Avoid).has_value(); }));
    EXPECT_FALSE(drone.Heard(DontAvoid));
    form->Close();
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DontAvoid).has_value(); }));
}
