#pragma once
#include <QtGlobal>

// The numbers of the blocks, as the editor pages send them: the class × 10000 and a number within it.

enum class ProgrammingClassName : qint16 {
    BasicFunctions = 101,  // flight, light and what the page reports about itself
    SensorValues = 102,    // sensors and accessories
    EmitterFunctions = 103,
    AIIntelligence = 104,
    MediaFunctions = 105
};

enum class BasicFunctionName {
    LaunchHeight = 1010001,
    Land = 1010002,
    Hovering = 1010003,
    RotateAroundPoint = 1010004,
    RotateSelf = 1010005,
    MoveByDirection = 1010006,
    RotateDegrees = 1010007,
    Flip = 1010008,
    BouncingFlight = 1010009,
    MoveToPoint = 1010010,
    MoveByEllipticCurve = 1010011,
    UpdateDroneLightEffect = 1010012,
    SetAvoidance = 1010014,
    QRLand = 1010015,
    QRLandWithLimit = 1010016,
    LaunchHeightWithClamp = 1010017,

    // No blocks: what the page reports.
    Connected = 1011001,
    BlocksNumber = 1011002,
    BlockJsonData = 1011003,
    AllCommandClear = 1011004,
    GenerateDanceStep = 1011005,
    ScratchLoadComplete = 1011006,
    BlockPythonAndJsonData = 1011007
};

enum class SensorFunctionName {
    GetAngles = 1020001,
    GetAcceleration = 1020002,
    GetSpeed = 1020003,
    GetBattery = 1020004,
    GetObstacle = 1020005,
    GetPosition = 1020006,
    QRCodeCarpet = 1020007,
    ObstacleAvoidance = 1020008,
    LaserReception = 1020009,
    HitByLaser = 1020010,
    EmbedElectromagnet = 1020011,  // this one and the next come along with another block and get no answer
    EmbedSteeringEngine = 1020012,
    Electromagnet = 1020013,
    SteeringEngine = 1020014,
    GetTOFAltitude = 1020015,
    SteeringEngineSwitch = 1020016
};

enum class EmitterFunctionName {
    SetFrequency = 1030001,
    FireSingleLaser = 1030002,
    FireMultiLaser = 1030003,  // only within another block
    StopLaser = 1030004
};

enum class AIFunctionName {
    TrackingQRCode = 1041002,
    FlowLineWalking = 1041003,
    AimingColor = 1041004,
    TrackingPose = 1041005,
    TrackingTag = 1041006,
    TrackingNumber = 1041007,
    TrackingPicture = 1041008,
    TrackingColor = 1041009,
    SwitchTrackLightOnOrOff = 1041010,
    IdentifyQRCode = 1041012,
    GetIdentifyResult = 1041013,
    GetIdentifyColorResult = 1041014,
    GetIdentifyTargetResult = 1041015,
    GetTargetPosition = 1041016,
    AimingQRCode = 1041017,
    GetQRAndDroneProperty = 1041018,
    CoordinateDrawingFrame = 1041019,
    ImageFrame = 1041020,
    DeleteImageFrame = 1041021,
    CameraLineWalking = 1041026,
    IdentifyQRCodeWithRadius = 1041027,
    AimingQRCodeToDegree = 1041028,
    FrontCameraIdentifyQRCode = 1041029,
    FrontCameraAimingQRCode = 1041030
};

enum class MediaFunctionName { CameraAngle = 1050001, TakePhoto = 1050002, Recording = 1050003, CameraReset = 1050004 };

// What the application asks of a page, with class 0.
enum class FunctionReturnType {
    StartCommand = 1001,
    StopCommand = 1002,
    ResetProgrammingArea = 1003,
    LoadProgram = 1004,
    SaveProgram = 1005,  // FuncReturnValue "1": to leave afterwards
    GenerateDanceStep = 1006,
    SaveProgramAndPython = 1008,
    PauseProgram = 1009  // FuncReturnValue "0": to go on
};
