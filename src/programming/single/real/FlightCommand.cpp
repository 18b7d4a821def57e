/*
 * Translates the fields of a block into one formation command, without sending it or keeping any
 * state. FlightCommand picks the command by the block's function; the helpers before it read texts
 * such as offsets, directions and colours and bring numbers into the 16 bits that the commands
 * take. Direction is mostly told by the sign of a value, so the helpers settle signs before a
 * command is built. An unreadable offset throws, while an unknown direction of motion falls back
 * to forward.
 */
#include "programming/single/real/FlightCommand.h"

#include "link/command/FormationCommands.h"
#include "programming/protocol/ValueParsers.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <QStringList>

using namespace CommunicationMgr::MavLink;
static constexpr auto Program = FormationCmdMode::Program;

// Clamping comes before the cast because converting a float that doesn't fit is undefined, and NaN
// is caught first because clamping would let it through. 40000 becomes 32767, and -3.9 becomes -3.
int16_t WholeNumber(float value) {
    return std::isnan(value) ? 0 : int16_t(std::clamp(value, float(INT16_MIN), float(INT16_MAX)));
}

// Reads three whole numbers: "100,0,-50" gives 100, 0 and -50. The first part that is no 16-bit
// number ends the loop, and then the whole text is rejected, so a half-read offset never gets to
// the drone.
static std::array<int16_t, 3> Offset(const FunctionData& block) {
    const QStringList parts = block.Position.split(',');
    std::array<int16_t, 3> offset{};
    bool isValid = parts.size() == 3;
    for (int i = 0; i < 3 && isValid; ++i) offset[i] = parts[i].toShort(&isValid);
    if (!isValid) throw ValueError(block.Position);
    return offset;
}

static DIRECTION_OF_MOTION MotionParse(const QString& direction) {
    // The place in this list is the number of the direction, so the order has to stay that of
    // DIRECTION_OF_MOTION. "Up" is at 5.
    static constexpr std::array names = {"Forward", "Back", "Left", "Right", "Down", "Up"};
    const auto name = std::ranges::find(names, direction);
    return name == names.end() ? DIRECTION_FORWARD : DIRECTION_OF_MOTION(name - names.begin());
}

static MAV_RGB_STATUS LightStatus(const QString& effect) {
    switch (LightEffectModeParse(effect)) {
        case LightEffectMode::Bln:
            return MAV_RGB_STATUS::BREATHING;
        case LightEffectMode::LightOn:
            return MAV_RGB_STATUS::ON;
        case LightEffectMode::Colorful:
            return MAV_RGB_STATUS::COLOR;
        case LightEffectMode::Flicker:
            return MAV_RGB_STATUS::FAST_BLINK;
        default:
            return MAV_RGB_STATUS::OFF;
    }
}

static mavlink_formation_cmd_t LightCommand(const FunctionData& block, uint16_t planeId) {
    const QStringList parts = block.LightColor.split(',');
    // A colour without exactly three parts counts as black and is not parsed.
    const QColor color = parts.size() == 3 ? ColorParse(block.LightColor) : QColor(Qt::black);
    return GetFormationCmd_Set_RGB(WholeNumber(block.Duration), Program, color.red(), color.green(), color.blue(),
                                   LightStatus(block.LightEffectMode), planeId);
}

// Only param4 is taken from the command, so the plane id given here goes nowhere.
int32_t LightWord(const FunctionData& block) { return LightCommand(block, 0).param4; }

// Opposite directions share a command and differ in the sign: 50 to the left is sent as 50, 50 to
// the right as -50. The distance should come in positive, or the drone goes the other way. A
// direction without a case of its own moves forward.
mavlink_formation_cmd_t MoveCommand(Direction direction, int16_t distance, int16_t speed, uint16_t planeId) {
    switch (direction) {
        case Direction::Back:
            return GetFormationCmd_FORWARD_BACK(speed, Program, -distance, planeId);
        case Direction::Left:
            return GetFormationCmd_LEFT_RIGHT(speed, Program, distance, planeId);
        case Direction::Right:
            return GetFormationCmd_LEFT_RIGHT(speed, Program, -distance, planeId);
        case Direction::Up:
            return GetFormationCmd_UP_DOWN(speed, Program, distance, planeId);
        case Direction::Down:
            return GetFormationCmd_UP_DOWN(speed, Program, -distance, planeId);
        default:
            return GetFormationCmd_FORWARD_BACK(speed, Program, distance, planeId);
    }
}

