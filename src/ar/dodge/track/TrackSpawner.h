#pragma once
#include "ar/dodge/track/DodgeTrack.h"
#include "engine/frame/Routine.h"

#include <QVector3D>
#include <random>

// Puts the rows of a track onto the drum, one after another, at its top behind the horizon.
class TrackSpawner : public RoutineOwner {
public:
    void Use(std::optional<DodgeTrack> track) { m_Track = std::move(track); }
    bool HasTrack() const { return m_Track.has_value(); }

    void InitRaceTrack();   // the drum, and what removes all that has passed
    void Clear();           // everything on the track, and the track
    void ClearObstacles();  // with bombs, signs and what stands beside the track

    void StartFromFirstRow();
    void InitAvoiding(float elapseSeconds, float interval);  // once a frame: the next row when it is due
    void ShowEndSign();

private:
    void ShowRow(int row);
    void InitGoods(int lane, int cell);
    void InitGoods(int lane, DodgeTrack::Cell obstacle, int length);
    void InitSway(int row);
    void InitGoodsObstacle();
    void Show(int dataId, const QVector3D& position, const QVector3D& scale = {1, 1, 1}, float pitch = 0);
    int Draw(int from, int to) { return std::uniform_int_distribution(from, to)(m_Random); }

    std::optional<DodgeTrack> m_Track;
    int m_NextRow = 0;
    float m_SinceRow = 0;
    int m_LastDataId = 0;  // of the last item or obstacle
    std::minstd_rand m_Random{std::random_device()()};
    RoutineHandle m_CleanUpComes;
};
