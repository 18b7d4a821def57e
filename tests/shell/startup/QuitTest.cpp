#include "engine/device/RecordingDevice.h"
#include "engine/ui/Button.h"
#include "shell/forms/DialogForm.h"
#include "shell/TestApplication.h"

class Quit : public testing::Test {
protected:
    ~Quit() override { Device::SetCurrent(nullptr); }
    void Answer(const QString& button) {
        m_Application.Frame();
        auto* dialog = static_cast<DialogForm*>(UIExtension::GetUIForm(UIFormId::DialogForm));
        ASSERT_TRUE(dialog);
        m_Application.Click(*dialog->Root()->Find<Button>(button));
        EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::DialogForm));
    }

    RecordingDevice& m_Device = RecordingDevice::Install();
    TestApplication m_Application;
};

TEST_F(Quit, AsksFirstWhereAScreenWantsThat) {
    GameEntry::ConfirmQuitDialog();
    EXPECT_FALSE(m_Application.window.close());
    EXPECT_FALSE(m_Application.window.close()) << "an impatient user is still asked only once";
    Answer("m_CancelButtons0");
    EXPECT_FALSE(m_Application.window.close());
    EXPECT_EQ(m_Device.calls, QStringList());
    Answer("m_ConfirmButtons1");
    EXPECT_EQ(m_Device.calls, QStringList{"Quit"});
    EXPECT_TRUE(m_Application.window.close());
}

TEST_F(Quit, IsTheBackKeyOfAndroidAlone) {
    for (const DeviceKind kind : {DeviceKind::Linux, DeviceKind::Android}) {
        m_Device.info.kind = kind;
        QTest::keyClick(&m_Application.window, Qt::Key_Back);
        m_Application.Frames(0.1);
        EXPECT_EQ(m_Device.calls.size(), kind == DeviceKind::Android ? 1 : 0);
    }
}
