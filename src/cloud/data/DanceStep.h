#pragma once
#include <QtGlobal>
#include <span>
#include <vector>

// One value for every drone and frame of a show: `grid[drone][frame]`.
template <class T>
class DanceGrid {
public:
    DanceGrid() = default;
    DanceGrid(int droneCount, int frameCount)
        : m_FrameCount(frameCount), m_Values(size_t(droneCount) * size_t(frameCount)) {}

    std::span<T> operator[](int drone) { return {m_Values.data() + Begin(drone), size_t(m_FrameCount)}; }
    std::span<const T> operator[](int drone) const { return {m_Values.data() + Begin(drone), size_t(m_FrameCount)}; }

private:
    size_t Begin(int drone) const { return size_t(drone) * size_t(m_FrameCount); }

    int m_FrameCount = 0;
    std::vector<T> m_Values;
};

// A show as it is danced: 30 frames a second for every drone. Its drones are numbered from 0 in the grids; what a drone
// is called stands in `DanceStepId`.
struct DanceStep {
    static constexpr int FramesPerSecond = 30;

    DanceStep() = default;
    DanceStep(int droneCount, int frameCount)
        : x(droneCount, frameCount),
          y(droneCount, frameCount),
          z(droneCount, frameCount),
          r(droneCount, frameCount),
          g(droneCount, frameCount),
          b(droneCount, frameCount),
          yaw(droneCount, frameCount),
          ctr(droneCount, frameCount),
          DanceStepId(droneCount),
          m_FrameCount(frameCount) {}

    int DroneCount() const { return int(DanceStepId.size()); }
    int FrameCount() const { return m_FrameCount; }

    DanceGrid<float> x, y, z;      // metres; z is the height
    DanceGrid<quint8> r, g, b;     // the light
    DanceGrid<qint16> yaw;         // hundredths of a degree, clockwise
    DanceGrid<quint8> ctr;         // 1 while the drone lifts off, 4 while it touches down
    std::vector<int> DanceStepId;  // plane ids

private:
    int m_FrameCount = 0;
};
