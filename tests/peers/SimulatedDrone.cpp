#include "peers/SimulatedDrone.h"

#include "peers/SimulatedDroneReports.h"
#include "peers/SimulatedDroneWifi.h"

#include <QRandomGenerator>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

using namespace std::chrono_literals;
using enum DroneCommand;

namespace {

constexpr auto Tick = 50ms;
constexpr double DrainInFlight = 0.1, DrainOnGround = 0.002;  // percent a second
constexpr double FlipBattery = 30;

enum Result : quint8 {
    Failed = 0,
    Accepted = 1,
    AlreadyRecording = 2,
    WrongHeight = 241,
    BatteryTooLow = 242,
    Finished = 255,
};

}  // namespace

SimulatedDrone::SimulatedDrone(SimulatedDroneState state) : m_State(std::move(state)), m_JoinedWifi(m_State.wifiMode) {
    if (m_State.serial.isEmpty()) m_State.serial = "SIM" + QByteArray::number(m_State.id).rightJustified(4, '0');
    if (m_State.ownWifi.name.empty()) m_State.ownWifi.name = "Tavi-" + m_State.serial.toStdString();

    m_Link.OnMessage = [this](const DroneMessage& message) { Hear(message); };
    m_Link.OnLinked = [this] {
        Note("linked with " + m_Link.Application().toString());
        m_State.boundTo = quint8(m_Link.Application().toIPv4Address());
        Send(StatusOf(m_State));
    };
    m_Link.OnEnded = [this] {
        Note("link ended");
        m_State.boundTo = SimulatedDroneState::Nobody;
        m_Eye.Close();
        SwitchVideo(false);
    };
    m_Link.OnNoise = [this](int bytes) {
        m_NoiseBytes += bytes;
        Note(QString("heard %1 bytes that are no message").arg(bytes));
    };
    m_Files.OnContent = [this](SimulatedDroneFiles::ContentAnswer answer) {
        Note(answer == SimulatedDroneFiles::Received ? "took the file " + Files().back().name : "got a broken file");
        if (answer == SimulatedDroneFiles::Received) m_Dance.Learn(Files().back());
        const HeardCommand order{.command = CheckFile};
        if (!AnswerAsTold(order)) Reply(order, answer);
    };
    m_Timer.setTimerType(Qt::PreciseTimer);
    m_Timer.callOnTimeout([this] { Step(); });
}

bool SimulatedDrone::TurnOn() {
    if (!m_Link.Listen(m_State.address) || !m_Album.TurnOn(m_State.address)) return false;
    Note("on at " + m_State.address.toString());
    m_Timer.start(Tick);
    Announce();
    return true;
}

void SimulatedDrone::TurnOff() {
    m_Timer.stop();
    m_Link.Close();
    m_Album.TurnOff();
    SwitchRecording(false);
    m_Program.Stop();
    m_Calibration = {};
    const double x = m_Flight.X(), y = m_Flight.Y();
    m_Flight = {};
    m_Flight.Carry(x, y);
    m_Motion.reset();
    m_Eye.Close();
    m_Promises.clear();
    Note("off");
}

void SimulatedDrone::Advance(std::chrono::milliseconds time) {
    for (; time >= Tick; time -= Tick) {
        m_Advanced += Tick;
        Step();
    }
}

SimulatedDroneDance::Time SimulatedDrone::Time() const {
    return std::chrono::steady_clock::now().time_since_epoch() + m_Advanced;
}

std::optional<HeardCommand> SimulatedDrone::Heard(DroneCommand command) const {
    const auto isIt = [command](const HeardCommand& heard) { return heard.command == command; };
    const auto latest = std::find_if(m_Commands.rbegin(), m_Commands.rend(), isIt);
    return latest == m_Commands.rend() ? std::nullopt : std::optional(*latest);
}

int SimulatedDrone::TimesHeard(DroneCommand command) const {
    return int(std::ranges::count(m_Commands, command, &HeardCommand::command));
}

std::optional<DroneMessage> SimulatedDrone::Heard(DroneMessage::Id id) const {
    const auto heard = m_Heard.find(id);
    return heard == m_Heard.end() ? std::nullopt : heard->second.second;
}

