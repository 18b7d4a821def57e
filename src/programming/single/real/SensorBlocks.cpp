/*
 * Handles a sensor block in one go: it switches what the block wants switched, then reads a value
 * and answers with it. Readings come from the drone's last flight report, so nothing waits for a
 * reply. The exception is a laser hit, which arrives as a message of its own and is remembered
 * until a block asks. What is switched for code positioning and avoidance is noted in the shared
 * state for the cleaning up afterwards.
 */
#include "programming/single/real/SensorBlocks.h"

#include "link/command/FormationCommands.h"
#include "link/command/PlaneCommands.h"
#include "programming/protocol/ValueParsers.h"
#include "programming/single/real/FlightCommand.h"

using namespace CommunicationMgr::MavLink;
using enum SensorFunctionName;

SensorBlocks::SensorBlocks(RealMachine& machine)
    : m_Machine(machine),
      m_OnPlaneExtendAck(machine.Listen<mavlink_plane_ack_extend_t>([this](const auto& ack) { OnLaserHit(ack); })) {}

void SensorBlocks::Run(const FunctionData& block) {
    Switch(block);
    const auto name = SensorFunctionName(block.FuncType);
    // The two embedded accessories are switched without an answer of their own. Other switching
    // blocks have nothing to measure and are answered with "0".
    if (name != EmbedElectromagnet && name != EmbedSteeringEngine) m_Machine.Done(block, Measure(block));
}

// Picks a value by the block's variable type: 1 is the first, 2 the second, and anything else the
// third.
static int16_t Axis(int which, int16_t first, int16_t second, int16_t other) {
    return which == 1 ? first : which == 2 ? second : other;
}

static bool IsSomethingAt(Direction direction, uint8_t barrier) {
    // Each direction has its bit in the barrier byte, one below its number: number 3 looks at bit
    // 2, so a barrier of 4 reports something there. Numbers after Up are brought down to it.
    const int side = std::min(int(direction), int(Direction::Up)) - 1;  // there is one sensor for above and below
    return barrier >> side & 1;
}

QString SensorBlocks::Measure(const FunctionData& block) {
    const mavlink_report_flight_data_t data = m_Machine.FlightData();
    const auto axis = [&](int16_t first, int16_t second, int16_t other) {
        return QString::number(Axis(block.VariableType, first, second, other));
    };
    switch (SensorFunctionName(block.FuncType)) {
        case GetAngles:
            // Whole-number division drops the rest towards zero: -1250 gives -12.
            return axis(data.yaw / 100, data.pitch / 100, data.roll / 100);
        case GetAcceleration:
            return axis(data.accx, data.accy, data.accz);
        case GetSpeed:
            return axis(data.vel_x, data.vel_y, data.vel_z);
        case GetPosition:
            return axis(data.x, data.y, data.z);
        case GetBattery:
            return QString::number(m_Machine.Plane()->BatteryVolume());
        case GetTOFAltitude:
            return QString::number(data.distance);
        case GetObstacle:
            return IsSomethingAt(DirectionParse(block.Direction), data.barrier) ? "1" : "0";
        case HitByLaser:
            // Asking clears the hit, so it is reported once, and several hits between two
            // questions count as one.
            return std::exchange(m_HitByLaser, false) ? "1" : "0";
        default:
            return "0";
    }
}

void SensorBlocks::Switch(const FunctionData& block) {
    enum Accessory : uint8_t { ServoOff = 0, ServoOn = 1, ServoAngle = 2, MagnetOff = 3, MagnetOn = 4 };
    const uint16_t id = m_Machine.Id();
    // Accessory types that need no angle send 0.
    const auto set = [&](Accessory type, float angle = 0) {
        m_Machine.Send(Plane_Cmd_CLAMP_ELECTROMAGNET(type, WholeNumber(angle), id));
    };
    switch (SensorFunctionName(block.FuncType)) {
        case QRCodeCarpet:
            m_Machine.switchedOn.codePositioning = block.SwitchOn;
            return m_Machine.Send(Plane_Cmd_SWITCH_QR(block.SwitchOn, id));
        case ObstacleAvoidance:
            // Off is noted as well as on, because an empty value means that the program never
            // touched avoidance.
            m_Machine.switchedOn.avoidance = block.SwitchOn;
            return m_Machine.Send(GetMLS_Formation_Cmd(block.SwitchOn ? ENABLE_AVOIDANCE : DISABLE_AVOIDANCE, id));
        case LaserReception:
            return m_Machine.Send(block.SwitchOn ? Plane_Cmd_OpenReserveLaser(id) : Plane_Cmd_CloseReserveLaser(id));
        case EmbedElectromagnet:
            return set(block.EmbedSwitchOn ? MagnetOn : MagnetOff);
        case Electromagnet:
            return set(block.SwitchOn ? MagnetOn : MagnetOff);
        case EmbedSteeringEngine:
            return set(ServoAngle, block.EmbedAngle);
        case SteeringEngine:
            return set(ServoAngle, block.Angle);
        case SteeringEngineSwitch:
            return set(block.SwitchOn ? ServoOn : ServoOff);
        default:
            return;
    }
}

// The drone tells who has hit it: the shooter's serial number and more, behind a dash.
void SensorBlocks::OnLaserHit(const mavlink_plane_ack_extend_t& ack) {
    if (ack.cmd != MAV_PLANE_CMD_LASER) return;
    const QString text = ack.extend.ToText();
    // The part before the first dash is the serial number, and without a dash it is the whole
    // text. The drone's own serial number there doesn't count as a hit.
    const bool isOwnShot = text.section('-', 0, 0) == m_Machine.Plane()->SN();
    // An empty text names no shooter and is left out. The flag is only set here; Measure clears
    // it.
    if (!text.isEmpty() && !isOwnShot) m_HitByLaser = true;
}
