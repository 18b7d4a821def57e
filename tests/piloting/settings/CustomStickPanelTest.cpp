#include "cloud/ExternalDataComponent.h"
#include "FullDisk.h"
#include "piloting/settings/SettingsTest.h"

class CustomStickPanelTest : public SettingsTest {
protected:
    CustomStickPanelTest() {
        OpenTab("m_ControlButton");
        Click("m_CustomButton");
    }
    QPointF LeftStick() const { return Find("m_LeftStickRect")->AnchoredPosition(); }

    // In canvas units to the right and up.
    void DragLeftStick(QPoint way) {
        const QPoint start = Centre(*Find("m_LeftStickRect"));
        Drag(start, start + QPoint(way.x(), -way.y()));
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
    Click("m_SaveButton");
    EXPECT_FALSE(Shows("m_CustomStickPanel"));
    EXPECT_EQ(StoredLeftStick(), QPointF(400, 320));
    GameEntry::ExternalData().LoadCustomSettings();
    EXPECT_EQ(StoredLeftStick(), QPointF(400, 320)) << "after the next start";

    Click("m_CustomButton");
    EXPECT_EQ(LeftStick(), QPointF(400, 320));
    Click("m_ResetButton");
    Answer(false);
    EXPECT_EQ(LeftStick(), QPointF(400, 320));
    Click("m_ResetButton");
    Answer(true);
    EXPECT_EQ(LeftStick(), Factory);
    EXPECT_EQ(StoredLeftStick(), QPointF(400, 320)) << "until it is saved";
    Click("m_SaveButton");
    EXPECT_EQ(StoredLeftStick(), Factory);
}

TEST_F(CustomStickPanelTest, AsksBeforeItDropsChanges) {
    DragLeftStick({100, 0});
    Click("m_CustomStickPanel/m_CancelButton");
    Answer(false);
    EXPECT_FALSE(Shows("m_CustomStickPanel"));
    EXPECT_EQ(StoredLeftStick(), Factory);

    Click("m_CustomButton");
    EXPECT_EQ(LeftStick(), Factory);
    DragLeftStick({100, 0});
    Click("m_CustomStickPanel/m_CancelButton");
    Answer(true);
    EXPECT_FALSE(Shows("m_CustomStickPanel"));
    EXPECT_EQ(StoredLeftStick(), QPointF(360, 260));
}

TEST_F(CustomStickPanelTest, StaysWhenItCannotSave) {
    DragLeftStick({100, 0});
    const FullDisk disk;
    Click("m_SaveButton");
    m_Application.Frame();
    EXPECT_TRUE(Shows("m_CustomStickPanel"));
    EXPECT_EQ(Tip(), Text("10039"));
}