int SimulatedDrone::TimesHeard(DroneMessage::Id id) const {
    const auto heard = m_Heard.find(id);
    return heard == m_Heard.end() ? 0 : heard->second.first;
}

void SimulatedDrone::Answer(DroneCommand command, quint8 result, const QByteArray& text) {
    Manner& manner = m_Manners[command];
    manner.told = true;
    manner.result = result;
    manner.text = text;
}

void SimulatedDrone::Ignore(DroneCommand command) {
    Manner& manner = m_Manners[command];
    manner.told = true;
    manner.result.reset();
}

void SimulatedDrone::Acknowledge(DroneCommand command, quint8 result, const QByteArray& text) {
    Send(AnswerTo(Heard(command).value_or(HeardCommand{.command = command}), m_State, result, text));
}

void SimulatedDrone::HitByLaser(const QByteArray& serialOfShooter) {
    if (!m_State.receivesLaser) return;
    Send(AnswerTo({.command = UseLaser}, m_State, Accepted, serialOfShooter + "-1"));
}

void SimulatedDrone::Warn(quint32 textId, const QByteArray& text) {
    Send(DroneMessage(DroneMessage::StatusText).Set<quint32>(0, textId).SetText(5, 50, text));
}

void SimulatedDrone::Send(const DroneMessage& message) {
    if (!m_Silent) m_Link.Send(message.ToFrame(m_Sequence++, m_State.id));
}

bool SimulatedDrone::ChangeAddress(const QHostAddress& address) {
    m_State.address = address;
    m_Album.TurnOff();
    return m_Link.Listen(address) && m_Album.TurnOn(address);
}

void SimulatedDrone::SendGarbage() {
    QByteArray garbage(300, '\0');
    QRandomGenerator random(m_Sequence);
    std::ranges::generate(garbage, [&random] { return char(random.bounded(256)); });
    SendBytes(garbage);
}

void SimulatedDrone::SendHalfFrame() {
    const QByteArray frame = StatsOf(m_State, m_Flight).ToFrame(m_Sequence++, m_State.id);
    SendBytes(frame.left(frame.size() / 2));
}

void SimulatedDrone::AnnounceBytes(const QByteArray& bytes) {
    m_Link.SendDatagram(bytes, m_State.announceTo, m_State.announcePort);
}

void SimulatedDrone::Step() {
    m_Now += Tick;
    if (IsOff()) return;
    // Nobody stays linked over a network that is no more.
    if (std::exchange(m_JoinedWifi, m_State.wifiMode) != m_State.wifiMode) m_Link.EndLink();
    m_Flight.Step(Tick);
    m_Dance.Step(Time(), Tick);
    m_Program.Step();
    m_State.lightMode = m_Light.ModeAt(Time());
    m_FlightLog.Step(Tick, m_State, m_Flight);
    CameraPose eye = Eye();
    eye.x -= m_State.lawn.x();
    eye.y -= m_State.lawn.y();
    m_Camera.Look(eye, m_State.othersInSight());
    const double drain = m_Flight.Airborne() ? DrainInFlight : DrainOnGround;
    m_State.battery = std::max(0.0, m_State.battery - drain * std::chrono::duration<double>(Tick).count());
    if (m_State.battery == 0) m_Flight.Land();

    NotePhase();
    if (m_Motion && !m_Flight.Busy()) Reply(*std::exchange(m_Motion, std::nullopt), Finished);
    if (const auto remark = m_Calibration.Step(Tick)) Warn(remark->id, remark->text);
    WatchTarget();
    KeepPromises();
    Report();
}

CameraPose SimulatedDrone::Eye() const {
    return {.x = m_Flight.X() / 100,
            .y = m_Flight.Y() / 100,
            .height = m_Flight.Height() / 100,
            .heading = m_Flight.Heading(),
            .tilt = double(m_State.cameraTilt)};
}

// It was told to shut down or to restart.
bool SimulatedDrone::IsOff() {
    using enum SimulatedDroneSystem::Power;
    const auto power = m_System.Step(Tick, m_State);
    if (power == GoesOff) {
        TurnOff();
        m_Timer.start(Tick);  // until it comes back
    }
    if (power == ComesOn) TurnOn();
    return power != IsOn;
}

