#include "base/entity/Drone.h"
#include "base/entity/EntityManager.h"
#include "base/scene/CameraManager.h"
#include "base/ScreenTest.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Slider.h"
#include "formation/preview/SimulationForm.h"
#include "formation/TestShow.h"
#include "legacy_generator/OneFolder.h"

// Drones that stand half a metre apart rise to a metre, stay there, and land.
class SimulationFormTest : public ScreenTest {
protected:
    void OpenPreview(int droneCount, int positionType = 2) {
        const QString folder = m_Application.folder.filePath("show");
        const double seconds = WriteShowFolder(folder, droneCount, 5).Seconds;
        OpenPreview(folder, seconds, droneCount, positionType);
    }
    void OpenPreview(const QString& folder, double seconds, int droneCount, int positionType = 2) {
        GameEntry::CameraManager().InitMainCamera(true, false, false);
        m_Duration = int(seconds * 1000);
        const DanceStepInfo info{.dronenum = quint16(droneCount),
                                 .duration = m_Duration,
                                 .nameEn = "Fountain",
                                 .positionType = quint8(positionType)};
        Open(UIFormId::SimulationForm, PreviewedShow{info, folder, StoreMode::Program});
    }
    // At the tempo of the screen.
    void Pass(int frames) {
        for (int i = 0; i < frames; ++i) m_Application.Frame(1.0 / GameEntry::Base().Rate());
    }
    void GoTo(double part) {
        const auto* slider = Find<Slider>("m_ProgressSlider");
        const QPoint place = slider->mapToScene({28 + (slider->width() - 56) * part, slider->height() / 2}).toPoint();
        Press(place);
        Release(place);
    }
    static std::vector<Drone*> Drones() {
        std::vector<Drone*> drones;
        for (Entity* entity : GameEntry::Entity().GetEntities("Drone")) drones.push_back(static_cast<Drone*>(entity));
        std::ranges::sort(drones, {}, [](Drone* drone) { return drone->DroneData().DanceID; });
        return drones;
    }
    static bool IsWarned(const Drone& drone) { return drone.GetNode().Find("WarningSphere")->Active(); }
    static Camera& MainCamera() { return *GameEntry::Scene().GetWorld().MainCamera(); }

    int m_Duration = 0;
};

TEST_F(SimulationFormTest, DancesTheShowOverAndOver) {
    OpenPreview(2);
    ASSERT_EQ(Drones().size(), 2);
    EXPECT_EQ(Drones()[1]->GetNode().Position(), QVector3D(0.5f, 0, 0));
    EXPECT_EQ(TextOf("m_DanceNameText"), "Fountain");
    Pass(30);
    EXPECT_EQ(TextOf("m_CurrentTimeText"), "00:00:000") << "it waits for its button";

    Click("m_PlayButton");
    Pass(240);
    EXPECT_NEAR(Drones()[0]->GetNode().Position().y(), 1, 0.05);
    EXPECT_NEAR(Find<Slider>("m_ProgressSlider")->Value(), 8000. / m_Duration, 0.02) << "in real time";
    Pass(m_Duration * 30 / 1000);
    EXPECT_NEAR(Find<Slider>("m_ProgressSlider")->Value(), 8000. / m_Duration, 0.03) << "a second time";

    Click("m_ReturnButton");
    m_Application.Frame();
    EXPECT_TRUE(Drones().empty());
    EXPECT_EQ(GameEntry::Base().Rate(), 60);
}

TEST_F(SimulationFormTest, DancesAShowOfTheOlderGenerator) {
    using namespace Modules::Communication;
    GroupDance group;
    group.all_takeoff();
    group.Change(ROW, SHURIKEN);
    group.all_waitsec(5);
    const double seconds = group.Drones()[0].danceLen() / 30.;
    OpenPreview(WriteInOneFolder(group, m_Application.folder.path()), seconds, 8);
    ASSERT_EQ(Drones().size(), 8);
    GoTo(1 - 2 / seconds);
    m_Application.Frame();
    for (int i = 0; i < 8; ++i) {
        const Frame& last = group.Drones()[size_t(i)].Frames().back();
        const QVector3D place = Drones()[size_t(i)]->GetNode().Position();
        EXPECT_LT((place - QVector3D(last.x, last.z, last.y)).length(), 0.1) << "drone " << i;
    }
}

