#pragma once
#include "engine/data/JsonRecord.h"

#include <QVector3D>

// What the level's editor page and the application tell each other.

enum class LevelProgrammingClassName { MoveCommands = 501 };

// The blocks, and below them what the page reports about itself.
enum class MoveCommandsFunctionName {
    None = 0,
    Launch = 5010001,
    Apron = 5010002,  // land
    Hovering = 5010003,
    HorizontalMovement = 5010004,
    RotateDegrees = 5010005,
    Flip = 5010006,
    BouncingFlight = 5010007,
    RotateAroundPoint = 5010008,
    RotateSelf = 5010009,
    MoveToPoint = 5010010,
    MoveByEllipticCurve = 5010011,
    UpdateDroneLightEffect = 5010012,
    VerticalMovement = 5010013,
    EmitLaser = 5010014,
    TagCard = 5010015,
    OpticalFlowLandingPoint = 5010016,

    AllCommandClear = 5011002,
    BlocksNumber = 5011005,
    Connected = 5011006,
    BlockJsonData = 5011007,
    ScratchLoadComplete = 5011008
};

// An action that comes along with a block and is carried out by a tile.
enum class LevelEmbedCommandsFunctionName {
    None = 0,
    UpdateDroneLightEffect = 5030001,  // by the drone
    Weeding = 5030002,
    Deworming = 5030003,
    Irrigating = 5030004,
    Fertilizing = 5030005,
    PickingFruit = 5030006,
    Grabbing = 5030007,
    PutDown = 5030008,
    ActivateStoneGate = 5030009,
    ActivateGuidepost = 5030010,
    TagCard = 5030011,  // these two belong to the block of the same name
    OpticalFlowLandingPoint = 5030012
};

// Colours of the drone's light; the page sends their names.
enum class ColorMode : quint8 {
    None = 0,
    RedColor,
    OrangeColor,
    YellowColor,
    GreenColor,
    CyanColor,
    BlueColor,
    PurpleColor
};

// One message of the page. Each kind uses only some of the fields.
struct LevelFunctionData {
    LevelProgrammingClassName ClassType{};
    MoveCommandsFunctionName FuncType{};
    QString Position;  // steps to the drone's right, ahead and up: "1,2,0"
    bool ClockWise = false;
    QString Direction;
    float Height = 0;    // centimetres
    float Radius = 0;    // cells
    float Angle = 0;     // degrees
    float Distance = 0;  // steps
    float Duration = 0;  // seconds
    int Loops = 0;
    LevelEmbedCommandsFunctionName EmbedId{};
    QString ColorMode;
    QString LightEffectMode;
    int BlocksNumber = 0;
    QString BlockJsonData;  // the program

    // For the tiles; no page sends these.
    QVector3D DronePosition;  // where a flip began
    int BlockHashCode = 0;    // the tile that is to act, if it is a certain one

    static constexpr auto Fields() {
        using L = LevelFunctionData;
        return std::tuple{Field("ClassType", &L::ClassType),
                          Field("FuncType", &L::FuncType),
                          Field("Position", &L::Position),
                          Field("ClockWise", &L::ClockWise),
                          Field("Direction", &L::Direction),
                          Field("Height", &L::Height),
                          Field("Radius", &L::Radius),
                          Field("Angle", &L::Angle),
                          Field("Distance", &L::Distance),
                          Field("Duration", &L::Duration),
                          Field("Loops", &L::Loops),
                          Field("EmbedId", &L::EmbedId),
                          Field("ColorMode", &L::ColorMode),
                          Field("LightEffectMode", &L::LightEffectMode),
                          Field("BlocksNumber", &L::BlocksNumber),
                          Field("BlockJsonData", &L::BlockJsonData)};
    }
};

// One message to the page: a block is done, or a request with class 0.
struct LevelHtmlInfos {
    int ClassType = 0;
    int FuncType = 0;
    QString ActiveBlocksId;  // the blocks that the level offers
    QString BlockJsonData;   // the program to show
    QString Language;
    QString WebPageScale;
    QString FuncReturnValue;  // what the drone has read: "1" or "0"

    static constexpr auto Fields() {
        using L = LevelHtmlInfos;
        return std::tuple{Field("ClassType", &L::ClassType),
                          Field("FuncType", &L::FuncType),
                          Field("ActiveBlocksId", &L::ActiveBlocksId),
                          Field("BlockJsonData", &L::BlockJsonData),
                          Field("Language", &L::Language),
                          Field("WebPageScale", &L::WebPageScale),
                          Field("FuncReturnValue", &L::FuncReturnValue)};
    }
};
