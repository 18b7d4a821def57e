#include "base/timing/CoroutineUtility.h"

#include "engine/frame/TestFrames.h"

class CoroutineUtilityTest : public TestFrames {
protected:
    struct Component : RoutineOwner {
        bool IsActiveAndEnabled() const override { return active; }
        bool active = true;
    } m_Component;
    std::vector<double> m_Calls;  // game time of each
    std::function<void()> m_Callback = [this] { m_Calls.push_back(m_Loop.Time().time); };
};

TEST_F(CoroutineUtilityTest, CallsOnceAfterAWait) {
    CoroutineUtility::WaitSeconds(&m_Component, 1, m_Callback);
    CoroutineUtility::WaitSeconds(&m_Component, 1, {});
    CoroutineUtility::WaitSeconds(&m_Component, 1, m_Callback).Stop();
    Run(3);
    ASSERT_EQ(m_Calls.size(), 1u);
    EXPECT_NEAR(m_Calls[0], 1, 0.001);
}

TEST_F(CoroutineUtilityTest, RepeatsFromTheStart) {
    const RoutineHandle routine = CoroutineUtility::RepeatAction(&m_Component, 3, 1, m_Callback);
    for (const int times : {0, -1}) {
        EXPECT_FALSE(CoroutineUtility::RepeatAction(&m_Component, times, 1, m_Callback).IsRunning());
    }
    Run(2.9);
    ASSERT_EQ(m_Calls.size(), 3u);
    for (int i = 0; i < 3; ++i) EXPECT_NEAR(m_Calls[i], i, 0.001);
    EXPECT_TRUE(routine.IsRunning());
    Run(0.1);
    EXPECT_FALSE(routine.IsRunning());
}

TEST_F(CoroutineUtilityTest, InactiveComponentIsNeverCalled) {
    m_Component.active = false;
    EXPECT_FALSE(CoroutineUtility::WaitSeconds(&m_Component, 0, m_Callback).IsRunning());
    EXPECT_FALSE(CoroutineUtility::RepeatAction(&m_Component, 3, 1, m_Callback).IsRunning());
    Run(2);
    EXPECT_TRUE(m_Calls.empty());
}
