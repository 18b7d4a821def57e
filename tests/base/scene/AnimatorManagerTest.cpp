/*
 * Runs an AnimatorManager frame by frame and checks its callbacks, fades and layer weights. The
 * fixture puts an Animator and the manager on one node, and m_Updates passes the time of each
 * entity frame to the world, so Run moves both on. That connection is declared last and thus
 * destroyed first, before the world that it uses.
 */
#include "base/scene/AnimatorManager.h"

#include "engine/frame/TestFrames.h"
#include "engine/scene/Animator.h"
#include "engine/scene/World.h"

// Two layers with states of two seconds each.
class AnimatorManagerTest : public TestFrames {
protected:
    AnimatorManagerTest() {
        const AnimationClip clip{false, {{"", AnimationClip::Property::Position, {}, {{0, {}}, {2, {0, 1, 0}}}}}};
        m_Animator.AddLayer({{"Idle", clip}, {"Wave", clip}, {"Jump", clip}});
        m_Animator.AddLayer({{"Blink", clip}}, 0);
    }

    World m_World;
    Node& m_Node = m_World.Root().AddChild("Robot");
    Animator& m_Animator = m_Node.Add<Animator>();
    AnimatorManager& m_Manager = m_Node.Add<AnimatorManager>();
    FrameLoop::Connection m_Updates =
        m_Loop.Add(FrameStage::Entities, [this](const FrameTime& time) { m_World.Update(time.deltaTime); });
};

TEST_F(AnimatorManagerTest, CallsBackOnceShortlyBeforeTheEnd) {
    int calls = 0;
    m_Manager.Play(
        "Wave", 0, [&] { ++calls; }, 0.5f);
    // The callback is due 0.5 seconds before the end of the two seconds, at 1.5: not yet at 1.4,
    // but by 1.6.
    Run(1.4);
    EXPECT_EQ(calls, 0);
    Run(0.2);
    EXPECT_EQ(calls, 1);
    Run(3);
    EXPECT_EQ(calls, 1);
}

TEST_F(AnimatorManagerTest, KeepsACallbackUntilItsStateEnds) {
    int calls = 0;
    m_Manager.Play("Wave", 0, [&] { ++calls; });
    Run(1);
    // Jump interrupts Wave halfway, before the callback is due. The callback is neither run nor
    // dropped, but waits for Wave to play again.
    m_Manager.Play("Jump");
    Run(3);
    EXPECT_EQ(calls, 0);
    m_Manager.CrossFade("Wave", 0.5f);
    Run(0.5);
    EXPECT_TRUE(m_Manager.IsStateName("Wave", 0));  // which fades in
    EXPECT_TRUE(m_Manager.IsStateName("Jump", 0));
    // 0.5 and 1.6 seconds add up to 2.1, just past the end of Wave, so the callback from the first
    // Play runs now.
    Run(1.6);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(m_Manager.IsStateName("Jump", 0));
}

TEST_F(AnimatorManagerTest, RaisesALayerForAWhileOrForGood) {
    // The third argument is a time in seconds: the weight still holds at 1.9 and is back to 0 at
    // 2.1. Without it, the weight stays.
    m_Manager.SetLayerWeight(1, 1, 2);
    Run(1.9);
    EXPECT_EQ(m_Animator.LayerWeight(1), 1);
    Run(0.2);
    EXPECT_EQ(m_Animator.LayerWeight(1), 0);
    m_Manager.SetLayerWeight(1, 1);
    Run(5);
    EXPECT_EQ(m_Animator.LayerWeight(1), 1);
}

TEST_F(AnimatorManagerTest, DoesNothingWithoutAnAnimator) {
    auto& manager = m_World.Root().AddChild("Stone").Add<AnimatorManager>();
    // The callback would fail the test if it ran, and three seconds are longer than a state here
    // lasts.
    manager.Play("Wave", 0, [] { FAIL(); });
    manager.SetLayerWeight(1, 1, 1);
    Run(3);
    EXPECT_EQ(manager.GetNormallizeTime(0), 0);
    EXPECT_FALSE(manager.IsStateName("Wave", 0));
}
