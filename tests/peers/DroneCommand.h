#pragma once

#include "peers/DroneMessage.h"

#include <optional>

// What a drone is told to do. The high byte is the message that carries the command (0xD0 flight, 0xE5 system,
// 0xE3 upload), the low byte its code there; a code without a name here is a value all the same.
enum class DroneCommand : quint16 {
    BeginShow = 0xD001,  // at a moment that it names
    Land = 0xD002,
    PrepareShow = 0xD003,
    Arm = 0xD004,
    Disarm = 0xD005,
    SetClock = 0xD006,
    SetOrigin = 0xD007,  // of a show
    EnableLed = 0xD00C,
    DisableLed = 0xD00D,
    EraseShow = 0xD00E,
    CalibrateCompass = 0xD008,
    EndCompass = 0xD009,
    ChangeId = 0xD014,
    CalibrateAccelerometer = 0xD015,
    EndAccelerometer = 0xD016,
    TakeOff = 0xD017,
    SetLight = 0xD01A,
    CancelLight = 0xD01B,
    UpDown = 0xD01D,
    ForwardBack = 0xD01E,
    LeftRight = 0xD01F,
    Turn = 0xD020,
    Bounce = 0xD021,
    Circle = 0xD022,
    FlyStraight = 0xD023,
    TurnAround = 0xD024,
    Flip = 0xD025,
    FlyCurve = 0xD026,
    VerticalCircle = 0xD027,
    EnableAvoidance = 0xD028,
    DisableAvoidance = 0xD029,
    SetAvoidance = 0xD02A,
    Hold = 0xD02E,
    SetVelocity = 0xD030,
    SetTurnRate = 0xD031,
    SetBrightness = 0xD032,
    EnableAutoLand = 0xD035,  // with an empty battery
    DisableAutoLand = 0xD036,
    SetParameters = 0xD037,
    Operate = 0xD03B,  // it shows with its light whether it is the one
    SetLandSpeed = 0xD03C,
    CalibrateLevel = 0xD03D,
    EndLevel = 0xD03E,
    ForgetLevel = 0xD03F,

    SetWifiMode = 0xE504,
    TakePhoto = 0xE505,
    TakeVideo = 0xE506,
    UseLaser = 0xE507,
    TiltCamera = 0xE508,
    StreamVideo = 0xE509,
    UseQrMat = 0xE50A,
    WriteFirmware = 0xE50C,
    SetWifi = 0xE512,
    GetRouter = 0xE514,
    ChooseResolution = 0xE516,
    AvoidFlicker = 0xE517,
    ShutDown = 0xE518,  // or restart
    SetTime = 0xE519,
    GetMainboard = 0xE51B,
    RunProgram = 0xE51D,  // the one that it was sent

    // An upload is answered twice.
    AcceptFile = 0xE301,
    CheckFile = 0xE302,
};

// A command as the drone heard it; fields that its message doesn't have are 0.
struct HeardCommand {
    DroneCommand command{};
    quint32 token = 0;
    quint8 type = 0;
    quint8 ack = 0;

    qint16 param1 = 0, param2 = 0;
    qint32 param3 = 0, param4 = 0;
    qint16 x = 0, y = 0, z = 0, yaw = 0;
    quint16 startId = 0, endId = 0;

    quint16 planeId = 0;
    quint16 data = 0;
    quint8 reserve = 0;

    bool IsFlight() const { return quint16(command) >> 8 == 0xD0; }

    // None for a message that is no command.
    static std::optional<HeardCommand> From(const DroneMessage& message);
};
