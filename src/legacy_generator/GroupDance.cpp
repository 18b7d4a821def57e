/*
 * Flies the drones as one formation, either along a precomputed table or by the same motion for
 * each of them. m_Offset holds how far the formation has moved from where the tables expect it;
 * the motions update it and Fly adds it to each place. Each call adds the same number of frames to
 * the drones as long as they share height and speed, which keeps them in step.
 */
#include "legacy_generator/GroupDance.h"

#include "legacy_generator/DanceMat.h"

#include <algorithm>

using namespace Modules::Communication;

static constexpr double FlightHeight = 1;  // at which formations change, as long as nobody moves them up
static constexpr double Border = 32;

GroupDance::GroupDance() {
    // Two rows of four, 100 cm apart: drone 5 starts at x = 100, y = 100.
    for (size_t k = 0; k < m_Drones.size(); ++k)
        m_Drones[k].setInitPosition(double(k % 4 * 100), double(k / 4 * 100), 0);
}

// `place` turns a place in the table, which knows nothing of how the formation has moved, into the real one.
void GroupDance::Fly(const FormationFlight& flight, const std::function<void(Frame&)>& place) {
    if (flight.matName.isEmpty()) return;
    // Read before the first frame is added, so a flight that throws here leaves the drones as they
    // were.
    const DanceMat mat = getMatValue(flight.matName);
    for (size_t k = 0; k < m_Drones.size(); ++k) {
        Frame frame = m_Drones[k].Last();
        for (size_t i = 0; i < mat.x[k].size(); ++i) {
            frame.x = m_Offset.x + mat.x[k][i];
            frame.y = m_Offset.y + mat.y[k][i];
            // The height comes without the offset; `place` decides whether to keep, shift or
            // replace it.
            frame.z = mat.z[k][i];
            place(frame);
            m_Drones[k].Add(frame);
        }
    }
}

static void MarkNearGround(Frame& frame, int control) {
    constexpr double EndOfGround = 0.4;
    frame.yaw = 0;
    frame.ctr = frame.z > 0 && frame.z < EndOfGround ? control : Control::Flight;
}

void GroupDance::all_takeoff() {
    Fly(FormationFlights::TakeOff, [](Frame& frame) { MarkNearGround(frame, Control::TakeOff); });
}

void GroupDance::all_landing() {
    // The landing table is used with its own heights, so the formation first sinks to 1 m, which
    // also brings m_Offset.z to 0.
    all_movedown(m_Drones[0].Last().z - FlightHeight);
    Fly(FormationFlights::Landing, [](Frame& frame) { MarkNearGround(frame, Control::Landing); });
}

void GroupDance::Change(Formation from, Formation to) {
    // The table's own height is dropped: with an offset of 2 the formation changes at 3 m.
    Fly(FormationFlights::Change(from, to), [this](Frame& frame) { frame.z = m_Offset.z + FlightHeight; });
}

void GroupDance::Rotate(Formation formation, bool isClockwise) {
    Fly(FormationFlights::Rotation(formation, isClockwise),
        [this](Frame& frame) { frame.z = m_Offset.z + FlightHeight; });
}

void GroupDance::Wave(Formation formation) {
    constexpr double AboveFlight = 0.5;  // of the tables
    // Here the table's height is the wave and must stay; an offset of 2 lifts a height of 0.5 to
    // 2.
    Fly(FormationFlights::Wave(formation), [this](Frame& frame) { frame.z += m_Offset.z - AboveFlight; });
}

void GroupDance::all_waitsec(int seconds) {
    for (DanceGeneratedUtils& drone : m_Drones) drone.waitSec(std::min(seconds, LongestWait));
}

void GroupDance::all_moveup(double distance) {
    for (DanceGeneratedUtils& drone : m_Drones) drone.move_up(distance);
    // Taken from where the first drone really is, since move_up may stop at the ceiling before the
    // whole distance.
    m_Offset.z = m_Drones[0].Last().z - FlightHeight;
}

void GroupDance::all_movedown(double distance) {
    for (DanceGeneratedUtils& drone : m_Drones) drone.move_down(distance);
    m_Offset.z = m_Drones[0].Last().z - FlightHeight;
}

// When one drone is at the border, all wait until their time is over.
void GroupDance::Move(double distance, int directionX, int directionY) {
    const double step = m_Drones[0].step();
    const auto isFree = [&](const DanceGeneratedUtils& drone) {
        const Frame frame = drone.Last();
        // With one direction 0 and the other 1 or -1, the sum is the coordinate along the way.
        // Going towards negative x from -31.98, a step of 0.0333 gives more than 32, so the drone
        // isn't free.
        return frame.x * directionX + frame.y * directionY + step < Border;
    };
    for (double rest = distance; rest > 0; rest -= float(step)) {
        // A length of 0 still adds frames below, so the motion takes its full time.
        const double length = std::ranges::all_of(m_Drones, isFree) ? std::min(step, rest) : 0;
        // The offset moves with the drones; otherwise the next table would throw them back to the
        // old place.
        m_Offset.x += length * directionX;
        m_Offset.y += length * directionY;
        for (DanceGeneratedUtils& drone : m_Drones) {
            Frame frame = drone.Last();
            frame.x += length * directionX;
            frame.y += length * directionY;
            drone.Add(frame);
        }
    }
}

void GroupDance::all_turnleft() {
    // 720 frames, or 24 seconds, for the full turn.
    for (DanceGeneratedUtils& drone : m_Drones) drone.Turn(360, -0.5);
}

void GroupDance::all_turnright() {
    for (DanceGeneratedUtils& drone : m_Drones) drone.Turn(360, 0.5);
}

void GroupDance::Light(const RGBColor& colour) {
    for (DanceGeneratedUtils& drone : m_Drones) {
        // Restarted for each drone, so breath and colour change at the same frames throughout the
        // formation.
        drone.RestartLight();
        drone.Light(colour);
    }
}
