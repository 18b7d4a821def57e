/*
 * Plays a base station system from a timer: each tick opens one short connection to the
 * application, carrying queued frames out and bringing commands back. Connect counts the
 * connection, lets Report queue what is due, packs the queue and hands it to the link. When that
 * connection ends, the link gives back what it heard, and Obey records it, changes m_State through
 * Do and promises an answer for a later Report. Time is counted in connections, so delays and
 * measuring stand still while nothing connects.
 */
#include "peers/station/SimulatedStation.h"

#include <algorithm>

using enum StationCommand;

namespace {

constexpr int MostInOneConnection = 256;  // bytes that an application listens to
// Holds for the default interval of 100 ms; with another interval the reports still come every
// tenth connection.
constexpr int ConnectionsASecond = 10;
constexpr quint8 BaseStation = 2;

}  // namespace

// Any count but 6 or 8 gives just the four corners. Numbers are dealt after the insertion, so they
// equal the index: with 6 stations, right is 4 and left is 5.
std::vector<SimulatedStationState::Station> SimulatedStationState::Around(int count, double width, double length) {
    std::vector<Station> stations{{0, 0}, {width, 0}, {width, length}, {0, length}};
    const Station below{width / 2, 0}, right{width, length / 2}, above{width / 2, length}, left{0, length / 2};
    if (count == 6) stations.insert(stations.end(), {right, left});
    if (count == 8) stations.insert(stations.end(), {below, right, above, left});
    for (size_t i = 0; i < stations.size(); ++i) stations[i].number = quint16(i);
    return stations;
}

SimulatedStation::SimulatedStation(SimulatedStationState state) : m_State(std::move(state)) {
    m_Link.OnBeacon = [this] { Note("found the application"); };
    m_Link.OnHeard = [this](const QByteArray& bytes) {
        for (const StationFrame& frame : TakeStationFrames(bytes)) Obey(frame);
    };
    m_Link.OnRouter = [this](const QByteArray& bytes) {
        m_State.router = bytes;
        Note("learned the name of a router");
    };
    m_Timer.callOnTimeout([this] { Connect(); });
}

bool SimulatedStation::TurnOn() {
    if (!m_Link.Listen(m_State.address, m_State.beaconPort)) return false;
    m_Timer.start(m_State.interval);
    return true;
}

// Queued frames, promises and the connection count survive, so a station turned on again carries
// on from there once it has heard a beacon.
void SimulatedStation::TurnOff() {
    m_Timer.stop();
    m_Link.Close();
}

int SimulatedStation::TimesHeard(StationCommand command) const {
    return int(std::ranges::count(m_Heard, command, &StationFrame::Command));
}

// Searches backwards, because m_Heard grows at its end and is never cleared.
std::optional<StationFrame> SimulatedStation::Heard(StationCommand command) const {
    const auto isIt = [command](const StationFrame& frame) { return frame.Command() == command; };
    const auto latest = std::find_if(m_Heard.rbegin(), m_Heard.rend(), isIt);
    return latest == m_Heard.rend() ? std::nullopt : std::optional(*latest);
}

// Goes straight to the queue, past Refuse, Ignore and Delay, and without obeying the command
// again. Nothing happens if the command was never heard.
void SimulatedStation::Acknowledge(StationCommand command, quint8 result) {
    if (const auto frame = Heard(command)) Say(AnswerTo(*frame, result));
}

// ---- Speaking ----

void SimulatedStation::Connect() {
    // Read at every tick, so that a test can change the interval while the station runs.
    m_Timer.setInterval(m_State.interval);
    // The count must not rise here: promises fall due by it, and a tick without a connection would
    // use them up early.
    if (m_Silent || !m_Link.IsReady()) return;
    ++m_Connections;
    Report();
    QByteArray bytes;
    // The first frame goes out whatever its length, or a long one would block the queue for good.
    // With four stations, 61 bytes of system, 128 of positions and two scanned frames of 29 make
    // 247; a third would make 276 and waits for the next connection.
    while (!m_ToSay.empty() && (bytes.isEmpty() || bytes.size() + m_ToSay.front().size() <= MostInOneConnection)) {
        bytes += m_ToSay.front();
        m_ToSay.pop_front();
    }
    // Who says nothing gets nothing.
    if (bytes.isEmpty())
        bytes = QByteArray::fromHex(
            "680b01000000000000"
            "0116");
    m_Link.Say(bytes, m_State.applicationPort);
}

