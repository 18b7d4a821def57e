#pragma once

#include "peers/DroneCommand.h"
#include "peers/SimulatedDroneFiles.h"
#include "peers/SimulatedDroneFlight.h"
#include "peers/SimulatedDroneLight.h"
#include "peers/SimulatedDroneState.h"

#include <QPointF>

#include <optional>
#include <vector>

// What makes a simulated drone a dancer: its part of a show, a clock that the application sets, and the moment at which
// all begin. It then goes through the places and lights of its file, and lands at the end.
class SimulatedDroneDance {
public:
    using Time = std::chrono::duration<double>;  // steady
    static constexpr quint8 FileType = 2;        // of the files that shows are made of

    SimulatedDroneDance(SimulatedDroneState& state, SimulatedDroneFlight& flight, SimulatedDroneLight& light)
        : m_State(state), m_Flight(flight), m_Light(light) {}

    // A file that arrived, or was here already and is wanted again. Other files than those of shows change nothing.
    void Learn(const SimulatedDroneFiles::File& file);

    bool Obey(const HeardCommand& order, Time now);  // false when it can't
    void Step(Time now, std::chrono::milliseconds tick);

    // Milliseconds of Unix time, as the drone believes.
    double ClockAt(Time now) const { return m_ClockStart + std::chrono::duration<double, std::milli>(now).count(); }

private:
    struct Frame {
        double right, ahead, height;  // centimetres
        double heading;               // degrees to the left
        QColor light;
    };
    void End();

    SimulatedDroneState& m_State;
    SimulatedDroneFlight& m_Flight;
    SimulatedDroneLight& m_Light;

    std::vector<Frame> m_Frames;
    double m_FramesASecond = 30;
    QPointF m_Origin;  // of the show on the mat, in centimetres
    double m_ClockStart = 0;
    std::optional<double> m_Begin;  // by its clock
    bool m_IsDancing = false;
};
