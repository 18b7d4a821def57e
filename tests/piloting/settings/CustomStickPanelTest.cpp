#include "cloud/ExternalDataComponent.h"
#include "FullDisk.h"
#include "piloting/settings/SettingsTest.h"

class CustomStickPanelTest : public SettingsTest {
protected:
    CustomStickPanelTest() {
        Open("m_ControlButton");
        Click("m_CustomButton");
        m_Application.window.grabWindow();
    }
    void Press(const char* button) { m_Application.Click(*Panel().Find<Button>(button)); }
    Widget& Panel() const { return *Find<Widget>("m_CustomStickPanel"); }
    QPointF LeftStick() const { return Find<Widget>("m_LeftStickRect")->AnchoredPosition(); }

    // By a finger, in canvas units to the right and up.
    void DragLeftStick(QPoint way) {
        const QPoint start = Find<Widget>("m_LeftStickRect")->mapToScene({150, 150}).toPoint();
        const QPoint end = start + QPoint(way.x(), -way.y());
        QTest::mousePress(&m_Application.window, Qt::LeftButton, {}, start);
        m_Application.Frame();
        QTest::mouseMove(&m_Application.window, (start + end) / 2);
        QTest::mouseMove(&m_Application.window, end);
        m_Application.Frame();
        QTest::mouseRelease(&m_Application.window, Qt::LeftButton, {}, end);
        m_Application.Frame();
    }
    static QPointF StoredLeftStick() {
        const CustomSettings& places = GameEntry::ExternalData().CustomSettings();
        return QPointF(places.LeftStickAnchoredPositionX, places.LeftStickAnchoredPositionY);
    }
    static inline const QPointF Factory{260, 260};
};

TEST_F(CustomStickPanelTest, SavesWhereTheControlsWereDragged) {
    DragLeftStick({140, 60});
    m_Application.SavePicture("Settings-CustomStickPanel");
    EXPECT_EQ(StoredLeftStick(), Factory);
    Press("m_SaveButton");
    EXPECT_FALSE(Panel().Active());
    EXPECT_EQ(StoredLeftStick(), QPointF(400, 320));
    GameEntry::ExternalData().LoadCustomSettings();
    EXPECT_EQ(StoredLeftStick(), QPointF(400, 320)) << "after the next start";

    Click("m_CustomButton");
    EXPECT_EQ(LeftStick(), QPointF(400, 320));
    Press("m_ResetButton");
    Answer(false);
    EXPECT_EQ(LeftStick(), QPointF(400, 320));
    Press("m_ResetButton");
    Answer(true);
    EXPECT_EQ(LeftStick(), Factory);
    EXPECT_EQ(StoredLeftStick(), QPointF(400, 320)) << "until it is saved";
    Press("m_SaveButton");
    EXPECT_EQ(StoredLeftStick(), Factory);
}

TEST_F(CustomStickPanelTest, AsksBeforeItDropsChanges) {
    DragLeftStick({100, 0});
    Press("m_CancelButton");
    Answer(false);
    EXPECT_FALSE(Panel().Active());
    EXPECT_EQ(StoredLeftStick(), Factory);

    Click("m_CustomButton");
    EXPECT_EQ(LeftStick(), Factory);
    DragLeftStick({100, 0});
    Press("m_CancelButton");
    Answer(true);
    EXPECT_FALSE(Panel().Active());
    EXPECT_EQ(StoredLeftStick(), QPointF(360, 260));
}

TEST_F(CustomStickPanelTest, StaysWhenItCannotSave) {
    DragLeftStick({100, 0});
    const FullDisk disk;
    Press("m_SaveButton");
    m_Application.Frame();
    EXPECT_TRUE(Panel().Active());
    EXPECT_EQ(Tip(), Text("10039"));
}
