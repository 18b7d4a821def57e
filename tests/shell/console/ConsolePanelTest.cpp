#include "shell/console/ConsolePanel.h"

#include "base/ScreenTest.h"
#include "base/StandInForm.h"
#include "cloud/ExternalDataComponent.h"
#include "Files.h"

// The panel alone on a screen.
struct ConsoleScreen : UGuiForm {
    void OnInit(std::any userData) override {
        UGuiForm::OnInit(userData);
        panel = std::make_unique<ConsolePanel>(*this, *Root());
    }
    void OnOpen(std::any userData) override {
        UGuiForm::OnOpen(userData);
        panel->InitConsolePanel();
    }
    void OnClose(bool isShutdown, std::any userData) override {
        UGuiForm::OnClose(isShutdown, userData);
        panel->ShutdownConsolePanel();
    }
    std::unique_ptr<ConsolePanel> panel;
};

class ConsolePanelTest : public ScreenTest {
protected:
    ConsolePanelTest() {
        StandInForm::Install("ConsolePanel", UIFormId::SettingsForm, {});
        GameEntry::FormHelper().Register<ConsoleScreen>("ConsolePanel");
        Open(UIFormId::SettingsForm);
    }
    void Close() {
        UIExtension::GetUIForm(UIFormId::SettingsForm)->Close();
        m_Application.Frame();
    }
    void Enter(const QString& command) { Type("m_ConsoleInputField", command + '\r'); }
    QString Command() const { return Typed("m_ConsoleInputField"); }
    QString TipAfter(const char* button) {
        Click(button);
        m_Application.Frame();
        return Tip();
    }

    QString HistoryFile() const { return GameEntry::ExternalData().UserFolder() + "/ConsoleCmd.txt"; }
    QStringList SavedHistory() const {
        QFile file(HistoryFile());
        return file.open(QFile::ReadOnly) ? QString(file.readAll()).split('\n') : QStringList();
    }
};

static QStringList Numbered(int first, int last) {
    QStringList lines;
    for (int i = first; i <= last; ++i) lines += "command " + QString::number(i);
    return lines;
}

TEST_F(ConsolePanelTest, RemembersTheLatestTwentyCommands) {
    Close();
    WriteFile(HistoryFile(), Numbered(1, 25).join('\n').toUtf8());
    Open(UIFormId::SettingsForm);
    EXPECT_EQ(Command(), "command 25");
    for (int i = 0; i < 30; ++i) Click("m_MoveUpButton");
    EXPECT_EQ(Command(), "command 6");
    for (int i = 0; i < 19; ++i) Click("m_MoveDownButton");
    EXPECT_EQ(Command(), "command 25");
    Click("m_MoveDownButton");
    EXPECT_EQ(Command(), "");
    Enter("command 26");
    Close();
    EXPECT_EQ(SavedHistory(), Numbered(7, 26));
}

TEST_F(ConsolePanelTest, SendsToTheLinkedDrone) {
    EXPECT_EQ(TipAfter("m_SendButton"), "请输入控制台命令!");
    Type("m_ConsoleInputField", "top");
    EXPECT_EQ(TipAfter("m_SendButton"), Text("90020"));

    TestDrone drone(m_Application);
    Enter("top");
    m_Application.Frame();
    EXPECT_EQ(Tip(), "控制台命令已发送!");
    ASSERT_TRUE(drone.Until([&] { return drone.Heard(DroneMessage::Console).has_value(); }));
    EXPECT_EQ(drone.Heard(DroneMessage::Console)->payload, QByteArray("top").leftJustified(50, '\0'));
}

TEST_F(ConsolePanelTest, ShowsTheLogOfTheDroneAtItsEndUnlessTheUserDragsIt) {
    auto& texts = GameEntry::DroneMgr().StatusTexts();
    const auto* log = Find<ScrollView>("m_FlightLogScrollView");
    const auto write = [&](const QStringList& lines) {
        texts.FlightLogStringBuilder += lines.join('\n') + '\n';
        texts.FlightLogChanged = true;
        m_Application.Frame();
    };
    write(Numbered(1, 100));
    EXPECT_TRUE(TextOf("m_FlightLogText").contains("command 100"));
    EXPECT_EQ(log->Position(), 1);

    const QPoint middle = Centre(*log);
    Press(middle);
    MoveTo(middle + QPoint(0, 100));
    MoveTo(middle + QPoint(0, 200));
    write(Numbered(101, 200));
    EXPECT_LT(log->Position(), 0.6);
    Release(middle + QPoint(0, 200));
    m_Application.Frames(3);
    write({"the end"});
    EXPECT_EQ(log->Position(), 1);

    Click("m_ClearFlightLogButton");
    EXPECT_EQ(TextOf("m_FlightLogText"), "");
    EXPECT_TRUE(texts.FlightLogStringBuilder.isEmpty());
}

TEST_F(ConsolePanelTest, SendsOnlyBytesToTheBaseStation) {
    Click("m_CommandToggle");
    m_Application.Frame();
    EXPECT_EQ(TextOf("m_StationInfoText"), "基站未连接");
    const LogCapture log;
    for (const char* wrong : {"AA  01", "AA 100", "top"}) {
        Enter(wrong);
        EXPECT_EQ(TipAfter("m_SendButton"), "") << wrong;
    }
    EXPECT_TRUE(log.Contains(LogLevel::Error, "'100'"));
    Enter("AA 01 ff");
    EXPECT_EQ(TipAfter("m_SendButton"), "基站未连接");

    Close();
    Open(UIFormId::SettingsForm);
    EXPECT_TRUE(Shows("m_StationInfoGroup"));
    EXPECT_FALSE(Shows("m_FilghtLogGroup"));
}
