#include "base/entity/EntityManager.h"
#include "base/loading/LoadingForm.h"
#include "base/TestAssets.h"
#include "engine/scene/SceneManager.h"
#include "levels/screens/LevelScreenTest.h"
#include "levels/world/BlockManager.h"

namespace {

// A chapter of two levels with small maps, the second of which may be damaged.
class LevelProgrammingTest : protected WithAssets, public LevelScreenTest {
protected:
    static constexpr const char* Map = R"({"BlockManager": {}, "children": [
        {"template": "Assets/GameMain/Level/Tiles/Land.json"},
        {"template": "Assets/GameMain/Level/Tiles/Apron.json"},
        {"template": "Assets/GameMain/Level/Tiles/Born.json", "position": [%1, 0, 0]}]})";

    LevelProgrammingTest() {
        WriteMap("First", QString(Map).arg(0));
        WriteMap("Second", QString(Map).arg(0.5));
        WriteLevels("Second");
    }
    void WriteMap(const QString& name, const QString& map) {
        m_Assets.Write(AssetUtility::GetLevelMapTemplateAsset(name), map.toUtf8());
    }
    void WriteLevels(const QString& secondMap) {
        const ChapterInfos chapters{
            {{.ChapterID = 1,
              .LevelInfoList = {
                  {.LevelID = 1001, .LevelAssetName = "First", .ActiveBlocksId = "TakeOff,Land", .MinBlocks = 3},
                  {.LevelID = 1002, .LevelAssetName = secondMap, .MinBlocks = 3}}}}};
        m_Assets.Write("Assets/GameMain/Level/ChapterInfo.json", ToJsonText(chapters).toUtf8());
        LogIn(QString::number(++m_Users));
    }
    void GoOn() {  // with the second
        GameEntry::Setting().SetInt("CurrentLevelId", 1002);
        Fire<ResetLevelGameEventArgs>(true);
    }
    static const Node* Drone() {
        const auto drones = GameEntry::Entity().GetEntities("Drone");
        return drones.empty() ? nullptr : &drones[0]->GetNode();
    }
    static int Stars() { return GameEntry::Setting().GetInt("Settlement", -1); }
    static std::vector<BlockManager*> Maps() {
        return GameEntry::Scene().GetWorld().Root().GetAllInChildren<BlockManager>();
    }

    int m_Users = 100;
};

TEST_F(LevelProgrammingTest, GivesAStarForTheLandingBesideThoseOfTheScreen) {
    const struct {
        int blocks;
        bool lands;
        int stars;
    } cases[] = {{3, true, 3}, {5, true, 2}, {3, false, 0}};
    Enter(1001);
    for (const auto& [blocks, lands, stars] : cases) {
        SCOPED_TRACE(stars);
        ReportBlocks(blocks);
        lands ? Fire<InteractiveCompleteEventArgs>(true, true)
              : Fire<AllCommandClearEventArgs>(ProgramDroneStatus::Standby);
        EXPECT_TRUE(Until([] { return IsOpen(UIFormId::SettlementForm); }));
        EXPECT_EQ(Stars(), stars);
        UIExtension::GetUIForm(UIFormId::SettlementForm)->Close();
        Fire<ResetLevelGameEventArgs>(false);
    }
}

TEST_F(LevelProgrammingTest, KeepsTheDroneWhenTheNextLevelReplacesTheMap) {
    Enter(1001);
    ASSERT_TRUE(Until([] { return Drone() != nullptr; }));
    const Node* drone = Drone();
    EXPECT_EQ(drone->Position(), QVector3D());
    EXPECT_NEAR(drone->LocalScale().x(), 1.8f, 0.001f);
    GoOn();
    m_Application.Frame();
    EXPECT_EQ(Drone(), drone);
    EXPECT_EQ(drone->Position(), QVector3D(0.5f, 0, 0));
    EXPECT_EQ(Maps().size(), 1u);
}

