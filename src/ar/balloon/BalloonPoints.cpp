/*
 * Splits a run's total into a target for each color, adds queued hits to the points and works out
 * the reward at the end.
 */
#include "ar/balloon/BalloonPoints.h"

#include <utility>

BalloonPoints::Points BalloonPoints::TargetScoreNumber(int total, QRandomGenerator& random) {
    // 31 to 35 percent, rounded down. For 160, draws of 31 and 35 give 49 and 56; the third color
    // takes the remaining 55, so the targets always add up to the total.
    const auto part = [&] { return total * random.bounded(31, 36) / 100; };
    const int first = part(), second = part();
    return {first, second, total - first - second};
}

std::optional<int> BalloonPoints::UpdateGameScore() {
    std::optional<int> last;
    for (int color = 0; color < Colors; ++color) {
        // The exchange empties the queue, so each hit counts once. Colors go in order: with hits
        // waiting in 0 and 2, the one returned is from 2.
        for (const int score : std::exchange(m_ScoreQueue[color], {})) {
            m_Getted[color] += score;
            last = score;
        }
    }
    return last;
}

int BalloonPoints::EndReward() const {
    constexpr int RewardOfAColor = 100;
    int reward = 0;
    for (int color = 0; color < Colors; ++color) reward += IsReached(color) ? RewardOfAColor : 0;
    return reward;
}