void SimulatedStation::Report() {
    // Comes before the promises, so that the stations are already measured when the answer to
    // Calibrate goes out in this same connection.
    if (m_Connections == m_MeasuredAt) {
        m_State.isMeasured = true;
        Note("measured where the stations are");
    }
    // The partition is stable to keep answers in the order of their commands. A command is heard
    // after its connection has reported, so an answer without delay leaves with the next one;
    // heard in connection 12 with a delay of 5, it leaves in 17.
    const auto isLater = [this](const Promise& promise) { return promise.due > m_Connections; };
    const auto due = std::ranges::stable_partition(m_Promises, isLater);
    for (const Promise& promise : due) Say(promise.answer);
    m_Promises.erase(due.begin(), due.end());

    // True for connections 1, 11, 21 and so on, so the application gets a system frame at the very
    // first one.
    if (m_Connections % ConnectionsASecond != 1) return;
    Say(SystemFrame());
    if (m_State.isMeasured && m_State.mode == SimulatedStationState::Positioning) SayPositions();
    if (m_IsScanning) SayScanned();
}

// Station i has its ten bytes from 20 + 10 * i, and the last byte is left for the sum: four
// stations make 20 + 40 + 1 = 61.
QByteArray SimulatedStation::SystemFrame() const {
    constexpr int Head = 20, StationLength = 10;
    const auto& stations = m_State.stations;
    StationFrame frame(0, Head + StationLength * int(stations.size()) + 1);
    frame.Set<quint8>(3, stations.size()).Set<quint8>(4, 100).Set<quint8>(5, m_State.band).Set<quint8>(13, 1);
    int offset = Head;
    for (const auto& station : stations) {
        frame.Set<quint8>(offset, 1);
        // Replaces as many bytes as it inserts, so the frame keeps its length. A version has to be
        // 4 bytes long to fill its field.
        frame.bytes.replace(offset + 1, station.version.size(), station.version);
        // The top bit tells that the station is online, the rest is the battery: 100 becomes 228
        // when online.
        frame.Set<quint8>(offset + 5, station.battery | (station.isOnline ? 0x80 : 0)).Set<quint8>(offset + 6, 1);
        offset += StationLength;
    }
    return frame.Finish();
}

std::vector<StationPlace> SimulatedStation::Places() const {
    std::vector<StationPlace> places;
    for (const auto& station : m_State.stations) places.push_back({station.x, station.y, station.height / 1000.});
    return places;
}

// Queues a frame for each station separately, so that Connect may spread them over several
// connections.
void SimulatedStation::SayScanned() {
    for (const auto& station : m_State.stations) {
        Say(StationFrame(quint8(Scan), 29)
                .Set<quint8>(3, 1)
                .Set<quint32>(4, 20250407)
                .Set<quint32>(8, 140130 + station.number)
                .Set<quint8>(12, BaseStation)
                .Set<quint16>(13, station.number)
                .Set<quint8>(15, m_State.band)
                .Set<quint8>(16, 1)
                .Set<quint8>(21, 100)
                .Set<quint8>(24, station.battery)
                .Finish());
    }
}

// ---- Obeying ----

void SimulatedStation::Obey(const StationFrame& frame) {
    // Recorded before the manners are looked at, so TimesHeard and Heard also know commands that
    // are ignored or refused.
    m_Heard.push_back(frame);
    const StationCommand command = frame.Command();
    const auto manner = m_Manners.find(command);
    const Manner how = manner == m_Manners.end() ? Manner() : manner->second;
    if (how.isIgnored) return;
    // Pieces of firmware get no answer; a finished update shows in the versions of the next system
    // frame.
    if (command == Firmware) return TakeFirmware(frame);
    // A refused command never reaches Do, so the state stays as it was and the answer carries 0.
    const quint8 result = how.isRefused ? 0 : Do(frame);
    const QByteArray answer = AnswerTo(frame, result);
    // Some commands, such as Scan, are obeyed without an answer.
    if (answer.isEmpty()) return;
    // Measuring takes its time, and is asked for again and again meanwhile.
    const bool isMeasuring = command == Calibrate && m_MeasuredAt > m_Connections && !how.isRefused;
    // Keeps one answer for all the requests. Calibrate heard in connection 5 is due in 25 with the
    // default 20; asked again in 9, the old promise goes and an equal one is made for 25.
    if (isMeasuring) std::erase_if(m_Promises, [&](const Promise& promise) { return promise.answer == answer; });
    m_Promises.push_back({(isMeasuring ? m_MeasuredAt : m_Connections) + how.delay, answer});
}