TEST_F(LevelProgrammingTest, CanBeLeftInTheMiddleOfARun) {
    for (int visit = 0; visit < 2; ++visit) {
        Enter(1001);
        ASSERT_TRUE(Until([] { return Drone() != nullptr; }));
        EXPECT_EQ(Drone()->Position(), QVector3D());
        Fire<RunningLevelButtonClickEventArgs>(true, false);
        Report(MoveCommandsFunctionName::Launch);
        ASSERT_TRUE(Until([] { return Drone()->Position().y() > 0.01f; }, 0.01));
        ProcedureLevel::ReturnToMap();
        m_Application.Frame();
        EXPECT_TRUE(Maps().empty());
        EXPECT_EQ(Drone(), nullptr);
        EXPECT_FALSE(IsOpen(UIFormId::LevelForm));
        m_Page.abort();
        m_Application.Frames(1);
    }
}

TEST_F(LevelProgrammingTest, CanBeLeftAsTheRunEnds) {
    Enter(1001);
    ASSERT_TRUE(Until([] { return Drone() != nullptr; }));
    Fire<InteractiveCompleteEventArgs>(true, true);
    EXPECT_FALSE(IsOpen(UIFormId::SettlementForm)) << "it opens with the next frame";
    ProcedureLevel::ReturnToMap();
    m_Application.Frame();
    m_Application.Frame();
    EXPECT_FALSE(IsOpen(UIFormId::SettlementForm));
    EXPECT_FALSE(IsOpen(UIFormId::LevelForm));
}

TEST_F(LevelProgrammingTest, GivesThePageTheBlocksAndTheProgramOfTheLevel) {
    std::vector<LevelHtmlInfos> received;
    QObject::connect(&m_Page, &QWebSocket::textMessageReceived, [&](const QString& text) {
        const auto message = FromJson<LevelHtmlInfos>(*ParseJson(text.toUtf8()));
        if (message.FuncType == int(FunctionReturnType::LoadProgram)) received.push_back(message);
    });
    GameEntry::ChapterInfo().UpdateChapterInfos(1, 1001, 1, R"({\'a\':1})");
    Enter(1001);
    Report(MoveCommandsFunctionName::Connected);
    ASSERT_TRUE(Until([&] { return received.size() == 1; }));
    EXPECT_EQ(received[0].BlockJsonData, "{a:1}");
    EXPECT_EQ(received[0].ActiveBlocksId, "TakeOff,Land");
    EXPECT_EQ(received[0].Language, "en");

    GoOn();
    ASSERT_TRUE(Until([&] { return received.size() == 2; }));
    EXPECT_TRUE(received[1].BlockJsonData.isNull());
    EXPECT_TRUE(received[1].ActiveBlocksId.isNull());
}

// Whoever chose a level that can't be played is told, and chooses again.
TEST_F(LevelProgrammingTest, GoesBackToTheLevelsWithoutAMap) {
    const struct {
        const char* fault;
        QString name, map;
    } cases[] = {
        {"missing", "Lost", {}},
        {"damaged", "Damaged", R"({"BlockManager": {}, "children": [{"templ)"},
        {"of something else", "Else", R"({"Look": "Sky"})"},
        {"without a start", "Endless", R"({"BlockManager": {}})"},
        {"elsewhere", "../LevelMaps/First", {}},
        {"without a name", "", {}},
    };
    for (const auto& [fault, name, map] : cases) {
        for (const bool isNext : {false, true}) {
            SCOPED_TRACE(Format("{0}, next: {1}", fault, isNext).toStdString());
            if (!map.isEmpty()) WriteMap(name, map);
            WriteLevels(name);
            GameEntry::Procedure().RemoveData("NextSceneId");
            GameEntry::Setting().SetBool("DirectlyOpenSelectForm", false);
            if (isNext) {
                Enter(1001);
                GoOn();
            } else {
                UIExtension::OpenUIForm(UIFormId::LoadingForm);
                GameEntry::Setting().SetInt("CurrentChapterId", 1);
                GameEntry::Setting().SetInt("CurrentLevelId", 1002);
                GameEntry::Procedure().SetData("GameMode", GameMode::LevelProgramming);
                GameEntry::Procedure().Start<ProcedureLevel>();
            }
            EXPECT_TRUE(Until([] { return IsAsked() && !IsOpen(UIFormId::LoadingForm); }));
            EXPECT_TRUE(Maps().empty());
            Answer(true);
            EXPECT_TRUE(IsLeaving());
            EXPECT_TRUE(GameEntry::Setting().GetBool("DirectlyOpenSelectForm"));
            GameEntry::UI().CloseAllLoadedUIForms();
        }
    }
}

}  // namespace
