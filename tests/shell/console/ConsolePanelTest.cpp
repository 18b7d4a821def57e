#include "shell/console/ConsolePanel.h"

#include "cloud/ExternalDataComponent.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "shell/StandInForm.h"
#include "shell/TestDrone.h"
#include "shell/tips/TipsForm.h"

#include <QDir>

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

class ConsolePanelTest : public testing::Test {
protected:
    ConsolePanelTest() {
        StandInForm::Install("ConsolePanel", UIFormId::SettingsForm, {});
        GameEntry::FormHelper().Register<ConsoleScreen>("ConsolePanel");
        UIExtension::OpenUIForm(UIFormId::TipsForm);
        Open();
    }
    ~ConsolePanelTest() override { Device::SetCurrent(nullptr); }

    void Open() {
        m_Screen = m_Application.Open<ConsoleScreen>(UIFormId::SettingsForm);
        m_Application.window.grabWindow();  // lays out the row of the command line
    }
    void Close() {
        m_Screen->Close();
        m_Application.Frame();
    }

    template <class T>
    T* Find(const char* name) const {
        return m_Screen->Root()->Find<T>(name);
    }
    void Click(const char* name) { m_Application.Click(*Find<Widget>(name)); }
    QString Typed() const { return Find<InputField>("m_ConsoleInputField")->Text(); }
    void Type(const QString& text) {
        Find<InputField>("m_ConsoleInputField")->SetText({});
        Click("m_ConsoleInputField");
        for (const char character : text.toLatin1()) QTest::keyClick(&m_Application.window, character);
        QTest::keyClick(&m_Application.window, Qt::Key_Return);
        m_Application.Frame();
    }
    QString Tip() {
        m_Application.Frame();
        const auto* tips = static_cast<TipsForm*>(UIExtension::GetUIForm(UIFormId::TipsForm));
        return tips->NewestContent(TipsLevel::Black);
    }

    QString HistoryFile() const { return GameEntry::ExternalData().UserFolder() + "/ConsoleCmd.txt"; }
    QStringList SavedHistory() const {
        QFile file(HistoryFile());
        return file.open(QFile::ReadOnly) ? QString(file.readAll()).split('\n') : QStringList();
    }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    ConsoleScreen* m_Screen = nullptr;
};

static QStringList Numbered(int first, int last) {
    QStringList lines;
    for (int i = first; i <= last; ++i) lines += "command " + QString::number(i);
    return lines;
}

TEST_F(ConsolePanelTest, RemembersTheLatestTwentyCommands) {
    Close();
    QDir().mkpath(GameEntry::ExternalData().UserFolder());
    QFile file(HistoryFile());
    ASSERT_TRUE(file.open(QFile::WriteOnly));
    file.write(Numbered(1, 25).join('\n').toUtf8());
    file.close();
    Open();
    EXPECT_EQ(Typed(), "command 25");
    for (int i = 0; i < 30; ++i) Click("m_MoveUpButton");
    EXPECT_EQ(Typed(), "command 6");
    for (int i = 0; i < 19; ++i) Click("m_MoveDownButton");
    EXPECT_EQ(Typed(), "command 25");
    Click("m_MoveDownButton");
    EXPECT_EQ(Typed(), "");
    Type("command 26");
    Close();
    EXPECT_EQ(SavedHistory(), Numbered(7, 26));
}

TEST_F(ConsolePanelTest, SendsToTheLinkedDrone) {
    Click("m_SendButton");
    EXPECT_EQ(Tip(), "请输入控制台命令!");
    Type("top");
    Click("m_SendButton");
    EXPECT_EQ(Tip(), GameEntry::Localization().GetString("90020"));

    TestDrone drone(m_Application);
    Click("m_SendButton");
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
    EXPECT_TRUE(Find<Label>("m_FlightLogText")->Text().contains("command 100"));
    EXPECT_EQ(log->Position(), 1);

    const QPoint middle = log->mapToScene({log->width() / 2, log->height() / 2}).toPoint();
    QTest::mousePress(&m_Application.window, Qt::LeftButton, {}, middle);
    QTest::mouseMove(&m_Application.window, middle + QPoint(0, 100));
    QTest::mouseMove(&m_Application.window, middle + QPoint(0, 200));
    m_Application.Frame();
    write(Numbered(101, 200));
    EXPECT_LT(log->Position(), 0.6);
    QTest::mouseRelease(&m_Application.window, Qt::LeftButton, {}, middle + QPoint(0, 200));
    m_Application.Frames(3);
    write({"the end"});
    EXPECT_EQ(log->Position(), 1);

    Click("m_ClearFlightLogButton");
    EXPECT_EQ(Find<Label>("m_FlightLogText")->Text(), "");
    EXPECT_TRUE(texts.FlightLogStringBuilder.isEmpty());
}

TEST_F(ConsolePanelTest, SendsOnlyBytesToTheBaseStation) {
    Click("m_CommandToggle");
    m_Application.Frame();
    EXPECT_EQ(Find<Label>("m_StationInfoText")->Text(), "基站未连接");
    const LogCapture log;
    for (const char* wrong : {"AA  01", "AA 100", "top"}) {
        Type(wrong);
        Click("m_SendButton");
        EXPECT_EQ(Tip(), "") << wrong;
    }
    EXPECT_TRUE(log.Contains(LogLevel::Error, "'100'"));
    Type("AA 01 ff");
    Click("m_SendButton");
    EXPECT_EQ(Tip(), "基站未连接");

    Close();
    Open();
    EXPECT_TRUE(Find<Widget>("m_StationInfoGroup")->ActiveInHierarchy());
    EXPECT_FALSE(Find<Widget>("m_FilghtLogGroup")->ActiveInHierarchy());
}
