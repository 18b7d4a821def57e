#pragma once
#include <cstdint>
#include <QObject>

// The codes and bits that travel in the fields of the drones' messages. Names that carry their own prefix are plain
// enumerators, so that they compare with a field as they are; the others need their enumeration's name.
inline namespace MAVLink {
Q_NAMESPACE

enum class MAVLINK_MSG_ID : uint32_t {
    SYSTEM_TIME = 2,
    MANUAL_CONTROL = 69,
    MANUAL_CONTROL2 = 71,
    LOCAL_POSITION = 72,
    OPTITRACK = 101,
    AUTOPILOT_VERSION = 148,
    POSITION_CONTROL_SETPOINT = 170,
    APP_HEARTBEAT = 204,
    REPORT_FLIGHT_DATA = 206,
    REPORT_STATS = 207,
    FORMATION_CMD = 208,
    FORMATION_CMD_ACK = 209,
    FILE_RESPONSE_INFO = 213,
    WIFI_SETS = 214,
    COLOR_TRACK_TARGET = 215,
    COLOR_TRACK_TARGET_RET = 216,
    LINE_WALKING = 219,
    FILE_HEADS = 227,
    PLANE_ACK = 228,
    PLANE_COMMAND = 229,
    PLANE_ACK_EXTEND = 230,
    PLANE_STATUS = 231,
    Broadcast_PLANE_STATUS = 232,
    QRRecognite_Deal = 234,
    ColorRecog = 235,
    CAMERA = 236,
    Longitude_Latitude = 237,
    CONSOLE = 252,
    STATUSTEXT = 253,
};

// `cmd` of FORMATION_CMD and its acknowledgement.
enum class MAV_FORMATION_CMD : int32_t {
    TAKEOFF = 1,
    LAND = 2,
    PREPARE = 3,
    ARM = 4,
    DISARM = 5,
    TIME_SYNC = 6,
    AUX_SETUP = 7,
    ENTER_CALMAG = 8,
    EXIT_CALMAG = 9,
    SHOWON_WARNING_BATT = 10,
    SHOWOFF_WARNING_BATT = 11,
    ENABLE_LED = 12,
    DISABLE_LED = 13,
    ERASE_DANCE = 14,
    REBOOT = 15,
    ENABLE_RGB = 16,
    DISABLE_RGB = 17,
    ENABLE_FLOW = 18,
    DISABLE_FLOW = 19,
    CHANGE_ID = 20,
    ENTER_CALACC = 21,
    EXIT_CALACC = 22,
    ONE_KEY_TAKEOFF = 23,
    EXIT_TAKEOFF = 24,
    CHANGE_DANCE = 25,
    SET_RGB = 26,
    CANSEL_RGB = 27,
    MISSION = 28,
    UP_DOWN = 29,
    FORWARD_BACK = 30,
    LEFT_RIGHT = 31,
    YAW_ANGLE = 32,
    BOUNCE = 33,
    CIRCLE = 34,
    STRAIGHT_FLIGHT = 35,
    YAW_TURN = 36,
    FLIP = 37,
    CURVE_FLIGHT = 38,
    VERTICAL_CIRCLE = 39,
    ENABLE_AVOIDANCE = 40,
    DISABLE_AVOIDANCE = 41,
    SET_AVOIDANCE = 42,
    GET_FLIGHT_DATA = 43,
    GET_PRODUCT_ID = 44,
    CAL_GYRO = 45,
    HOLD = 46,
    GET_BARRIER_INFO = 47,
    SET_VELOCITY = 48,
    SET_YAWRATE = 49,
    SET_RGB_BRIGHTNESS = 50,
    ENTER_FOLLOW_LINE = 51,
    EXIT_FOLLOW_LINE = 52,
    ENABLE_BATTERY_FS = 53,
    DISABLE_BATTERY_FS = 54,
    SET_PARAMETER = 55,
    CAL_INFRARED = 56,
    CLEAR_FLIGHT_TIME = 57,
    CLEAR_LOG = 58,
    OPERATE = 59,
    SET_LAND_SPEED = 60,
    ENTER_CALLEVEL = 61,
    EXIT_CALLEVEL = 62,
    CLEAR_CALLEVEL = 63,
};
Q_ENUM_NS(MAV_FORMATION_CMD)  // logs print its names

// `cmd` of PLANE_COMMAND and of both its acknowledgements.
enum MAV_PLANE_CMD : uint8_t {
    MAV_PLANE_CMD_STORAGE_FORMAT = 1,
    MAV_PLANE_CMD_STORAGE_CAPACITY = 2,
    MAV_PLANE_CMD_WIFI_BROADCAST = 3,
    MAV_PLANE_CMD_WIFI_MODE = 4,
    MAV_PLANE_CMD_TAKE_PHOTO = 5,
    MAV_PLANE_CMD_TAKE_VIDEO = 6,
    MAV_PLANE_CMD_LASER = 7,
    MAV_PLANE_CMD_PITCH = 8,
    MAV_PLANE_CMD_SWITH_RTP = 9,
    MAV_PLANE_CMD_SWITH_QR = 10,
    MAV_PLANE_CMD_SWITH_LINE = 11,
    MAV_PLANE_CMD_UPDATE = 12,
    MAV_PLANE_CMD_ADB_CHECK = 13,
    MAV_PLANE_CMD_ADB_UPDATE = 14,
    MAV_PLANE_CMD_DISCONNECT = 15,
    MAV_PLANE_CMD_ADB_MAINCAM_CHECK = 16,
    MAV_PLANE_CMD_ADB_SUBCAM_CHECK = 17,
    MAV_PLANE_CMD_SET_WIFI = 18,  // never sent: the drone acknowledges WIFI_SETS with it
    MAV_PLANE_CMD_BT_BLE_SET = 19,
    MAV_PLANE_CMD_GET_ROUTE_INFO = 20,
    MAV_PLANE_CMD_VERSION = 21,
    MAV_PLANE_CMD_SELECT_VIDEO_RESOLUTION = 22,
    MAV_PLANE_CMD_RESIST_SREEN_FLICKER = 23,
    MAV_PLANE_CMD_SHUTDOWN_REBOOT = 24,
    MAV_PLANE_CMD_SYNC_TIME = 25,  // sent in PLANE_ACK_EXTEND, with the time as text
    MAV_PLANE_CMD_CLAMP_ELECTROMAGNET = 26,
    MAV_PLANE_CMD_51VERSION = 27,
    MAV_PLANE_CMD_MICROPYTHON = 29,
};
Q_ENUM_NS(MAV_PLANE_CMD)  // logs print its names

// `type` of the plane command PITCH; its `data` has the degrees.
enum CAMERA_PITCH : uint8_t {
    CAMERA_PITCH_UP_FROM_AHEAD = 0,
    CAMERA_PITCH_DOWN_FROM_AHEAD = 1,
    CAMERA_PITCH_AHEAD = 4,
    CAMERA_PITCH_UP = 5,  // from where it looks
    CAMERA_PITCH_DOWN = 6,
};

// `type` of the plane command SELECT_VIDEO_RESOLUTION.
enum VIDEO_RESOLUTION : uint8_t {
    VIDEO_RESOLUTION_LOW = 0,
    VIDEO_RESOLUTION_HIGH = 1,
    VIDEO_RESOLUTION_SMALL = 2,  // in which the drone also looks for things
};

// `param1` of the formation command FLIP.
enum DIRECTION_OF_MOTION : int32_t {
    DIRECTION_FORWARD = 0,
    DIRECTION_BACK = 1,
    DIRECTION_LEFT = 2,
    DIRECTION_RIGHT = 3,
    DIRECTION_DOWN = 4,
    DIRECTION_UP = 5,
};

// `param2` of the formation command CURVE_FLIGHT.
enum CURVE_FLIGHT_MODE : int32_t {
    FLIGHT_ELLIPTICAL_TRACE = 0,
    FLIGHT_CICULAR_TRACE = 1,
    FLIGHT_SPHE_SURFACE = 2,
};

// `severity` of STATUSTEXT.
enum class MAV_SEVERITY : uint8_t {
    EMERGENCY = 0,
    ALERT = 1,
    CRITICAL = 2,
    ERROR = 3,
    WARNING = 4,
    NOTICE = 5,
    INFO = 6,
    DEBUG = 7,
};

// Bits of `rgb_status` in REPORT_STATS, and of the top byte of `param4` in the formation command SET_RGB.
enum class MAV_RGB_STATUS : int32_t {
    ON = 1,
    OFF = 2,
    RGB = 4,
    FLOW = 8,
    COLOR = 16,
    FAST_BLINK = 32,
    BREATHING = 64,
};

// Bits of `sensors_present` and `sensors_health` in REPORT_STATS, which hold the lower sixteen. Where a comment names
// another part than the bit does, the drones report that part there.
enum class MAV_SYS_STATUS_SENSOR : uint32_t {
    _3D_GYRO = 1 << 0,
    _3D_ACCEL = 1 << 1,
    _3D_MAG = 1 << 2,
    ABSOLUTE_PRESSURE = 1 << 3,
    GPS = 1 << 4,
    OPTICAL_FLOW = 1 << 5,
    Z_ALTITUDE_CONTROL = 1 << 6,
    XY_POSITION_CONTROL = 1 << 7,  // bottom camera
    MOTOR_OUTPUTS = 1 << 8,        // QR positioning
    RC_RECEIVER = 1 << 9,
    MAV_SYS_STATUS_AHRS = 1 << 10,
    MAV_SYS_STATUS_TERRAIN = 1 << 11,  // range sensor
    MAV_SYS_STATUS_BATTERY = 1 << 12,
    _3D_GYRO_CALIBRATED = 1 << 13,
    _3D_ACCEL_CALIBRATED = 1 << 14,
    _3D_MAG_CALIBRATED = 1 << 15,
    MAV_SYS_STATUS_APP_CONTROL = 1 << 16,
    UWB = 1 << 17,
};

// Bits of `formation_status` in REPORT_STATS.
enum MAV_FORMATION_STATUS : int32_t {
    MAV_FORMATION_STATUS_RANGE_SAFE = 2,
    MAV_FORMATION_STATUS_TAKEOFF_ALLOW = 4,
    MAV_FORMATION_STATUS_ARM = 8,
    MAV_FORMATION_STATUS_LAND = 16,
    MAV_FORMATION_STATUS_EDUCATION = 32,
    MAV_FORMATION_STATUS_UWB = 64,
    MAV_FORMATION_STATUS_DANCE = 128,
};

// `acc_clibration_status` and `mag_clibration_status` of REPORT_STATS.
enum MAV_CLIBRATION_STATUS : int32_t {
    MAV_CLIBRATION_STATUS_IDLE = 1,
    MAV_CLIBRATION_STATUS_ON = 2,
    MAV_CLIBRATION_STATUS_SUCCESS = 4,
    MAV_CLIBRATION_STATUS_FAILED = 8,
};

}  // namespace MAVLink
