/*
 * Checks the rules of the score and of the levels without a screen or a scene. Time is a plain
 * number that the tests hand to EndProtection, so they decide whether a hit falls within the
 * protection left by the one before.
 */
#include "ar/dodge/DodgeLevel.h"
#include "ar/dodge/DodgeScore.h"

#include <gtest/gtest.h>

using Change = DodgeScore::Change;

class DodgeScoreTest : public testing::Test {
protected:
    // A hit some while after the last one.
    Change Hit(DodgeThing thing) {
        // Moves the clock on by two seconds and passes the new time, which is long enough for any
        // protection to end before the hit is added.
        score.EndProtection(now += 2);
        return score.Add(thing);
    }
    DodgeScore score;
    double now = 10;
};

// Each star gives 10 points and 3 rage, so twelve make 120 and 36. A hit ends the combo but leaves
// the number of stars.
TEST_F(DodgeScoreTest, CountsStarsInARow) {
    for (int star = 0; star < 12; ++star) EXPECT_EQ(score.Add(DodgeThing::Star), Change::Up);
    EXPECT_EQ(score.Points(), 120);
    EXPECT_EQ(score.Combo(), 12);
    EXPECT_EQ(score.Rage(), 36);
    Hit(DodgeThing::Obstacle);
    EXPECT_EQ(score.Combo(), 0);
    EXPECT_EQ(score.Stars(), 12);
}

TEST_F(DodgeScoreTest, TakesALifeForAHitAndGivesItBackForABattery) {
    EXPECT_EQ(Hit(DodgeThing::Bomb), Change::Down);
    EXPECT_EQ(score.Lives(), 2);
    EXPECT_EQ(score.Points(), 0);  // never below
    EXPECT_EQ(score.Add(DodgeThing::Battery), Change::None);
    EXPECT_EQ(score.Lives(), 3);
    EXPECT_EQ(score.Add(DodgeThing::Battery), Change::Up);  // full: points
    EXPECT_EQ(score.Lives(), 3);
    EXPECT_EQ(score.Points(), 10);
}

TEST_F(DodgeScoreTest, LetsAShieldTakeOneHit) {
    score.Add(DodgeThing::Shield);
    EXPECT_EQ(score.Add(DodgeThing::Shield), Change::Up);  // a second one is worth points
    EXPECT_TRUE(score.HasShield());
    Hit(DodgeThing::Bomb);
    EXPECT_FALSE(score.HasShield());
    EXPECT_EQ(score.Lives(), 3);
    EXPECT_EQ(score.Points(), 10);

    score.Add(DodgeThing::Shield);
    Hit(DodgeThing::Obstacle);
    EXPECT_FALSE(score.HasShield());
    EXPECT_EQ(score.Lives(), 3);
}

// Hit adds the bomb at 12, and an obstacle at the same time costs nothing. Protection ends at
// 12.1, so the next obstacle counts. At 13.0 only 0.9 seconds have passed since then and the drone
// stays protected; at 13.2 it is 1.1 seconds and the last life goes.
TEST_F(DodgeScoreTest, ProtectsUntilTheNextFrameAndLongerWhenHitsFollowEachOther) {
    Hit(DodgeThing::Bomb);
    score.Add(DodgeThing::Obstacle);
    EXPECT_EQ(score.Lives(), 2);
    score.EndProtection(now += 0.1);
    score.Add(DodgeThing::Obstacle);
    EXPECT_EQ(score.Lives(), 1);
    score.EndProtection(now += 0.9);  // less than a second after the last protection ended
    score.Add(DodgeThing::Obstacle);
    EXPECT_EQ(score.Lives(), 1);
    score.EndProtection(now += 0.2);
    score.Add(DodgeThing::Obstacle);
    EXPECT_EQ(score.Lives(), 0);
}

TEST(DodgeLevel, GetsFasterAfterEachThirdAndGivesStarsForItsTargets) {
    const DodgeLevel& easy = *DodgeLevel::Find(1);
    // The argument is the time that remains, not the time flown. The interval is 4.3 divided by 4,
    // then by 6 from 80 seconds on, then by 8 from 40.
    EXPECT_FLOAT_EQ(easy.IntervalTime(120), 1.075f);
    EXPECT_FLOAT_EQ(easy.IntervalTime(81), 1.075f);
    EXPECT_FLOAT_EQ(easy.IntervalTime(80), 4.3f / 6);
    EXPECT_FLOAT_EQ(easy.IntervalTime(40), 0.5375f);
    EXPECT_EQ(DodgeLevel::Find(2)->Stars(24), 1);
    EXPECT_EQ(DodgeLevel::Find(2)->Stars(25), 2);
    EXPECT_EQ(DodgeLevel::Find(3)->Stars(60), 3);
    EXPECT_FALSE(DodgeLevel::Find(0));
    EXPECT_FALSE(DodgeLevel::Find(4));
}
