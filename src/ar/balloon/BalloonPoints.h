#pragma once
#include <array>
#include <numeric>
#include <optional>
#include <QRandomGenerator>
#include <vector>

// The points of a run: each color has its target. Hits wait until the game counts them.
class BalloonPoints {
public:
    static constexpr int Colors = 3;
    using Points = std::array<int, Colors>;

    BalloonPoints() = default;
    explicit BalloonPoints(const Points& targets) : m_Targets(targets) {}
    static Points TargetScoreNumber(int total, QRandomGenerator& random);

    void AddScoreQueue(int colorId, int score) { m_ScoreQueue.at(colorId).push_back(score); }
    std::optional<int> UpdateGameScore();  // counts what waits; the last hit, if there was one

    const Points& Targets() const { return m_Targets; }
    const Points& Getted() const { return m_Getted; }
    bool IsReached(int colorId) const { return m_Getted.at(colorId) >= m_Targets.at(colorId); }
    int Total() const { return std::accumulate(m_Getted.begin(), m_Getted.end(), 0); }
    bool IsComplete() const { return Total() >= std::accumulate(m_Targets.begin(), m_Targets.end(), 0); }
    int EndReward() const;  // 100 for each color that has reached its target
    int FinalScore() const { return Total() + EndReward(); }

private:
    Points m_Targets{};
    Points m_Getted{};
    std::array<std::vector<int>, Colors> m_ScoreQueue;
};