// The drone turns with what it keeps its eye on, unless it has something else to do.
void SimulatedDrone::WatchTarget() {
    if (!m_Eye.IsOpen()) return;
    constexpr QSize size = SimulatedDroneEye::PictureSize;
    const QRect target = m_Eye.Find(m_Camera.TakePhoto(size)).toRect();
    Send(DroneMessage(DroneMessage::TrackedTarget)
             .Set<quint64>(0, m_Now.count())
             .Set<quint32>(8, target.x())
             .Set<quint32>(12, target.y())
             .Set<quint32>(16, target.width())
             .Set<quint32>(20, target.height()));
    const double aside = target.isEmpty() ? 0 : size.width() / 2.0 - target.center().x();
    const bool isFree =
        m_Flight.CurrentPhase() == SimulatedDroneFlight::Phase::Flying && !m_Flight.Steered() && !m_Flight.Busy();
    if (isFree && std::abs(aside) > 0.03 * size.width())
        m_Flight.Turn(std::atan(aside / size.width() / CameraFocus) * 180 / std::numbers::pi, 30);
}

void SimulatedDrone::NotePhase() {
    using enum SimulatedDroneFlight::Phase;
    const auto phase = m_Flight.CurrentPhase();
    if (std::exchange(m_NotedPhase, phase) == phase) return;
    switch (phase) {
        case Standby:
            return Note("landed");
        case Ready:
            return Note("motors on");
        case TakingOff:
            return Note("takes off");
        case Flying:
            return Note("flies");
        case Landing:
            return Note("lands");
        case Stunt:
            return Note("flips");
    }
}

void SimulatedDrone::KeepPromises() {
    const auto isLater = [this](const Promise& promise) { return promise.due > m_Now; };
    const auto due = std::ranges::stable_partition(m_Promises, isLater);
    for (const Promise& promise : due) Send(promise.message);
    m_Promises.erase(due.begin(), due.end());
}

void SimulatedDrone::Report() {
    if (m_Now % 100ms == 0ms) Send(FlightDataOf(m_State, m_Flight));
    if (m_Now % 1s == 500ms) Send(StatsOf(m_State, m_Flight));  // nobody may rely on both at once
    if (m_Now % 1s != 0ms) return;
    Send(StatusOf(m_State));
    Announce();
}

void SimulatedDrone::Announce() {
    if (!m_Silent) AnnounceBytes(BeaconOf(m_State).ToFrame(m_Sequence++, m_State.id));
}

void SimulatedDrone::Hear(const DroneMessage& message) {
    auto& [times, latest] = m_Heard[message.id];
    ++times;
    latest = message;

    if (message.id == DroneMessage::ManualControl) {
        m_Flight.Steer({.forward = message.Get<qint16>(0),
                        .right = message.Get<qint16>(2),
                        .up = message.Get<qint16>(4),
                        .turnRight = message.Get<qint16>(6)});
    } else if (message.id == DroneMessage::TrackTarget) {
        m_Eye.Hear(message);
        Note(m_Eye.IsOpen() ? "watches something" : "watches nothing");
    } else if (message.id == DroneMessage::Beacon) {  // the application borrows it to stop a drone's own program
        const bool isMine = message.GetText(0, 16) == m_State.serial;
        if (isMine && m_Program.IsRunning()) {
            Note("stops its program");
            m_Program.Stop();
        }
    } else if (message.id == DroneMessage::FileHeader) {
        const HeardCommand order{.command = AcceptFile};
        if (AnswerAsTold(order)) return;
        const auto answer = m_Files.Expect(message, m_State.address);
        if (answer == SimulatedDroneFiles::AlreadyHere) m_Dance.Learn(Files().back());
        Reply(order, answer);
    } else if (const std::optional<HeardCommand> order = HeardCommand::From(message)) {
        m_Commands.push_back(*order);
        Obey(*order);
    } else {
        Look(message);
    }
}

