#include "ar/balloon/older/ARBallonGame.h"
#include "ar/balloon/older/ARBallonGameForm.h"
#include "ar/marker/MarkerSettings.h"
#include "base/ScreenTest.h"
#include "base/TestAssets.h"
#include "engine/scene/Look.h"
#include "engine/scene/SceneManager.h"

// A scene that has the older balloon game, seen from three metres.
class ARBallonGameTest : protected WithAssets, public ScreenTest {
protected:
    using GameState = ARBallonGame::GameState;

    ARBallonGameTest() {
        m_Assets.Write("Assets/Older/Ballon.json", R"({
            "Collider": { "box": [0.72, 0.95, 0.72], "trigger": true }, "Ballon": { "burst": "Assets/Older/Burst.json" },
            "children": [{ "name": "Body", "Look": { "file": "Balloon", "colors": { "_BaseColor": "#ffffff" } } }]
        })");
        m_Assets.Write("Assets/Older/Burst.json", R"({ "name": "Burst", "Look": "Burst" })");
        m_Assets.Write("Assets/Older/Bullet.json",
                       R"({ "Collider": { "sphere": 0.1 }, "ARBullet": {}, "Look": "Shot" })");
        m_Assets.Write("Assets/GameMain/Scenes/Older.json", R"({ "children": [
            { "name": "ARCamera", "tag": "MainCamera", "position": [0, 0, 7.5], "rotation": [0, 180, 0], "Camera": {} },
            { "name": "Sign", "InitGameNoShow": {}, "Look": "DroneNumber" },
            { "name": "Decoration", "BalloonScore": {},
              "Look": { "file": "Balloon", "colors": { "_BaseColor": "#ffffff" } } },
            { "name": "Game", "ARBallonGame": { "ballon": "Assets/Older/Ballon.json", "bullet": "Assets/Older/Bullet.json" },
              "children": [{ "name": "StartPos0", "position": [0, -2, 0] }, { "name": "StartPos1", "position": [0, -2, 0] },
                           { "name": "StartPos2", "position": [0, -2, 0] }] }
        ] })");
        GameEntry::Scene().LoadScene("Assets/GameMain/Scenes/Older.json",
                                     {[](const QString& error) { EXPECT_EQ(error, ""); }});
        m_Application.Frames(0.5);
        m_Game = GameEntry::Scene().FindInScenes<ARBallonGame>();
        m_Screen = GameEntry::UI().GetUIForm<ARBallonGameForm>()->Root();
    }
    void StartRun() {
        Click("button_start");
        m_Application.Frames(3.1);
        ASSERT_EQ(m_Game->State(), GameState::RUN);
    }
    Node& GameNode() const { return m_Game->GetNode(); }
    int Things(const char* name) const {  // made from this template
        return int(std::ranges::count_if(GameNode().Children(), [&](Node* node) { return node->Find(name); }));
    }
    ARBallonGame* m_Game = nullptr;
};

TEST_F(ARBallonGameTest, IsPlayedFromStartToEndAndAgain) {
    EXPECT_TRUE(Shows("ARBalloonTips"));
    StartRun();
    int shots = 0;
    for (int frame = 0; frame < 60 * 20 && m_Game->Points().Total() == 0; ++frame) {
        m_Application.Frame();
        if (frame % 20 == 0) m_Game->BulletInsClick(), ++shots;
    }
    EXPECT_GT(shots, 1);
    const int score = m_Game->Points().Total();
    EXPECT_TRUE(score >= 1 && score <= 8) << score;
    EXPECT_EQ(TextOf("txt_add_score"), Format("+{0}", score));
    EXPECT_EQ(Things("Burst"), 1);
    m_Application.SavePicture("ar/OlderBalloonRun");
    m_Application.Frames(2.1);
    EXPECT_EQ(Things("Burst"), 0);

    m_Game->AddScoreQueue(0, 90 - m_Game->Points().Total());
    while (m_Game->State() == GameState::RUN) m_Application.Frame(0.05);
    m_Application.Frame();
    EXPECT_TRUE(Shows("AREnd"));
    EXPECT_EQ(TextOf("txt_final_score"), "<color=#35F652>90</color>");
    EXPECT_EQ(Things("Body"), 0);
    Click("btn_retry");
    m_Application.Frame();
    EXPECT_EQ(m_Game->State(), GameState::IDLE);
    StartRun();
    EXPECT_EQ(m_Game->Points().Total(), 0);
    EXPECT_EQ(m_Game->RemainTime(), 120);
}

TEST_F(ARBallonGameTest, RemovesBallonsAtTheTopAndStandsStillWhileItIsHidden) {
    StartRun();
    m_Application.Frames(30);
    const int ballons = Things("Body");
    EXPECT_GE(ballons, 5);  // 5.5 units at 0.6 a second, one every 1.5 seconds
    EXPECT_LE(ballons, 8);
    const int remainTime = m_Game->RemainTime();
    GameNode().SetActive(false);
    m_Application.Frames(3);
    EXPECT_EQ(m_Game->State(), GameState::PAUSE);
    EXPECT_EQ(m_Game->RemainTime(), remainTime);
    GameNode().SetActive(true);
    m_Application.Frames(1.1);
    EXPECT_EQ(m_Game->State(), GameState::RUN);
    EXPECT_LT(m_Game->RemainTime(), remainTime);
}

TEST_F(ARBallonGameTest, BringsASignAndADecorationAndGoesWithItsScene) {
    const auto look = [this](const char* name) { return GameNode().Parent()->Find(name)->Get<Look>(); };
    EXPECT_EQ(look("Sign")->Value("text"), Text("22111"));
    EXPECT_GE(look("Decoration")->Value("score").toInt(), 1);
    GameEntry::Scene().UnloadAllScenes();
    m_Application.Frames(0.5);
    EXPECT_FALSE(GameEntry::UI().GetUIForm<ARBallonGameForm>());
}
