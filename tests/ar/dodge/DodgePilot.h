#pragma once
#include "ar/dodge/DodgeLevel.h"
#include "ar/dodge/track/DodgeTrack.h"

#include <algorithm>
#include <cmath>
#include <set>

// Finds the way through a track with the most stars. It knows a track as players do: which lanes something stands on,
// and that a real drone needs a while from one to the next.
class DodgePilot {
public:
    DodgePilot(const DodgeTrack& track, const DodgeLevel& level) : m_Track(track), m_Rows(track.Rows()) {
        MarkWideObstacles();
        // From the last row back: the most stars from here on, and the lane to go to.
        std::vector<std::array<Step, DodgeTrack::Lanes>> steps(m_Rows + 1);
        for (auto& end : steps[m_Rows]) end = {0, 0, 0};
        double second = 0;
        std::vector<int> rowsOfAMove;
        for (int row = 0; row < m_Rows; ++row) {
            const float interval = level.IntervalTime(DodgeLevel::RunSeconds - int(second));
            second += interval;
            rowsOfAMove.push_back(int(std::ceil(SecondsOfAMove / interval)));
        }
        for (int row = m_Rows - 1; row >= 0; --row) {
            for (int lane = 0; lane < DodgeTrack::Lanes; ++lane) {
                Step& best = steps[row][lane];
                if (!IsFree(lane, row)) continue;
                const bool isStar = m_Track.At(lane, row) == DodgeTrack::Star;
                if (const Step& next = steps[row + 1][lane]; next.stars >= 0) best = {next.stars + isStar, lane, 1};
                for (const int other : {lane - 1, lane + 1}) {
                    const int end = row + rowsOfAMove[row];
                    if (other < 0 || other >= DodgeTrack::Lanes || end > m_Rows || !MayCross(lane, other, row, end))
                        continue;
                    if (steps[end][other].stars > best.stars) best = {steps[end][other].stars, other, end - row};
                }
            }
        }
        int lane = 2;  // where a run begins
        m_Stars = steps[0][lane].stars;
        for (int row = 0; row < m_Rows && steps[row][lane].stars >= 0;) {
            const Step step = steps[row][lane];
            m_Lanes.insert(m_Lanes.end(), step.rows, step.lane);
            lane = step.lane;
            row += step.rows;
        }
    }
    const std::vector<int>& Lanes() const { return m_Lanes; }  // for each row; ends early where there is no way
    int Stars() const { return m_Stars; }

private:
    static constexpr float SecondsOfAMove = 1.5f;  // from lane to lane
    struct Step {
        int stars = -1;  // no way from here
        int lane = 0;
        int rows = 0;
    };

    // Where the templates of the obstacles put them.
    void MarkWideObstacles() {
        for (int row = 0; row < m_Rows; ++row) {
            for (const int lane : {0, 1}) {  // they stand one and a half units beside the middle
                for (int i = 0; i < m_Track.LengthFrom(lane, row, DodgeTrack::Hexagon); ++i) Block(lane + 1, row + i);
                if (m_Track.At(lane, row) == DodgeTrack::Sway && !(lane == 1 && m_Track.At(0, row) == DodgeTrack::Sway))
                    Block(lane + 1, row);
                for (int i = 0; i < m_Track.LengthFrom(lane, row, DodgeTrack::Arch); ++i)
                    m_Posts.insert({{lane, row + i}, {lane + 2, row + i}});
            }
            if (m_Track.LengthFrom(0, row, DodgeTrack::Tunnel) == 0) continue;
            for (int i = -1; i < 10; ++i) m_Posts.insert({{0, row + i}, {3, row + i}});
        }
    }
    void Block(int lane, int row) { m_Blocked.insert({{lane, row}, {lane + 1, row}}); }

    bool IsFree(int lane, int row) const {
        const int cell = m_Track.At(lane, row);
        return cell != DodgeTrack::Bomb && cell != DodgeTrack::Box && !m_Blocked.contains({lane, row});
    }
    bool MayCross(int from, int to, int row, int end) const {
        for (; row < end; ++row) {
            if (!IsFree(from, row) || !IsFree(to, row) || m_Posts.contains({std::min(from, to), row})) return false;
        }
        return true;
    }

    const DodgeTrack& m_Track;
    const int m_Rows;
    std::set<std::pair<int, int>> m_Blocked;  // lane and row
    std::set<std::pair<int, int>> m_Posts;    // to the right of that lane
    std::vector<int> m_Lanes;
    int m_Stars = 0;
};
