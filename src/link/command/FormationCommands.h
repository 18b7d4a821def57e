/*
 * Packs orders to drones into one message type, mavlink_formation_cmd_t, without sending them. The
 * inline builders put their arguments into the fields that their command uses and hand over to one
 * of the two GetMLS_Formation_Cmd overloads, which fill in code, drone numbers and token.
 * LinkedManager calls such builders with the number of the linked drone and sends the result. A
 * message that is built and then dropped has still used up a token.
 */
#pragma once
#include "link/message/MavlinkPayloads.h"

// Who flies: a pilot, or a program or show.
enum class FormationCmdMode : int16_t { Flight = 1, Program = 2 };

// The drones that a command is for, by their numbers: one, or all from the first to the last.
struct PlaneIds {
    // Not explicit, so that a bare number can stand where PlaneIds is asked for: 7 becomes the
    // range 7 to 7.
    PlaneIds(uint16_t id) : PlaneIds(id, id) {}
    // The numbers are kept as given, neither compared nor swapped, so the caller passes the lower
    // one first.
    PlaneIds(uint16_t start_id, uint16_t end_id) : start_id(start_id), end_id(end_id) {}
    uint16_t start_id, end_id;
};

// Commands for flight, lights, shows and calibration. Each takes the next token; a drone's answer tells the code of the
// command and this token. Lengths are in centimetres, with x ahead, y to the left and z up.
namespace CommunicationMgr::MavLink {
using enum MAV_FORMATION_CMD;

// Any command, with its parameters in the fields of the message: GetMLS_Formation_Cmd(REBOOT, id, {.param1 = 1}).
mavlink_formation_cmd_t GetMLS_Formation_Cmd(MAV_FORMATION_CMD cmd, PlaneIds ids, mavlink_formation_cmd_t fields = {});
// The mode goes out in param3 and replaces whatever the fields hold there. A command that needs
// param3 for something else has to use the overload above.
mavlink_formation_cmd_t GetMLS_Formation_Cmd(MAV_FORMATION_CMD cmd, FormationCmdMode mode, PlaneIds ids,
                                             mavlink_formation_cmd_t fields = {});

// ---- Flight ----

inline auto GetFormationCmd_ARM(FormationCmdMode mode, PlaneIds ids) { return GetMLS_Formation_Cmd(ARM, mode, ids); }
inline auto GetFormationCmd_DISARM(FormationCmdMode mode, PlaneIds ids) {
    return GetMLS_Formation_Cmd(DISARM, mode, ids);
}
inline auto GetFormationCmd_LAND(FormationCmdMode mode, PlaneIds ids) { return GetMLS_Formation_Cmd(LAND, mode, ids); }
// LinkedManager passes its resetYaw as param2, and a height of 100, one metre, unless told
// otherwise.
inline auto GetFormationCmd_OneKeyTakeoff(int16_t high, int16_t param2, FormationCmdMode mode, PlaneIds ids) {
    return GetMLS_Formation_Cmd(ONE_KEY_TAKEOFF, mode, ids, {.param1 = high, .param2 = param2});
}
// Whole seconds and tenths travel in separate fields: two and a half seconds are param1 = 2 and
// param2 = 5.
inline auto GetFormationCmd_HOLD(int16_t seconds, int16_t tenths, FormationCmdMode mode, PlaneIds ids) {
    return GetMLS_Formation_Cmd(HOLD, mode, ids, {.param1 = seconds, .param2 = tenths});
}
// The sign of the distance gives the direction: 50 climbs half a metre, -50 sinks by as much.
// Speed and distance have the same type, so the compiler doesn't notice when they are swapped;
// LinkedManager's own functions take the distance first.
inline auto GetFormationCmd_UP_DOWN(int16_t speed, FormationCmdMode mode, int16_t distance, PlaneIds ids) {
    return GetMLS_Formation_Cmd(UP_DOWN, mode, ids, {.param1 = speed, .z = distance});
}
// A positive distance leads ahead, a negative one back.
inline auto GetFormationCmd_FORWARD_BACK(int16_t speed, FormationCmdMode mode, int16_t distance, PlaneIds ids) {
    return GetMLS_Formation_Cmd(FORWARD_BACK, mode, ids, {.param1 = speed, .x = distance});
}
// A positive distance leads to the left, a negative one to the right.
inline auto GetFormationCmd_LEFT_RIGHT(int16_t speed, FormationCmdMode mode, int16_t distance, PlaneIds ids) {
    return GetMLS_Formation_Cmd(LEFT_RIGHT, mode, ids, {.param1 = speed, .y = distance});
}
// The angle has the yaw field to itself, so x, y and z keep their defaults.
inline auto GetFormationCmd_RotateL_R(int16_t speed, FormationCmdMode mode, int16_t angle, PlaneIds ids) {
    return GetMLS_Formation_Cmd(YAW_ANGLE, mode, ids, {.param1 = speed, .yaw = angle});
}
// Sets all three axes in one message, where the moves above set one: x = 100, y = -50, z = 0 leads
// a metre ahead and half a metre to the right.
inline auto GetFormationCmd_Straight_Flight(int16_t speed, FormationCmdMode mode, int16_t x, int16_t y, int16_t z,
                                            PlaneIds ids) {
    return GetMLS_Formation_Cmd(STRAIGHT_FLIGHT, mode, ids, {.param1 = speed, .x = x, .y = y, .z = z});
}
// Like the straight flight, with the shape of the curve added in param2; LinkedManager takes
// FLIGHT_ELLIPTICAL_TRACE by default.
inline auto GetFormationCmd_Curve_Flight(int16_t speed, int16_t curveMode, FormationCmdMode mode, int16_t x, int16_t y,
                                         int16_t z, PlaneIds ids) {
    return GetMLS_Formation_Cmd(CURVE_FLIGHT, mode, ids,
                                {.param1 = speed, .param2 = curveMode, .x = x, .y = y, .z = z});
}
inline auto GetFormationCmd_Circle(int16_t radius, FormationCmdMode mode, PlaneIds ids) {
    return GetMLS_Formation_Cmd(CIRCLE, mode, ids, {.param1 = radius});
}
inline auto GetFormationCmd_Vertical_Circle(int16_t radius, FormationCmdMode mode, PlaneIds ids) {
    return GetMLS_Formation_Cmd(VERTICAL_CIRCLE, mode, ids, {.param1 = radius});
}
inline auto GetFormationCmd_Yaw_Turn(int16_t loops, FormationCmdMode mode, PlaneIds ids) {
    return GetMLS_Formation_Cmd(YAW_TURN, mode, ids, {.param1 = loops});
}
// The distance is a height here and so goes into z, while param1 carries the time and not a speed
// as in the moves.
inline auto GetFormationCmd_Bounce(int16_t time, int16_t distance, FormationCmdMode mode, PlaneIds ids) {
    return GetMLS_Formation_Cmd(BOUNCE, mode, ids, {.param1 = time, .z = distance});
}
inline auto GetFormationCmd_Filp(DIRECTION_OF_MOTION motion, FormationCmdMode mode, PlaneIds ids) {
    return GetMLS_Formation_Cmd(FLIP, mode, ids, {.param1 = static_cast<int16_t>(motion)});
}
// The settings from here to the landing speed carry no mode, so param3 keeps its default. A
// uint8_t argument always fits the wider param1.
inline auto GetFormationCmd_SET_VELOCITY(uint8_t speed, int16_t horizontalSpeed, PlaneIds ids) {
    return GetMLS_Formation_Cmd(SET_VELOCITY, ids, {.param1 = speed, .param2 = horizontalSpeed});
}
inline auto GetFormationCmd_SET_YAWRATE(uint8_t sensitivity, PlaneIds ids) {
    return GetMLS_Formation_Cmd(SET_YAWRATE, ids, {.param1 = sensitivity});
}
inline auto GetFormationCmd_SET_LAND_SPEED(uint8_t speed, PlaneIds ids) {
    return GetMLS_Formation_Cmd(SET_LAND_SPEED, ids, {.param1 = speed});
}

// ---- Safety ----

inline auto GetFormationCmd_Enable_Avoidance(PlaneIds ids) { return GetMLS_Formation_Cmd(ENABLE_AVOIDANCE, ids); }
inline auto GetFormationCmd_Disable_Avoidance(PlaneIds ids) { return GetMLS_Formation_Cmd(DISABLE_AVOIDANCE, ids); }
// The mode takes param3 here too, which leaves param1 for the value and x, y and z for the three
// lengths.
inline auto GetFormationCmd_Set_Avoidance(int16_t avoidanceValue, FormationCmdMode mode, int16_t x, int16_t y,
                                          int16_t z, PlaneIds ids) {
    return GetMLS_Formation_Cmd(SET_AVOIDANCE, mode, ids, {.param1 = avoidanceValue, .x = x, .y = y, .z = z});
}
// Whether the drone lands by itself when its battery is low, and whether it warns.
inline auto GetFormationCmd_ENABLE_BATTERY_FS(PlaneIds ids) { return GetMLS_Formation_Cmd(ENABLE_BATTERY_FS, ids); }
inline auto GetFormationCmd_DISABLE_BATTERY_FS(PlaneIds ids) { return GetMLS_Formation_Cmd(DISABLE_BATTERY_FS, ids); }
inline auto GetFormationCmd_SHOWON_WARNING_BATT(PlaneIds ids) { return GetMLS_Formation_Cmd(SHOWON_WARNING_BATT, ids); }
inline auto GetFormationCmd_SHOWOFF_WARNING_BATT(PlaneIds ids) {
    return GetMLS_Formation_Cmd(SHOWOFF_WARNING_BATT, ids);
}

// ---- Lights ----

inline auto GetFormationCmd_Set_RGB(int16_t seconds, FormationCmdMode mode, uint8_t r, uint8_t g, uint8_t b,
                                    MAV_RGB_STATUS status, PlaneIds ids) {
    // One byte each, red lowest and the status on top: r = 255, g = 128, b = 0 with a status of 1
    // gives 255 + 32768 + 16777216 = 16810239. The status is made unsigned before the shift, so
    // that a value from 128 on doesn't run into the sign bit of an int.
    const auto light = static_cast<int32_t>(r | g << 8 | b << 16 | static_cast<uint32_t>(status) << 24);
    // param4 stands before param1 because designated initializers must follow the order in which
    // the message declares its fields.
    return GetMLS_Formation_Cmd(SET_RGB, mode, ids, {.param4 = light, .param1 = seconds});
}
inline auto GetFormationCmd_Cancel_RGB(PlaneIds ids) { return GetMLS_Formation_Cmd(CANSEL_RGB, ids); }
inline auto GetFormationCmd_SET_RGB_BRIGHTNESS(uint8_t brightness, PlaneIds ids) {
    return GetMLS_Formation_Cmd(SET_RGB_BRIGHTNESS, ids, {.param1 = brightness});
}
inline auto GetFormationCmd_ENABLE_LED(PlaneIds ids) { return GetMLS_Formation_Cmd(ENABLE_LED, ids); }
inline auto GetFormationCmd_DISABLE_LED(PlaneIds ids) { return GetMLS_Formation_Cmd(DISABLE_LED, ids); }

// ---- Shows ----

inline auto GetFormationCmd_CHANGE_ID(uint16_t id, int16_t newId) {
    return GetMLS_Formation_Cmd(CHANGE_ID, id, {.param1 = newId});
}
inline auto GetFormationCmd_CHANGE_DANCE(FormationCmdMode mode, PlaneIds ids) {
    return GetMLS_Formation_Cmd(CHANGE_DANCE, mode, ids);
}
inline auto GetFormationCmd_ERASE_DANCE(PlaneIds ids) { return GetMLS_Formation_Cmd(ERASE_DANCE, ids); }
inline auto GetFormationCmd_OPERATE(int16_t status, PlaneIds ids) {
    return GetMLS_Formation_Cmd(OPERATE, ids, {.param1 = status});
}
// Position and yaw fill the same fields as in a flight command, but neither speed nor mode goes
// with them.
inline auto GetFormationCmd_AUX_SETUP(int16_t x, int16_t y, int16_t z, int16_t yaw, PlaneIds ids) {
    return GetMLS_Formation_Cmd(AUX_SETUP, ids, {.x = x, .y = y, .z = z, .yaw = yaw});
}
inline auto GetFormationCmd_PREPARE(PlaneIds ids) { return GetMLS_Formation_Cmd(PREPARE, ids); }
// These two tell a moment, in milliseconds of Unix time.
mavlink_formation_cmd_t GetFormationCmd_TIME_SYNC(int64_t now, PlaneIds ids);
// Takes the moment of the start and not a delay: to start in 5 seconds, pass the present time plus
// 5000.
mavlink_formation_cmd_t GetFormationCmd_Takeoff(int64_t takeoffTime, PlaneIds ids);

// ---- Calibration of compass, accelerometer and level ----

inline auto GetFormationCmd_ENTER_CALMAG(PlaneIds ids) { return GetMLS_Formation_Cmd(ENTER_CALMAG, ids); }
// Entering and leaving a calibration are separate commands, and nothing here remembers which one
// is running; the caller pairs them.
inline auto GetFormationCmd_EXIT_CALMAG(PlaneIds ids) { return GetMLS_Formation_Cmd(EXIT_CALMAG, ids); }
inline auto GetFormationCmd_ENTER_CALACC(PlaneIds ids) { return GetMLS_Formation_Cmd(ENTER_CALACC, ids); }
inline auto GetFormationCmd_EXIT_CALACC(PlaneIds ids) { return GetMLS_Formation_Cmd(EXIT_CALACC, ids); }
inline auto GetFormationCmd_ENTER_CALLEVEL(PlaneIds ids) { return GetMLS_Formation_Cmd(ENTER_CALLEVEL, ids); }
inline auto GetFormationCmd_EXIT_CALLEVEL(PlaneIds ids) { return GetMLS_Formation_Cmd(EXIT_CALLEVEL, ids); }
inline auto GetFormationCmd_CLEAR_CALLEVEL(PlaneIds ids) { return GetMLS_Formation_Cmd(CLEAR_CALLEVEL, ids); }

}  // namespace CommunicationMgr::MavLink
