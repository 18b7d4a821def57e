/*
 * Tests the screen that sends a router's name and password to a station. The constructor points
 * the deployment file at this program's loopback address before it opens the form, and the
 * destructor restores the environment for the tests that follow.
 */
#include "base/Deployment.h"
#include "Files.h"
#include "station/screens/StationScreenTest.h"

class StationWiFiFormTest : public StationScreenTest {
protected:
    // Stations have a fixed port for routers, so each test program needs an address of its own.
    StationWiFiFormTest() {
        const QString path = m_Application.folder.filePath("deployment.json");
        WriteFile(path, QString(R"({"stationAddress": "%1"})").arg(LoopbackAddress(100).toString()).toUtf8());
        qputenv("WHIRLIGIG_DEPLOYMENT", path.toUtf8());
        Open(UIFormId::StationWiFiForm);
    }
    ~StationWiFiFormTest() override { qputenv("WHIRLIGIG_DEPLOYMENT", m_Usual); }

    void Send(const QString& name, const QString& password) {
        Type("m_RouterNameInputField", name);
        Type("m_RouterPasswordInputField", password);
        Click("m_ModifyButton");
    }

private:
    // Members are initialised before the constructor's body runs, so this holds the path from
    // before the change.
    const QByteArray m_Usual = qgetenv("WHIRLIGIG_DEPLOYMENT");
};

TEST_F(StationWiFiFormTest, TellsTheStationItsRouter) {
    ASSERT_TRUE(m_Station.TurnOn());
    EXPECT_EQ(TextOf("m_WiFi02Text"), "Wi-Fi name: Tavi-Battle, password: KT402517");
    m_Application.SavePicture("station/StationWiFiForm");
    Send("Lab", "");
    EXPECT_TRUE(Says(Text("90027")));
    Send("Gym \"2\" ", "climb,ing");
    EXPECT_TRUE(Says(Text("90029")));
    // The blank at the end of the name is dropped, while quotes and the comma in the password go
    // out as they are, without escapes.
    EXPECT_TRUE(Until([&] { return m_Station.State().router == R"("ssid:Gym "2",passwd:climb,ing")"; }));
}

TEST_F(StationWiFiFormTest, TellsWhenNoStationIsThere) {
    Send("Lab", "blackboard");
    EXPECT_TRUE(Says(Text("90028")));
    Click("m_ResetStationButton");
    EXPECT_TRUE(Shows("m_ResetStationDialog"));
    m_Application.SavePicture("station/StationWiFiForm-reset");
    Click("m_CloseResetStationDialogButton");
    EXPECT_FALSE(Shows("m_ResetStationDialog"));
}