// Gives the result for the answer: 1, also for commands that change nothing here, and 0 only when
// SetNumber names an unknown station.
quint8 SimulatedStation::Do(const StationFrame& frame) {
    switch (frame.Command()) {
        case SetCapacity:
            m_State.capacity = frame.Get<quint8>(4);
            Note(QString("a system of %1 stations").arg(m_State.capacity));
            break;
        case SetHeights:
            // Heights lie two bytes apart from offset 6. A station beyond the end of the frame
            // gets 0, which is what Get gives there.
            for (size_t i = 0; i < m_State.stations.size(); ++i)
                m_State.stations[i].height = frame.Get<quint16>(6 + 2 * int(i));
            break;
        case SetMode:
            m_State.mode = frame.Get<quint8>(4);
            Note(m_State.mode == SimulatedStationState::Positioning ? "positions drones" : "takes data");
            break;
        case Calibrate:
            Measure();
            break;
        case SetNumber: {
            const auto station =
                std::ranges::find(m_State.stations, frame.Get<quint16>(5), &SimulatedStationState::Station::number);
            if (station == m_State.stations.end()) return 0;
            station->number = frame.Get<quint16>(7);
            // The old number comes from the frame, as the station has already lost it.
            Note(QString("station %1 is now %2").arg(frame.Get<quint16>(5)).arg(station->number));
            break;
        }
        case Scan:
            // Anything but 0 starts the scanned frames, which then come along with each system
            // frame; 0 ends them.
            m_IsScanning = frame.Get<quint8>(19);
            break;
        case SetBand:
            m_State.band = frame.Get<quint8>(11);
            Note(QString("on band %1").arg(m_State.band));
            break;
        default:
            break;
    }
    return 1;
}

void SimulatedStation::Measure() {
    // Also true while measuring, when m_MeasuredAt is still ahead. If the stations are measured in
    // connection 25, requests up to 34 change nothing and one in 35 starts anew. The initial -1
    // means never measured.
    const bool isJustMeasured = m_MeasuredAt >= 0 && m_MeasuredAt + ConnectionsASecond > m_Connections;
    if (isJustMeasured) return;  // who asked again didn't have the answer yet
    m_State.isMeasured = false;
    m_MeasuredAt = m_Connections + m_State.connectionsToMeasure;
    Note("measures where the stations are");
}

void SimulatedStation::TakeFirmware(const StationFrame& frame) {
    constexpr quint16 LastIndex = 0xFFFE;
    if (m_State.mode != SimulatedStationState::DataTransfer) return;
    // The index at offset 5 marks the last piece, and only that one can complete an update.
    const auto update = m_Firmware.Take(frame.Firmware(), frame.Get<quint16>(5) == LastIndex);
    if (!update) return;
    auto& stations = m_State.stations;
    // The first station is the connected one: an update for others goes to all but it, any other
    // update to it alone.
    for (auto station = stations.begin(); station != stations.end(); ++station)
        if (update->isForOthers == (station != stations.begin())) station->version = update->version;
    Note(update->isForOthers ? "the other stations run a new firmware" : "runs a new firmware");
}

// Reads m_State after Do has changed it, so SetCapacity reports the new capacity. Empty means that
// the command has no answer, and Obey then promises nothing.
QByteArray SimulatedStation::AnswerTo(const StationFrame& frame, quint8 result) const {
    const auto answer = [&](int length) {
        return StationFrame(quint8(frame.Command()), length).Set<quint8>(3, result);
    };
    switch (frame.Command()) {
        case SetCapacity:
            return answer(10)
                .Set<quint8>(4, frame.Get<quint8>(4))
                .Set<quint8>(5, result)
                .Set<quint8>(6, m_State.capacity)
                .Set<quint8>(7, 100)
                .Set<quint8>(8, 8)
                .Finish();
        case SetHeights:
            return answer(8).Set<quint8>(5, frame.Get<quint8>(5)).Set<quint8>(6, result).Finish();
        case SetMode:
            return answer(7).Set<quint8>(4, frame.Get<quint8>(4)).Set<quint8>(5, result).Finish();
        case Calibrate:
            return answer(7).Set<quint8>(4, result).Finish();
        case SetNumber:
            return answer(11)
                .Set<quint8>(4, BaseStation)
                .Set<quint16>(5, frame.Get<quint16>(5))
                .Set<quint16>(7, frame.Get<quint16>(7))
                .Set<quint8>(9, result)
                .Finish();
        case SetBand:
            return answer(14)
                .Set<quint8>(4, frame.Get<quint8>(4))
                .Set<quint8>(5, BaseStation)
                .Set<quint8>(11, frame.Get<quint8>(11))
                .Set<quint8>(12, result)
                .Finish();
        default:
            return {};
    }
}

void SimulatedStation::Note(const QString& event) const {
    // Calling an empty std::function throws, and a test need not set OnEvent.
    if (OnEvent) OnEvent(event);
}