TEST_F(SimulationFormTest, ChangesTheTempo) {
    OpenPreview(1);
    Click("m_ForwardButton");
    EXPECT_EQ(TextOf("m_SpeedText"), "x1") << "not before it begins";
    Click("m_PlayButton");
    Pass(5);
    for (const char* speed : {"x1.5", "x2", "x2.5", "x3", "x3"}) {
        Click("m_ForwardButton");
        m_Application.Frame();
        EXPECT_EQ(TextOf("m_SpeedText"), speed);
    }
    Click("m_RewindButton");
    m_Application.Frame();
    EXPECT_EQ(GameEntry::Base().Rate(), 75);
}

TEST_F(SimulationFormTest, WarnsOfDronesThatComeTooClose) {
    OpenPreview(3);
    EXPECT_FALSE(IsWarned(*Drones()[0])) << "people set them down so close";
    GoTo(0.5);
    EXPECT_TRUE(IsWarned(*Drones()[0])) << "half a metre is less than 60 centimetres";

    const auto allow = [this](const char* centimetres) {
        Click("m_MinSpaceButton");
        Type("m_MinSpaceInputField", centimetres);
        Click("m_ConfirmMinSpaceButton");
        Pass(2);
    };
    allow("50");
    EXPECT_FALSE(IsWarned(*Drones()[0]));
    allow("51");
    EXPECT_TRUE(IsWarned(*Drones()[0]));
    allow("0");
    EXPECT_FALSE(IsWarned(*Drones()[0]));

    Click("m_MinSpaceButton");
    const QString time = TextOf("m_CurrentTimeText");
    Pass(5);
    EXPECT_EQ(TextOf("m_CurrentTimeText"), time) << "the show waits for the answer";
    Type("m_MinSpaceInputField", "500\r");
    EXPECT_EQ(Typed("m_MinSpaceInputField"), "300");
}

TEST_F(SimulationFormTest, TellsWhereTheDronesAre) {
    OpenPreview(10);
    GoTo(0.5);
    m_Application.Frame();
    const auto rows = Find<ScrollView>("m_DancePositionScrollView")->Descendants<Label>();
    ASSERT_GE(rows.size(), 40);
    EXPECT_EQ(rows[36]->Text() + ' ' + rows[37]->Text() + ' ' + rows[38]->Text() + ' ' + rows[39]->Text(),
              "09 50 50 100");
    Click("m_SceneryButton");
    Click("m_DancePositionToggle");
    EXPECT_FALSE(Shows("m_DancePositionPanel"));
    Click("m_DanceIDToggle");
    EXPECT_FALSE(Drones()[0]->GetNode().Find("IDText")->Active());
    Press({960, 300});
    m_Application.Frames(0.1);
    EXPECT_FALSE(Shows("m_SceneryPanel")) << "a finger on the world closes it";
    Release({960, 300});
}

TEST_F(SimulationFormTest, LooksFromSeveralPlaces) {
    OpenPreview(3);
    const QVector3D middle(0.5f, 0, 0);
    const auto fromMiddle = [&] { return MainCamera().GetNode().Position() - middle; };
    EXPECT_NEAR(fromMiddle().length(), 5, 0.01);
    const QVector3D usual = fromMiddle();

    const auto choose = [this](const char* view) {
        Click("m_MainViewButton");
        Click(view);
        m_Application.Frames(0.1);
    };
    choose("m_TopViewButton");
    EXPECT_LT((fromMiddle() - QVector3D(0, 5, 0)).length(), 0.01);
    EXPECT_EQ(Find("m_MainViewButton")->property("text").toString(), "Top view");
    EXPECT_EQ(Find("m_TopViewButton")->property("text").toString(), "Default view") << "the way back takes its place";
    choose("m_TopViewButton");
    EXPECT_LT((fromMiddle() - usual).length(), 0.01);

    Drag({900, 400}, {1100, 400});
    m_Application.Frame();
    EXPECT_GT(std::abs(fromMiddle().x()), 1) << "a finger turns around the drones";
    EXPECT_NEAR(fromMiddle().y(), usual.y(), 0.01);

    choose("m_RoamingViewButton");
    const QVector3D before = MainCamera().GetNode().Position();
    QTest::keyPress(&m_Application.window, Qt::Key_Q);
    m_Application.Frames(1);
    QTest::keyRelease(&m_Application.window, Qt::Key_Q);
    EXPECT_NEAR(MainCamera().GetNode().Position().y() - before.y(), 0.5, 0.05);
}

TEST_F(SimulationFormTest, TellsOfAShowThatCannotBeRead) {
    Open(UIFormId::SimulationForm, PreviewedShow{.folder = m_Application.folder.filePath("nowhere")});
    EXPECT_EQ(Tip(), "The show file is damaged. Please download it again.");
    Click("m_PlayButton");
    GoTo(0.5);
    m_Application.Frames(0.1);
    EXPECT_TRUE(Drones().empty());
}