// A new request ends the one before.
void SimulatedDrone::Look(const DroneMessage& request) {
    const auto isSame = [&](const Promise& promise) { return promise.message.id == request.id; };
    const bool ends = std::erase_if(m_Promises, isSame) > 0, walks = request.id == DroneMessage::LineWalking;
    if (ends && walks && m_Flight.CurrentPhase() == SimulatedDroneFlight::Phase::Flying) m_Flight.Hold(0);
    const std::optional<Sighting> sighting = LookFor(request, m_State.surroundings);
    if (!sighting) return;
    if (walks) m_Flight.Move(request.Get<quint32>(4), 0, 0, LineSpeed);
    m_Promises.push_back({m_Now + sighting->after, sighting->answer});
}

void SimulatedDrone::Obey(const HeardCommand& order) {
    const bool flight = order.IsFlight();
    if (flight && (m_State.id < order.startId || m_State.id > order.endId)) return;
    if (AnswerAsTold(order)) return;
    if (const std::optional<quint8> result = Fly(order)) {
        if (result == Accepted) m_Motion = order;
        return Reply(order, *result);
    }
    const quint8 result = Do(order);
    const bool takesTime = order.command == WriteFirmware;
    if (flight || order.ack) Reply(order, result, takesTime ? SimulatedDroneSystem::WritingTime : 0s);
    if (order.command == RunProgram && result == Accepted) m_Link.EndLink();  // it flies alone
}

bool SimulatedDrone::AnswerAsTold(const HeardCommand& order) {
    const auto manner = m_Manners.find(order.command);
    if (manner == m_Manners.end() || !manner->second.told) return false;
    if (manner->second.result) Reply(order, *manner->second.result);
    return true;
}

// Starts a motion and says whether it is possible; none when the command is no motion.
std::optional<quint8> SimulatedDrone::Fly(const HeardCommand& order) {
    const auto answer = [](bool started) { return started ? Accepted : WrongHeight; };
    const double amount = std::abs(order.param1);
    switch (order.command) {
        case TakeOff:
            m_Flight.TakeOff(order.param1);
            return Accepted;
        case Land:
            m_Flight.Land();
            return Accepted;
        case UpDown:
        case ForwardBack:
        case LeftRight:
            return answer(m_Flight.Move(order.x, order.y, order.z, amount));
        // These two count to the right, ahead and up.
        case FlyStraight:
            return answer(m_Flight.Move(order.y, -order.x, order.z, amount));
        case FlyCurve:
            return answer(m_Flight.Curve(order.y, -order.x, order.z, amount, order.param1 < 0));
        case Turn:
            return answer(m_Flight.Turn(order.yaw, amount));
        case TurnAround:
            return answer(m_Flight.Turn(order.param1 * 360, 120));
        case Hold:
            return answer(m_Flight.Hold(order.param1 + order.param2 / 10.0));
        case Flip:
            return m_State.battery < FlipBattery ? BatteryTooLow : answer(m_Flight.Flip());
        case Bounce:
            return answer(m_Flight.Bounce(order.z, int(amount)));
        case Circle:
            return answer(m_Flight.Circle(order.param1));
        case VerticalCircle:
            return answer(m_Flight.VerticalCircle(order.param1));
        default:
            return std::nullopt;
    }
}