// "Left|Up": which side is watched, and where the drone goes when something is there.
static mavlink_formation_cmd_t AvoidanceCommand(const FunctionData& block, uint16_t planeId) {
    const QStringList directions = block.Direction.split('|');
    const int16_t distance = WholeNumber(block.Distance);
    const auto avoid = [&](int way, int16_t x, int16_t y, int16_t z) {
        // Splitting gives at least one part even for an empty text, so the first is there. The
        // second may be absent; value(1) is then empty and is read as forward.
        const Direction side = DirectionParse(directions[0]);
        const int sideBit = side <= Direction::Right ? 1 << (int(side) - 1) : 0;
        // The low byte has one bit for the watched side, the next byte the way out. A side
        // numbered 3 sets bit 2, which is 4; with "Up", which is 5, the sum is 5 * 256 + 4 = 1284.
        // Sides after Right set no bit.
        return GetFormationCmd_Set_Avoidance(way << 8 | sideBit, Program, x, y, z, planeId);
    };
    const DIRECTION_OF_MOTION way = MotionParse(directions.value(1));
    // The distance goes to the axis of the way out. Forward and back fill the same x, since the
    // way in the upper byte already tells them apart.
    switch (way) {
        case DIRECTION_FORWARD:
        case DIRECTION_BACK:
            return avoid(way, distance, 0, 0);
        case DIRECTION_LEFT:
        case DIRECTION_RIGHT:
            return avoid(way, 0, distance, 0);
        default:
            return avoid(way, 0, 0, distance);
    }
}

std::optional<mavlink_formation_cmd_t> FlightCommand(const FunctionData& block, uint16_t planeId) {
    using enum BasicFunctionName;
    static constexpr int16_t TakeOffHeight = 100;
    // The percentage is a factor here: a speed of 80 at 0.5 is sent as 40. It is applied before
    // rounding, so the fraction is lost only once.
    const int16_t speed = WholeNumber(block.Speed * block.SpeedPercent);
    // Clockwise is negative for the drone: 90 degrees clockwise are sent as -90.
    const auto turning = [&](float amount) { return WholeNumber(block.ClockWise ? -amount : amount); };
    switch (BasicFunctionName(block.FuncType)) {
        case LaunchHeight:
            return GetFormationCmd_OneKeyTakeoff(TakeOffHeight, 0, Program, planeId);
        case LaunchHeightWithClamp:
            return GetFormationCmd_OneKeyTakeoff(TakeOffHeight, 2, Program, planeId);
        case Land:
            return GetFormationCmd_LAND(Program, planeId);
        case Hovering:
            return GetFormationCmd_HOLD(WholeNumber(block.Duration), DecimalPartToShort(block.Duration, 1), Program,
                                        planeId);
        case RotateAroundPoint:
            return GetFormationCmd_Circle(turning(block.Radius), Program, planeId);
        case RotateSelf:
            return GetFormationCmd_Yaw_Turn(turning(block.Loops), Program, planeId);
        case MoveByDirection:
            // The direction alone decides where the drone goes, so a negative distance moves it
            // the same way as a positive one.
            return MoveCommand(DirectionParse(block.Direction), WholeNumber(std::abs(block.Distance)), speed, planeId);
        case RotateDegrees:
            return GetFormationCmd_RotateL_R(WholeNumber(block.Speed), Program, turning(block.Angle), planeId);
        case Flip:
            return GetFormationCmd_Filp(MotionParse(block.Direction), Program, planeId);
        case BouncingFlight:
            return GetFormationCmd_Bounce(WholeNumber(block.Loops), WholeNumber(block.Height), Program, planeId);
        case MoveToPoint: {
            const auto [x, y, z] = Offset(block);
            return GetFormationCmd_Straight_Flight(speed, Program, x, y, z, planeId);
        }
        case MoveByEllipticCurve: {
            const auto [x, y, z] = Offset(block);
            // The curve has no parameter for its sense of turning; the sign of the speed tells it,
            // so 60 clockwise is sent as -60.
            return GetFormationCmd_Curve_Flight(turning(speed), 1, Program, x, y, z, planeId);
        }
        case UpdateDroneLightEffect:
            return LightCommand(block, planeId);
        case SetAvoidance:
            return AvoidanceCommand(block, planeId);
        default:
            // Landing on a code ends up here too: it takes several commands, which the caller runs
            // as a routine.
            return {};
    }
}
