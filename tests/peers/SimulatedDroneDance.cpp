/*
 * Reads a show into frames and plays them on the flight and the light, by a clock that can be set.
 * Learn fills the frames, while Obey takes the clock, the origin and the moment to begin. Step
 * then picks the frame that belongs to the present time, until the frames run out or the flight
 * stops.
 */
#include "peers/SimulatedDroneDance.h"

#include <algorithm>

namespace {

constexpr int HeadSize = 44, FrameSize = 12;
constexpr double HeightWithoutShow = 100;

// Without the cast to quint32 a negative param4 would fill the high half with ones.
qint64 TimeIn(const HeardCommand& order) { return qint64(order.param3) << 32 | quint32(order.param4); }

}  // namespace

void SimulatedDroneDance::Learn(const SimulatedDroneFiles::File& file) {
    if (file.type != FileType) return;
    const auto number = [&](auto zero, int place) {
        return qFromLittleEndian<decltype(zero)>(file.content.constData() + place);
    };
    m_Frames.clear();
    if (file.content.size() < HeadSize) return;
    m_FramesASecond = number(float(), 8);
    // An incomplete frame at the end is left out: 73 bytes hold 2 frames, and 5 bytes are ignored.
    for (int place = HeadSize; place + FrameSize <= file.content.size(); place += FrameSize) {
        m_Frames.push_back(
            {.right = double(number(qint16(), place)),
             .ahead = double(number(qint16(), place + 2)),
             .height = double(number(qint16(), place + 4)),
             .heading = -number(qint16(), place + 10) / 100.0,
             .light = QColor(number(quint8(), place + 6), number(quint8(), place + 7), number(quint8(), place + 8))});
    }
    m_State.danceId = file.name.section('|', 1).toInt();
    m_State.danceMd5 = file.md5;
}

bool SimulatedDroneDance::Obey(const HeardCommand& order, Time now) {
    constexpr int off = 1;
    switch (order.command) {
        case DroneCommand::SetClock:
            // With a start of 0, ClockAt gives the bare steady time. Told 1,000,000 at 5 s, the
            // start becomes 995,000, so at 7 s the clock shows 1,002,000.
            m_ClockStart = 0;
            m_ClockStart = double(TimeIn(order)) - ClockAt(now);
            return true;
        case DroneCommand::SetOrigin:
            m_Origin = QPointF(order.x, order.y);
            return true;
        case DroneCommand::BeginShow:
            if (m_Flight.Airborne()) return false;
            m_Begin = double(TimeIn(order));
            return true;
        case DroneCommand::EraseShow:
            // m_Begin stays, so a show still due finds no frames in Step and only takes off.
            m_Frames.clear();
            m_State.danceId = 0;
            m_State.danceMd5.clear();
            return true;
        case DroneCommand::UseQrMat:
            m_State.knowsItsPlace = true;
            m_State.sensorsHealthy &= ~SimulatedDroneState::QrPositioning;
            if (order.type != off) m_State.sensorsHealthy |= SimulatedDroneState::QrPositioning;
            return true;
        default:
            return true;
    }
}

// A drone on the ground has nothing to land: the order to begin stays, whatever it is told in between.
void SimulatedDroneDance::Step(Time now, std::chrono::milliseconds tick) {
    if (!m_Begin) return;
    const double seconds = (ClockAt(now) - *m_Begin) / 1000;
    if (seconds < 0) return;
    if (m_Frames.empty()) {  // without a show it waits in the air
        m_Flight.TakeOff(HeightWithoutShow);
        return End();
    }
    // Asked only after the first frame, because the drone may begin on the ground.
    const bool isStopped = m_IsDancing && m_Flight.CurrentPhase() != SimulatedDroneFlight::Phase::Flying;
    if (isStopped) return End();
    m_IsDancing = true;
    // The frame follows from the clock and not from counting steps, so late steps skip frames: 2.5
    // s at 30 a second is frame 75.
    const double frame = seconds * m_FramesASecond;
    if (frame >= m_Frames.size()) {
        m_Flight.Land();
        return End();
    }
    const auto& [right, ahead, height, heading, light] = m_Frames[size_t(frame)];
    // The flight's second axis points left, hence the signs: 50 to the right with an origin x of
    // 20 gives -70.
    m_Flight.Follow({ahead + m_Origin.y(), -right - m_Origin.x(), height, heading}, tick);
    m_Light.ShineInShow(light);
}

void SimulatedDroneDance::End() {
    m_Begin.reset();
    m_IsDancing = false;
    m_Light.EndShow();
}
