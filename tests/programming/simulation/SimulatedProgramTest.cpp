#include "engine/scene/Look.h"
#include "programming/ProgramTest.h"

using testing::ElementsAre;

namespace {

class SimulatedProgramTest : public ProgramTest {
protected:
    void PlayOrPause() { m_Adapter.PlayOrPauseSimulation(); }
    bool IsAt(const QVector3D& position) const { return m_Drone.Position().distanceToPoint(position) < 0.03f; }
    bool LooksTo(const QVector3D& ahead) const { return m_Drone.Forward().distanceToPoint(ahead) < 0.03f; }
    std::string Place() const {
        QString text;
        QDebug(&text) << m_Drone.Position() << m_Drone.Forward();
        return text.toStdString();
    }
    QColor Glow() const { return m_Drone.Get<Look>()->GetMaterial().ShownColors().at("_EmissionColor"); }
    bool Fires() const { return m_Drone.Find("Laser")->Active(); }

    const OrderedJson m_TakeOff = {{"FuncType", 1010001}, {"Height", 1}, {"Speed", 1}};
    const OrderedJson m_MetreAhead = {
        {"FuncType", 1010006}, {"Direction", "Forward"}, {"Distance", 100}, {"Speed", 1}, {"SpeedPercent", 50}};
};

TEST_F(SimulatedProgramTest, FliesAProgramAndAnswersEachBlockWhenItIsDone) {
    PlayOrPause();
    Run(m_TakeOff);
    EXPECT_TRUE(IsAt({0, 1, 0})) << Place();
    Run({{"FuncType", 1020015}});
    EXPECT_EQ(Value(), "100") << "its height in centimetres";
    EXPECT_NEAR(Run(m_MetreAhead), 2, 0.1);
    EXPECT_TRUE(IsAt({0, 1, 1})) << Place();
    Run({{"FuncType", 1010007}, {"Angle", 90}, {"ClockWise", true}});
    EXPECT_TRUE(LooksTo({1, 0, 0})) << Place();
    Run({{"FuncType", 1010002}, {"Speed", 1}});
    EXPECT_TRUE(IsAt({0, 0, 1}) && LooksTo({1, 0, 0})) << Place();

    Send({{"FuncType", 1011004}});
    EXPECT_TRUE(Until([&] { return !m_Adapter.IsRunSimulation(); }));
    EXPECT_THAT(Received(), ElementsAre(1001, 1010001, 1020015, 1010006, 1010007, 1010002, 1002));
}

TEST_F(SimulatedProgramTest, FliesEveryFigure) {
    const struct {
        const char* name;
        OrderedJson block;
        double seconds;
        QVector3D halfway, end;
    } cases[] = {
        {"circle",
         {{"FuncType", 1010004}, {"Radius", 100}, {"Speed", 1}, {"ClockWise", true}},
         6.28,
         {0, 1, 2},
         {0, 1, 0}},
        {"point",
         {{"FuncType", 1010010}, {"Position", "100,200,50"}, {"Speed", 1}, {"SpeedPercent", 100}},
         2.29,
         {0.5, 1.25, 1},
         {1, 1.5, 2}},
        {"curve",
         {{"FuncType", 1010011}, {"Position", "200,0,0"}, {"Speed", 1}, {"SpeedPercent", 100}, {"ClockWise", true}},
         2.57,
         {1, 1, 0.5},
         {2, 1, 0}},
        {"flip",
         {{"FuncType", 1010008}, {"Direction", "Forward"}, {"Duration", 1}, {"ClockWise", true}},
         1,
         {0, 1.09, 0.09},
         {0, 1, 0.18}},
        {"bounce", {{"FuncType", 1010009}, {"Height", 50}, {"Loops", 1}}, 0.5, {0, 1.5, 0}, {0, 1, 0}},
        {"turns", {{"FuncType", 1010005}, {"Loops", 1}}, 2.99, {0, 1, 0}, {0, 1, 0}},
        {"hover", {{"FuncType", 1010003}, {"Duration", 1.5}}, 1.5, {0, 1, 0}, {0, 1, 0}},
        {"down",
         {{"FuncType", 1010006}, {"Direction", "Down"}, {"Distance", 50}, {"Speed", 1}, {"SpeedPercent", 50}},
         1,
         {0, 0.75, 0},
         {0, 0.5, 0}},
        {"down into the ground",
         {{"FuncType", 1010006}, {"Direction", "Down"}, {"Distance", 300}, {"Speed", 1}, {"SpeedPercent", 50}},
         2,
         {0, 0.5, 0},
         {0, 0, 0}},
        {"point below the ground",
         {{"FuncType", 1010010}, {"Position", "100,0,-200"}, {"Speed", 1}, {"SpeedPercent", 100}},
         1.41,
         {0.5, 0.5, 0},
         {1, 0, 0}},
        {"curve into the ground",
         {{"FuncType", 1010011}, {"Position", "0,200,-200"}, {"Speed", 1}, {"SpeedPercent", 100}},
         2.87,
         {0.56, 0.5, 1},
         {0, 0, 2}},
        {"land at a code", {{"FuncType", 1010016}, {"Speed", 1}}, 1, {0, 0.5, 0}, {0, 0, 0}},
    };
    PlayOrPause();
    for (const auto& [name, block, seconds, halfway, end] : cases) {
        m_Drone.Place({0, 1, 0}, {});
        const size_t answers = m_Received.size();
        Send(block);
        m_Application.Frame();  // it begins
        m_Application.Frames(seconds / 2);
        EXPECT_TRUE(IsAt(halfway)) << name << " halfway at " << Place();
        m_Application.Frames(seconds / 2 - 0.05);
        EXPECT_EQ(m_Received.size(), answers) << name;
        m_Application.Frames(0.1);
        EXPECT_EQ(m_Received.size(), answers + 1) << name;
        EXPECT_TRUE(IsAt(end) && LooksTo({0, 0, 1})) << name << " ends at " << Place();
    }
}

TEST_F(SimulatedProgramTest, CurvesToTheSameSideWhereverItLooks) {
    PlayOrPause();
    for (const float heading : {0, 90, 180, 225}) {
        for (const bool clockWise : {true, false}) {
            const QQuaternion rotation = QQuaternion::fromEulerAngles(0, heading, 0);
            m_Drone.Place({0, 1, 0}, rotation);
            const size_t answers = m_Received.size();
            Send({{"FuncType", 1010011},
                  {"Position", "0,200,0"},
                  {"Speed", 1},
                  {"SpeedPercent", 100},
                  {"ClockWise", clockWise}});
            m_Application.Frames(2.57 / 2);
            EXPECT_TRUE(IsAt(rotation.rotatedVector({clockWise ? -0.5f : 0.5f, 1, 1}))) << heading << " at " << Place();
            EXPECT_TRUE(Until([&] { return m_Received.size() > answers; }));
        }
    }
}

TEST_F(SimulatedProgramTest, StandsStillWhilePausedAlsoBetweenTwoBlocks) {
    PlayOrPause();
    Run(m_TakeOff);
    Send(m_MetreAhead);
    m_Application.Frames(1);
    PlayOrPause();
    m_Application.Frames(5);
    EXPECT_TRUE(IsAt({0, 1, 0.5})) << Place();
    PlayOrPause();
    m_Application.Frames(1.1);
    EXPECT_TRUE(IsAt({0, 1, 1})) << Place();

    PlayOrPause();
    Send(m_MetreAhead);
    m_Application.Frames(5);
    EXPECT_TRUE(IsAt({0, 1, 1})) << Place();
    PlayOrPause();
    m_Application.Frames(2.1);
    EXPECT_TRUE(IsAt({0, 1, 2})) << Place();
    EXPECT_THAT(Received(), ElementsAre(1001, 1010001, 1009, 1009, 1010006, 1009, 1009, 1010006))
        << "it began only once, and the page pauses as well";
}

TEST_F(SimulatedProgramTest, ReturnsToTheStartAndForgetsBlocksThatWereOnTheirWay) {
    PlayOrPause();
    Run(m_TakeOff);
    Send(m_MetreAhead);
    m_Application.Frames(1);
    Send({{"FuncType", 1030001}, {"Frequency", 2}});
    m_Adapter.Reset();
    Send(m_MetreAhead);
    m_Application.Frames(5);
    EXPECT_TRUE(IsAt({0, 0, 0})) << Place();
    EXPECT_FALSE(Fires());
    EXPECT_THAT(Received(), ElementsAre(1001, 1010001, 1002));

    PlayOrPause();
    Run(m_TakeOff);
    EXPECT_TRUE(IsAt({0, 1, 0})) << Place();
}

TEST_F(SimulatedProgramTest, ShinesUntilItsTimeIsUp) {
    PlayOrPause();
    for (const char* effect : {"LightOn", "Bln", "Flicker", "Colorful"}) {
        for (const double seconds : {0.3, 1., 3., 5.}) {
            Send({{"FuncType", 1010012},
                  {"LightColor", "255,255,255"},
                  {"LightEffectMode", effect},
                  {"Duration", seconds}});
            m_Application.Frames(seconds - 0.05);
            EXPECT_NE(Glow(), QColor(Qt::black)) << effect << " for " << seconds;
            m_Application.Frames(0.1);
            EXPECT_EQ(Glow(), QColor(Qt::black)) << effect << " for " << seconds;
        }
    }
}

TEST_F(SimulatedProgramTest, ShinesAndFiresAlongWithAMotion) {
    PlayOrPause();
    EXPECT_NEAR(
        Run({{"FuncType", 1010012}, {"LightColor", "255,0,0"}, {"LightEffectMode", "LightOn"}, {"Duration", 2}}), 0.3,
        0.1);
    EXPECT_EQ(Glow().red(), 255) << "at once, as on a drone";
    m_Application.Frames(1.6);
    EXPECT_EQ(Glow().red(), 255);
    EXPECT_EQ(Glow().blue(), 0);
    m_Application.Frames(1);
    EXPECT_EQ(Glow().red(), 0);

    Send({{"FuncType", 1010003}, {"Duration", 2}, {"EmbedId", 1030003}, {"LaserLoops", 3}, {"Frequency", 5}});
    m_Application.Frames(0.3);
    const Look& bolt = *m_Drone.Find("Laser")->Get<Look>();
    EXPECT_TRUE(Fires());
    EXPECT_GT(bolt.Value("head").toFloat(), bolt.Value("tail").toFloat());
    m_Application.Frames(0.5);
    EXPECT_EQ(bolt.Value("head"), bolt.Value("tail")) << "after three shots";

    Send({{"FuncType", 1010003}, {"Duration", 5}, {"EmbedId", 1010012}, {"LightColor", "0,0,255"}});
    m_Application.Frames(2.5);
    EXPECT_GT(Glow().blue(), 50);
    m_Adapter.EndRun();
    EXPECT_EQ(Glow().blue(), 0);
}

}  // namespace
