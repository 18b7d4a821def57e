#pragma once
#include "engine/data/JsonRecord.h"
#include "programming/protocol/BlockIds.h"

// One message of an editor page: a block to run, or a report about the page. Each uses only some of the fields. Lengths
// are in centimetres, angles in degrees, durations in seconds.
struct FunctionData {
    ProgrammingClassName ClassType{};
    int FuncType = 0;  // the block
    QString Position;  // x, y, z relative to the drone: right, ahead, up. Of a drawn frame: x1, y1, x2, y2 in pixels
    bool ClockWise = false;
    QString Direction;
    QString Space;
    float Height = 0;  // of a simulated take-off: metres
    float Speed = 0;   // metres a second, of which SpeedPercent are flown; turns: degrees a second
    float SpeedPercent = 0;
    float Radius = 0;  // also the size of a code and the width of a line
    float Angle = 0;
    float EmbedAngle = 0;
    float Distance = 0;
    float Duration = 0;
    int Loops = 0;
    int Frequency = 0;      // of the laser
    bool SwitchOn = false;  // of a program: it was changed
    bool EmbedSwitchOn = false;
    int LineColor = 0;
    int EmbedId = 0;  // of a light effect or laser that accompanies the block
    QString LightColor;
    QString LightEffectMode;
    int VariableType = 0;  // 1, 2 or another: which axis is asked for
    int LaserLoops = 0;
    int BlocksNumber = 0;
    QString BlockJsonData;  // the program
    QString BlockPythonData;
    int DeviceMode = 0;  // 1: the drone itself looks for the code
    int TrackingTargetType = 0;
    QString Data;

    // Whether a light effect (BasicFunctions) or the laser (EmitterFunctions) accompanies the block.
    bool Embeds(ProgrammingClassName action) const { return EmbedId / 10000 == int(action); }

    static constexpr auto Fields() {
        using F = FunctionData;
        return std::tuple{Field("ClassType", &F::ClassType),
                          Field("FuncType", &F::FuncType),
                          Field("Position", &F::Position),
                          Field("ClockWise", &F::ClockWise),
                          Field("Direction", &F::Direction),
                          Field("Space", &F::Space),
                          Field("Height", &F::Height),
                          Field("Speed", &F::Speed),
                          Field("SpeedPercent", &F::SpeedPercent),
                          Field("Radius", &F::Radius),
                          Field("Angle", &F::Angle),
                          Field("EmbedAngle", &F::EmbedAngle),
                          Field("Distance", &F::Distance),
                          Field("Duration", &F::Duration),
                          Field("Loops", &F::Loops),
                          Field("Frequency", &F::Frequency),
                          Field("SwitchOn", &F::SwitchOn),
                          Field("EmbedSwitchOn", &F::EmbedSwitchOn),
                          Field("LineColor", &F::LineColor),
                          Field("EmbedId", &F::EmbedId),
                          Field("LightColor", &F::LightColor),
                          Field("LightEffectMode", &F::LightEffectMode),
                          Field("VariableType", &F::VariableType),
                          Field("LaserLoops", &F::LaserLoops),
                          Field("BlocksNumber", &F::BlocksNumber),
                          Field("BlockJsonData", &F::BlockJsonData),
                          Field("BlockPythonData", &F::BlockPythonData),
                          Field("DeviceMode", &F::DeviceMode),
                          Field("TrackingTargetType", &F::TrackingTargetType),
                          Field("Data", &F::Data)};
    }
};
