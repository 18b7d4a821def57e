#include "base/ScreenTest.h"

class Quit : public ScreenTest {};

TEST_F(Quit, AsksFirstWhereAScreenWantsThat) {
    m_Application.entry->ConfirmQuitDialog();
    EXPECT_FALSE(m_Application.window.close());
    EXPECT_FALSE(m_Application.window.close()) << "an impatient user is still asked only once";
    Answer(false);
    EXPECT_FALSE(IsAsked());
    EXPECT_FALSE(m_Application.window.close());
    EXPECT_EQ(m_Device.calls, QStringList());
    Answer(true);
    EXPECT_FALSE(IsAsked());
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
