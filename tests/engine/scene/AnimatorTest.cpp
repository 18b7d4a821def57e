#include "engine/data/Log.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Timeline.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

using Property = AnimationClip::Property;

static void ExpectNear(const QVector3D& actual, const QVector3D& expected) {
    EXPECT_LT((actual - expected).length(), 1e-3f) << actual.x() << ", " << actual.y() << ", " << actual.z();
}

// Moves "Arm" upwards by `speed` for two seconds.
static AnimationClip Rise(float speed, bool loops = false) {
    return {loops, {{"Arm", Property::Position, {}, {{0, {}}, {2, {0, 2 * speed, 0}}}}}};
}

namespace {
class AnimatorTest : public testing::Test {
protected:
    AnimatorTest() { m_Animator.AddLayer({{"Slow", Rise(1, true)}, {"Fast", Rise(10)}}); }
    float Height() const { return m_Arm.LocalPosition().y(); }

    World m_World;
    Node& m_Body = m_World.Root().AddChild("Body");
    Node& m_Arm = m_Body.AddChild("Arm");
    Animator& m_Animator = m_Body.Add<Animator>();
};
}  // namespace

TEST_F(AnimatorTest, PlaysOneStateAtATime) {
    m_World.Update(1.5f);
    EXPECT_FLOAT_EQ(Height(), 1.5f);
    m_World.Update(1);
    EXPECT_FLOAT_EQ(Height(), 0.5f);
    EXPECT_EQ(m_Animator.CurrentState().name, "Slow");
    EXPECT_FLOAT_EQ(m_Animator.CurrentState().normalizedTime, 1.25f);

    m_Animator.Play("Fast");
    EXPECT_FLOAT_EQ(Height(), 0);  // without waiting for the next update
    m_World.Update(1);
    EXPECT_FLOAT_EQ(Height(), 10);
    m_World.Update(5);
    EXPECT_FLOAT_EQ(Height(), 20);

    LogCapture log;
    m_Animator.Play("Dance");
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "\"Dance\""));
    EXPECT_EQ(m_Animator.CurrentState().name, "Fast");
}

TEST_F(AnimatorTest, FadesFromOneStateIntoTheNext) {
    m_World.Update(1);
    m_Animator.CrossFade("Fast", 0.5f);  // of two seconds
    m_World.Update(0.5f);
    EXPECT_EQ(m_Animator.CurrentState().name, "Slow");
    EXPECT_EQ(m_Animator.NextState()->name, "Fast");
    EXPECT_FLOAT_EQ(Height(), (1.5f + 5) / 2);
    m_World.Update(0.5f);
    EXPECT_EQ(m_Animator.CurrentState().name, "Fast");
    EXPECT_FALSE(m_Animator.NextState());
    EXPECT_FLOAT_EQ(Height(), 10);

    m_Animator.CrossFade("Slow", 0);
    EXPECT_EQ(m_Animator.CurrentState().name, "Slow");
    m_World.Update(0.5f);
    EXPECT_FLOAT_EQ(Height(), 0.5f);
}

TEST_F(AnimatorTest, LaysLayersOverEachOther) {
    const AnimationClip sway{
        false, {{"Arm", Property::Position, {}, {{0, {4, 3, 0}}}}, {"", Property::Rotation, {}, {{0, {0, 90, 0}}}}}};
    m_Animator.AddLayer({{"Sway", sway}}, 0.5f);
    m_World.Update(1);
    ExpectNear(m_Arm.LocalPosition(), {2, 2, 0});
    ExpectNear(m_Body.Forward(), QVector3D(1, 0, 1).normalized());

    m_Animator.SetLayerWeight(1, 0);  // now others may turn the body
    m_Body.SetRotation(QQuaternion::fromEulerAngles(0, 180, 0));
    m_World.Update(0.5f);
    ExpectNear(m_Arm.LocalPosition(), {0, 1.5f, 0});
    ExpectNear(m_Body.Forward(), {0, 0, -1});
}

TEST(Timeline, PlaysOnceAndPutsBack) {
    World world;
    Node& door = world.Root().AddChild("Door");
    door.SetLocalPosition({0, 5, 0});
    AnimationClip open{false, {{"", Property::Position, QEasingCurve::InQuad, {{1, {}}, {3, {0, 4, 0}}}}}};
    Timeline& timeline = door.Add<Timeline>(open);
    world.Update(1);
    ExpectNear(door.Position(), {0, 5, 0});

    timeline.Play();
    world.Update(0.5f);
    ExpectNear(door.Position(), {0, 0, 0});
    world.Update(1.5f);
    ExpectNear(door.Position(), {0, 1, 0});
    world.Update(9);
    ExpectNear(door.Position(), {0, 4, 0});
    EXPECT_FALSE(timeline.Playing());

    timeline.Stop();
    ExpectNear(door.Position(), {0, 5, 0});
}
