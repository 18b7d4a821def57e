#include "base/forms/Ask.h"
#include "base/ScreenTest.h"
#include "engine/frame/StateMachine.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/ProcedureLevel.h"
#include "levels/screens/LevelForm.h"
#include "programming/page/WebForm.h"
#include "WaitFor.h"

// A level with its real page. On phones nothing can lie over a page.
class PageInLevelTest : public ScreenTest {
protected:
    PageInLevelTest() {
        GameEntry::ChapterInfo().InitChapterInfo();
        GameEntry::Setting().SetInt("CurrentChapterId", 1);
        GameEntry::Setting().SetInt("CurrentLevelId", 1001);
        GameEntry::Procedure().SetData("GameMode", GameMode::LevelProgramming);
        GameEntry::Procedure().Start<ProcedureLevel>();
        EXPECT_TRUE(WaitFor([this] { return IsPageShown(); })) << "the first page starts a browser";
    }
    bool IsPageShown() {
        m_Application.Frame();
        m_Application.Frame();
        return WebForm::Opened() && !WebForm::Opened()->HideWebForm();
    }
    void ClickIn(UIFormId form, const char* button) {
        LookAt(form);
        Click(button);
    }
};

TEST_F(PageInLevelTest, MakesRoomForWhateverNeedsItsPlace) {
    ClickIn(UIFormId::LevelForm, "m_HelpButton");
    EXPECT_FALSE(IsPageShown());
    ClickIn(UIFormId::LevelTipsForm, "m_UnderstoodButton");
    EXPECT_TRUE(IsPageShown());

    ClickIn(UIFormId::LevelForm, "m_ClearButton");
    EXPECT_FALSE(IsPageShown());
    ClickIn(UIFormId::LevelTipsForm, "m_CancelButton");
    EXPECT_TRUE(IsPageShown());

    Tell("20015", "10039");
    EXPECT_FALSE(IsPageShown());
    Answer(true);
    EXPECT_TRUE(IsPageShown());

    UIExtension::OpenUIForm(UIFormId::SettlementForm,
                            static_cast<LevelForm*>(UIExtension::GetUIForm(UIFormId::LevelForm)));
    EXPECT_FALSE(IsPageShown());
    ClickIn(UIFormId::SettlementForm, "m_ReplayButton");
    EXPECT_TRUE(IsPageShown());
}

TEST_F(PageInLevelTest, ANoticeStandsBesideIt) {
    ClickIn(UIFormId::LevelForm, "m_SpeedButton");
    EXPECT_TRUE(IsPageShown());
    LookAt(UIFormId::WebForm);
    const qreal pageEnd = Find("m_Page")->mapToScene({Find("m_Page")->width(), 0}).x();
    LookAt(UIFormId::LevelTipsForm);
    EXPECT_GE(Find("m_BlackBackground")->mapToScene({0, 0}).x(), pageEnd);
}