quint8 SimulatedDrone::Do(const HeardCommand& order) {
    constexpr int off = 1, tiltUpTo = 0, tiltReset = 4, tiltUp = 5;
    constexpr double speedOfMode = 100;  // slow, usual or fast
    constexpr int shootOnce = 0, shootSeries = 1, receiveLaser = 2, ignoreLaser = 3, shootOn = 4;
    switch (order.command) {
        case Arm:
            m_Flight.Arm();
            break;
        case Disarm:
            m_Flight.Disarm();
            break;
        case SetVelocity:
            m_Flight.SetStickSpeed(order.param2 > 0 ? order.param2 : order.param1 * speedOfMode);
            break;
        case SetParameters:
            m_Flight.SetStickSpeed((order.param3 & 0xFF) * speedOfMode);
            break;
        case ChangeId:
            m_State.id = order.param1;
            break;
        case EnableLed:
        case DisableLed:
        case CancelLight:
            m_Light.Obey(order, Time());
            break;
        // Programs wait until the light has shone.
        case SetLight:
            m_Light.Obey(order, Time());
            Reply(order, Finished, std::chrono::seconds(order.param1) + Tick);
            break;
        case SetAvoidance:
        case ForgetLevel:
            Reply(order, Finished, Tick);
            break;
        case CalibrateAccelerometer:
        case EndAccelerometer:
        case CalibrateCompass:
        case EndCompass:
        case CalibrateLevel:
        case EndLevel:
            m_Calibration.Obey(order.command, m_State.turnedWell);
            break;
        case WriteFirmware:
            Note("writes its firmware");
            return m_System.Write(Files(), m_State);
        case RunProgram: {
            constexpr int cannotRun = 2;
            const bool hasProgram =
                std::ranges::count(Files(), SimulatedDroneProgram::FileType, &SimulatedDroneFiles::File::type) > 0;
            if (!hasProgram || m_Flight.Airborne()) return cannotRun;
            Note("runs its program");
            m_Program.Start();
            break;
        }
        case ShutDown:
            m_System.ShutDown(order.type == 0);
            Note(order.type == 0 ? "restarts" : "shuts down");
            break;
        case GetMainboard:
            return m_State.mainboardVersion;
        case SetWifi:
        case SetWifiMode: {
            const bool isName = order.command == SetWifi;
            const quint8 result =
                isName ? LearnWifi(*Heard(DroneMessage::WifiSettings), m_State) : ChangeWifi(order, m_State);
            Note("looks after its Wi-Fi");
            return result;
        }
        case GetRouter:
            return m_State.router.name.empty() ? Failed : Accepted;
        case TakePhoto:
            m_Album.AddPhoto(m_Camera.TakePhoto());
            Note("photo taken");
            break;
        case TakeVideo:
            if (m_State.recording == (order.type != off)) return m_State.recording ? AlreadyRecording : Failed;
            SwitchRecording(!m_State.recording);
            break;
        case UseLaser:
            if (order.type == receiveLaser || order.type == ignoreLaser)
                m_State.receivesLaser = order.type == receiveLaser;
            if (OnShot && (order.type == shootOnce || order.type == shootSeries || order.type == shootOn)) OnShot();
            break;
        case StreamVideo:
            SwitchVideo(order.type != off);
            break;
        case ChooseResolution:
            // Low, high, and the one in which the drone looks for lines and things.
            m_Camera.SetSize(order.type == 0   ? QSize(1280, 720)
                             : order.type == 1 ? QSize(1920, 1080)
                                               : QSize(640, 360));
            break;
        case TiltCamera: {
            // From where it looks now, or, as the arena has it, from where it looks ahead.
            const int before = order.type >= tiltUp ? m_State.cameraTilt : 0;
            const int change = order.type == tiltUp || order.type == tiltUpTo ? order.data : -order.data;
            m_State.cameraTilt = order.type == tiltReset ? 0 : std::clamp(before + change, -90, 90);
            break;
        }
        case EraseShow:
            m_Files.Erase(SimulatedDroneDance::FileType);
            [[fallthrough]];
        default:
            return m_Dance.Obey(order, Time()) ? Accepted : Failed;
    }
    return Accepted;
}

void SimulatedDrone::SwitchVideo(bool isOn) {
    if (!isOn && !m_State.streaming) return;
    m_State.streaming = isOn;
    const auto port = quint16(9000 + 2 * m_State.id);
    m_Camera.Stream(isOn ? std::optional(SimulatedCamera::Receiver{m_State.address, m_Link.Application(), port})
                         : std::nullopt);
    Note(isOn ? "video on" : "video off");
}

void SimulatedDrone::SwitchRecording(bool isOn) {
    if (m_State.recording == isOn) return;
    m_State.recording = isOn;
    m_Camera.Record(isOn ? m_Album.AddFilm(m_Camera.TakePhoto()) : QString());
    Note(isOn ? "recording" : "recording saved");
}

void SimulatedDrone::Reply(const HeardCommand& order, quint8 result, std::chrono::milliseconds after) {
    const auto found = m_Manners.find(order.command);
    const Manner manner = found == m_Manners.end() ? Manner() : found->second;
    const DroneMessage answer = AnswerTo(order, m_State, result, manner.text);
    after += manner.delay;
    if (after == 0ms) return Send(answer);
    m_Promises.push_back({m_Now + after, answer});
}

void SimulatedDrone::Note(const QString& event) {
    if (OnEvent) OnEvent(event);
}
