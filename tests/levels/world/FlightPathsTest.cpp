#include "levels/LevelWorldTest.h"
#include "levels/world/BezierUtility.h"
#include "levels/world/GridReturn.h"

using namespace BezierUtility;

namespace {
class FlightPathsTest : public LevelWorldTest {
protected:
    void PutField() {  // five cells by five, around the drone
        for (int x = -2; x <= 2; ++x) {
            for (int z = -2; z <= 2; ++z) Put<LandBlock>(QVector3D(x, 0, z), {{"flyable", true}});
        }
    }
    int m_Interrupted = 0, m_Done = 0;
};
}  // namespace

TEST_F(FlightPathsTest, CirclesAndFlipsPassThroughTheirPoints) {
    const Path circle = CirclePath(m_Drone, {0, 1, 0}, {0, 0.2f, 1}, 1, 5, true);
    ASSERT_EQ(circle.size(), 73u);
    EXPECT_EQ(circle.front(), circle.back());
    ExpectNear(circle[18], {-1, 0.2f, 1}, "clockwise, seen from above, from the near side to the left");
    ExpectNear(CirclePath(m_Drone, {0, 1, 0}, {0, 0.2f, 1}, 1, 5, false)[18], {1, 0.2f, 1});

    const struct {
        Direction direction;
        QVector3D ahead, turn;
    } flips[] = {{Direction::Forward, {0, 0, 1}, {360, 0, 0}},
                 {Direction::Back, {0, 0, -1}, {-360, 0, 0}},
                 {Direction::Left, {-1, 0, 0}, {0, 0, 360}},
                 {Direction::Right, {1, 0, 0}, {0, 0, -360}}};
    for (const auto& [direction, ahead, turn] : flips) {
        const FlipPath whole = GetFlipPath(m_Drone, direction, 0.5f, 2);
        ASSERT_EQ(whole.points.size(), 37u);
        ExpectNear(whole.points[18], m_Drone.Position() + ahead / 2 + QVector3D(0, 0.5f, 0));
        ExpectNear(whole.points.back(), m_Drone.Position() + ahead);
        EXPECT_EQ(whole.endValue, turn);
        const FlipPath half = GetFlipPath(m_Drone, direction, 0.5f, 1);
        ASSERT_EQ(half.points.size(), 18u);
        ExpectNear(half.points.back(), m_Drone.Position() + ahead / 2 + QVector3D(0, 0.5f, 0));
    }
    EXPECT_EQ(GetFlipPath(m_Drone, Direction::Up, 0.5f, 0).points, Path{m_Drone.Position()});
}

TEST_F(FlightPathsTest, CurvesBendToOneSideAndEndInTheHeightsOfFlight) {
    const Path right = GetEllipticPath(m_Drone, {0, 2, 0}, false);
    ASSERT_EQ(right.size(), 72u);
    ExpectNear(right.back(), {0, 0.2f, 2});
    ExpectNear(right[35], {0.5f, 0.2f, 1});
    ExpectNear(GetEllipticPath(m_Drone, {0, 2, 0}, true)[35], {-0.5f, 0.2f, 1});
    ExpectNear(GetEllipticPath(m_Drone, {0, 1, 3}, true).back(), {0, 1.8f, 1});
    ExpectNear(GetEllipticPath(m_Drone, {0, 0, 1}, false).back(), {0, 1.2f, 0});
}

TEST_F(FlightPathsTest, ComesBackOntoTheGrid) {
    PutField();
    Put<LandStairwayBlock>({3, 1, 0}, {{"flyable", true}});
    m_Drone.Place({0.6f, 0.5f, -0.4f}, QQuaternion::fromEulerAngles(0, 100, 0));
    LevelGameUtility::TweenMoveAndRotate(m_Drone, [this] { ++m_Done; });
    Play(0.4);
    EXPECT_EQ(m_Done, 0);
    Play(0.2);
    EXPECT_EQ(m_Done, 1);
    ExpectNear(m_Drone.Position(), {0.5f, 0.5f, -0.5f});
    ExpectNear(m_Drone.Forward(), {1, 0, 0});

    m_Drone.Place({1.6f, 0.4f, 0.1f}, QQuaternion::fromEulerAngles(0, 45, 0));
    ExpectNear(LevelGameUtility::TargetPoint(m_Drone), {1.5f, 0.45f, 0}, "above a step");
    ExpectNear(LevelGameUtility::GetLookDirection(m_Drone), {0, 0, 1}, "halfway");
    m_Drone.Place({9, 0.4f, 9}, {});
    ExpectNear(LevelGameUtility::TargetPoint(m_Drone), {9, 0.4f, 9}, "above nothing");
}

TEST_F(FlightPathsTest, EndsAFreeFlightWhereItCannotGoOn) {
    PutField();
    const auto check = [this] { LevelGameUtility::CheckDroneAround(m_Drone, [this] { ++m_Done; }); };
    const auto checkSide = [this](bool clockWise) {
        LevelGameUtility::CheckLeftOrRightBlock(
            m_Drone, clockWise, [this] { ++m_Interrupted; }, [this] { ++m_Done; });
    };
    m_Drone.Place({0, 0.2f, 0}, {});
    check();
    checkSide(true);
    Play(0.6);
    EXPECT_EQ(m_Done, 0) << "there is ground all around";

    m_Drone.Place({-1.1f, 0.2f, 0}, {});
    checkSide(false);
    EXPECT_EQ(m_Interrupted, 0) << "the other side is free";
    checkSide(true);
    EXPECT_EQ(m_Interrupted, 1);
    Play(0.6);
    EXPECT_EQ(m_Done, 1);
    ExpectNear(m_Drone.Position(), {-1, 0.2f, 0});

    Put<HouseBlock>({1, 1, 1});
    m_Drone.Place({0.1f, 0.2f, 0.5f}, {});
    LogCapture log;
    check();
    EXPECT_TRUE(log.Contains(LogLevel::Info, "向下检测到物体"));
    Play(0.6);
    EXPECT_EQ(m_Done, 2);
    ExpectNear(m_Drone.Position(), {0, 0.2f, 0.5f});
}
