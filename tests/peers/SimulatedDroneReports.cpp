/*
 * Builds the messages that a simulated drone sends, from its state and its flight, with each value
 * at a fixed byte offset. The reports only read what they are given, so a change of the state
 * shows in the next one. AnswerTo picks one of four message layouts by the kind of command, and
 * takes Wi-Fi data from WifiData when the caller has no text.
 */
#include "peers/SimulatedDroneReports.h"

#include "peers/SimulatedDroneWifi.h"

#include <QDateTime>

#include <cmath>

namespace {

// These are answered with a message that has room for a text.
bool HasExtendedAnswer(const HeardCommand& order) {
    return order.command == DroneCommand::TakePhoto || order.command == DroneCommand::TakeVideo ||
           order.command == DroneCommand::GetRouter || IsChannelSurvey(order);
}

}  // namespace

DroneMessage BeaconOf(const SimulatedDroneState& state) {
    return DroneMessage(DroneMessage::Beacon)
        .SetText(0, 16, state.serial)
        .SetText(16, 16, state.address.toString().toUtf8())
        .Set<quint8>(32, state.id)
        .Set<quint8>(33, state.wifiMode)
        .Set<quint8>(34, state.boundTo);
}

// The free space is worked out here: of 16777216 kilobytes with 1048576 used, 15728640 are left.
DroneMessage StatusOf(const SimulatedDroneState& state) {
    return DroneMessage(DroneMessage::Status)
        .Set<qint64>(0, state.storage)
        .Set<qint64>(8, state.storage - state.storageUsed)
        .Set<qint64>(16, state.storageUsed)
        .Set<quint16>(24, state.id)
        .Set<quint8>(26, state.streaming)
        .Set<quint8>(29, state.recording)
        .Set<qint8>(31, state.cameraTilt)
        .Set<quint8>(33, state.wifiMode);
}

DroneMessage StatsOf(const SimulatedDroneState& state, const SimulatedDroneFlight& flight) {
    // The remainder has the sign of the heading, so a negative one gets 360 added below: -90
    // becomes 270 and is sent as 27000 hundredths of a degree.
    const double turnedLeft = std::fmod(flight.Heading(), 360);
    const auto phase = flight.CurrentPhase();
    // The flight itself stays in Standby; Ready is only put in its place in the report, once the
    // drone knows its place.
    const bool isReady = phase == SimulatedDroneFlight::Phase::Standby && state.knowsItsPlace;
    // Either the codes or the stations are enough to know where it is. Without both, X and Y are
    // sent as 0.
    const bool isFound = state.sensorsHealthy & SimulatedDroneState::QrPositioning || state.isAmongStations();
    return DroneMessage(DroneMessage::Stats)
        .Set<quint64>(0, QDateTime::currentMSecsSinceEpoch() * 1000)
        .Set<quint64>(8, flight.TimeInTheAir().count() * 1000)
        .Set<qint16>(24, std::lround(flight.Height()))
        .Set<qint16>(26, isFound ? std::lround(flight.X()) : 0)
        .Set<qint16>(28, isFound ? std::lround(-flight.Y()) : 0)  // to the right
        .Set<qint16>(30, std::lround(flight.Height()))
        .Set<quint16>(32, std::lround((turnedLeft < 0 ? turnedLeft + 360 : turnedLeft) * 100))
        .Set<quint16>(34, state.sensorsPresent)
        .Set<quint16>(36, state.sensorsHealthy)
        .Set<quint16>(38, state.id)
        .Set<quint16>(40, state.firmwareVersion)
        .Set<quint16>(42, state.systemVersion)
        .Set<qint32>(46, state.danceId)
        .SetText(54, 16, state.danceMd5)
        .Set<quint8>(88, std::ceil(state.battery))
        .Set<quint8>(90, state.lightMode)
        .Set<qint8>(93, state.temperature)
        .Set<quint8>(95, quint8(isReady ? SimulatedDroneFlight::Phase::Ready : phase));
}

// The heading goes from -180 to 180 here, unlike in StatsOf, because hundredths of a degree must
// fit a signed 16-bit number that ends at 32767: 270 becomes -90 and is sent as -9000.
DroneMessage FlightDataOf(const SimulatedDroneState& state, const SimulatedDroneFlight& flight) {
    const SimulatedDroneFlight::Way speed = flight.Speed(), way = flight.SinceTakeOff();
    return DroneMessage(DroneMessage::FlightData)
        .Set<float>(0, flight.Height())
        .Set<qint16>(8, std::lround(std::remainder(flight.Heading(), 360) * 100))
        .Set<qint16>(16, std::lround(speed.right))
        .Set<qint16>(18, std::lround(speed.ahead))
        .Set<qint16>(20, std::lround(flight.Climb()))
        .Set<qint16>(22, std::lround(way.right))
        .Set<qint16>(24, std::lround(way.ahead))
        .Set<qint16>(26, std::lround(flight.Height()))
        .Set<qint16>(28, std::lround(flight.Height()))
        .Set<quint8>(30, state.surroundings.obstacles)
        .Set<quint8>(31, std::ceil(state.battery));
}

// The order of the checks matters: flight commands and file commands have layouts of their own,
// and only the rest choose between the extended and the system answer.
DroneMessage AnswerTo(const HeardCommand& order, const SimulatedDroneState& state, quint8 result,
                      const QByteArray& text) {
    // Only the low byte of the command is sent back.
    const quint8 code = quint16(order.command) & 0xFF;
    if (order.IsFlight())
        return DroneMessage(DroneMessage::FlightAnswer)
            .Set<quint16>(0, state.id)
            .Set<quint16>(2, order.token)
            .Set<quint8>(4, code)
            .Set<quint8>(5, result)
            .Set<quint8>(6, order.type);
    if (order.command == DroneCommand::AcceptFile || order.command == DroneCommand::CheckFile)
        return DroneMessage(DroneMessage::FileAnswer).Set<quint32>(4, state.id).Set<quint8>(8, result);
    // A text forces this layout for other commands too, since the system answer has no room for
    // it. An empty text is filled from WifiData, but only if the result isn't 0, so a failed order
    // tells nothing. A channel survey sends the current channel where the others repeat their
    // type.
    if (HasExtendedAnswer(order) || !text.isEmpty())
        return DroneMessage(DroneMessage::ExtendedAnswer)
            .Set<quint32>(0, order.token)
            .Set<quint16>(4, state.id)
            .Set<quint8>(6, code)
            .Set<quint8>(7, result)
            .Set<quint8>(8, IsChannelSurvey(order) ? state.wifiChannel : order.type)
            .SetText(9, 64, text.isEmpty() && result ? WifiData(order, state) : text);
    // The token gets a single byte here, against two in a flight answer and four in an extended
    // one.
    return DroneMessage(DroneMessage::SystemAnswer)
        .Set<quint16>(0, state.id)
        .Set<quint8>(2, order.token)
        .Set<quint8>(3, code)
        .Set<quint8>(4, result)
        .Set<quint8>(5, order.type);
}
