#pragma once
#include "base/ScreenTest.h"
#include "base/StandInForm.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/DataTable.h"
#include "engine/frame/EventPool.h"
#include "engine/frame/StateMachine.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/game/LevelProgramming.h"
#include "levels/ProcedureLevel.h"
#include "levels/screens/LevelForm.h"
#include "programming/page/WebViewHelper.h"

#include <QWebSocket>

// A level with its screen; a socket of the test's own is the editor page.
class LevelScreenTest : public ScreenTest {
protected:
    LevelScreenTest() {
        ReplacePage();
        LogIn("7");
    }

    static void LogIn(const QString& userId) {
        StoredLogin::SaveUser(GameEntry::Setting(), userId);
        GameEntry::ExternalData().LoadUserDetailInfo();
        GameEntry::ChapterInfo().InitChapterInfo();
    }

    void Enter(int levelId) {
        OpenLevel(levelId);
        Report(MoveCommandsFunctionName::ScratchLoadComplete);
    }
    void OpenLevel(int levelId) {  // its page has not loaded yet
        GameEntry::Setting().SetInt("CurrentChapterId", levelId / 1000);
        GameEntry::Setting().SetInt("CurrentLevelId", levelId);
        GameEntry::Procedure().SetData("GameMode", GameMode::LevelProgramming);
        GameEntry::Procedure().Start<ProcedureLevel>();
        m_Page.abort();
        ASSERT_TRUE(Until([] { return !GameEntry::WebView().IsConnected(); }));
        m_Page.open(GameEntry::WebView().Address());
        ASSERT_TRUE(Until(
            [this] { return m_Page.isValid() && GameEntry::WebView().IsConnected() && IsOpen(UIFormId::LevelForm); }));
        LookAt(UIFormId::LevelForm);
    }

    void Report(MoveCommandsFunctionName report, LevelFunctionData data = {}) {
        data.ClassType = LevelProgrammingClassName::MoveCommands;
        data.FuncType = report;
        m_Page.sendTextMessage(ToJsonText(data));
    }
    void ReportBlocks(int number) {
        Report(MoveCommandsFunctionName::BlocksNumber, {.BlocksNumber = number});
        const QString text = Text("20013", number, CurrentLevel().MinBlocks);
        ASSERT_TRUE(Until([&] { return TextOf("m_BlocksNumberText") == text; }));
    }
    template <class Args, class... Values>
    void Fire(Values... values) {
        GameEntry::Event().Fire(this, std::make_unique<Args>(values...));
        m_Application.Frame();
    }

    static bool IsOpen(UIFormId form) { return UIExtension::HasUIForm(form); }
    static const LevelInfo& CurrentLevel() {
        const Settings& settings = GameEntry::Setting();
        return *GameEntry::ChapterInfo().GetLevelStar(settings.GetInt("CurrentChapterId"),
                                                      settings.GetInt("CurrentLevelId"));
    }
    static bool IsLeaving() {
        GameEntry::Base().Step();
        return GameEntry::Procedure().GetData<int>("NextSceneId", -1) == int(SceneId::Selection);
    }

    QWebSocket m_Page;

private:
    static void ReplacePage() {
        GameEntry::FormHelper().Register<StandInForm>("Label");
        const QString asset = AssetUtility::GetDataTableAsset("UIForm");
        QString table = AssetFiles::Read(asset).value(), error;
        table.replace("\tWebForm\t", "\tLabel\t");
        EXPECT_TRUE(GameEntry::DataTable().Load("GameMain.DRUIForm", {}, table, error)) << error.toStdString();
    }
};
