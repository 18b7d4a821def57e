#include "programming/single/Simulation.h"

#include "base/scene/EmissionComponent.h"
#include "engine/scene/Node.h"
#include "programming/protocol/ValueParsers.h"
#include "programming/simulation/BasicFunctions.h"
#include "programming/simulation/LightEffect.h"

using enum BasicFunctionName;

static bool IsFlight(BasicFunctionName block) {
    return (block >= LaunchHeight && block <= MoveByEllipticCurve) ||
           (block >= QRLand && block <= LaunchHeightWithClamp);
}

Simulation::Simulation(Node& drone, Answer answer)
    : m_Drone(drone),
      m_Emission(*drone.GetInChildren<EmissionComponent>()),
      m_Laser(*drone.Find("Laser")),
      m_Answer(std::move(answer)) {}

void Simulation::Run(const FunctionData& block) {
    const auto sensor = SensorFunctionName(block.FuncType);
    switch (block.ClassType) {
        case ProgrammingClassName::BasicFunctions:
            return RunFlightBlock(block);
        case ProgrammingClassName::EmitterFunctions:
            return RunLaserBlock(block);
        case ProgrammingClassName::MediaFunctions:
            return AnswerSoon(block);
        case ProgrammingClassName::SensorValues:
            if (sensor == SensorFunctionName::EmbedElectromagnet || sensor == SensorFunctionName::EmbedSteeringEngine) {
                return;
            }
            if (sensor == SensorFunctionName::GetTOFAltitude) {  // or a program that waits for a height never ends
                return m_Answer(FunctionReturnData::Done(block, QString::number(qRound(100 * m_Drone.Position().y()))));
            }
            [[fallthrough]];
        case ProgrammingClassName::AIIntelligence:
            return m_Answer(FunctionReturnData::Done(block, "0"));
    }
}

void Simulation::RunFlightBlock(const FunctionData& block) {
    const auto name = BasicFunctionName(block.FuncType);
    if (name == SetAvoidance) return AnswerSoon(block);
    float duration = block.Duration;
    if (name == UpdateDroneLightEffect) {
        StartLight(block, duration);
        AnswerSoon(block);
    } else if (IsFlight(name)) {
        duration = StartMotion(block);
    }
    if (block.Embeds(ProgrammingClassName::EmitterFunctions)) {
        m_Laser.FireLaser(duration, block.LaserLoops, block.Frequency);
    } else if (block.Embeds(ProgrammingClassName::BasicFunctions)) {
        StartLight(block, duration);
    }
}

float Simulation::StartMotion(const FunctionData& block) {
    const float speed = block.Speed * block.SpeedPercent / 100;
    const auto done = [this, reply = FunctionReturnData::Done(block)] { m_Answer(reply); };
    const QVector3D position = m_Drone.Position();
    switch (BasicFunctionName(block.FuncType)) {
        case LaunchHeight:
        case LaunchHeightWithClamp:
            return BasicFunctions::LaunchHeight(m_Drone, block.Height, block.Speed, done);
        case Land:
        case QRLand:
        case QRLandWithLimit:
            return BasicFunctions::Land(m_Drone, {position.x(), 0, position.z()}, block.Speed, done);
        case RotateAroundPoint:
            return BasicFunctions::RotateAroundPoint(m_Drone, block.Radius / 100, block.Speed, block.ClockWise,
                                                     SpaceParse(block.Space), done);
        case RotateSelf:
            return BasicFunctions::RotateSelf(m_Drone, block.Loops, block.ClockWise, SpaceParse(block.Space), done);
        case MoveByDirection:
            return BasicFunctions::MoveByDirection(m_Drone, DirectionParse(block.Direction), block.Distance / 100,
                                                   speed, Space::Self, done);
        case RotateDegrees:
            return BasicFunctions::RotateDegrees(m_Drone, block.Angle, block.ClockWise, SpaceParse(block.Space), done);
        case Flip:
            return BasicFunctions::Flip(m_Drone, DirectionParse(block.Direction), 0.09f, block.Duration,
                                        block.ClockWise, done);
        case BouncingFlight:
            return BasicFunctions::BouncingFlight(m_Drone, block.Height / 100, block.Loops, SpaceParse(block.Space),
                                                  done);
        case MoveToPoint:
            return BasicFunctions::MoveToPoint(m_Drone, VectorParse(block.Position), speed, done);
        case MoveByEllipticCurve:
            return BasicFunctions::MoveByEllipticCurve(m_Drone, VectorParse(block.Position), speed, block.ClockWise,
                                                       done);
        default:
            return BasicFunctions::Hovering(m_Drone, block.Duration, done);
    }
}

void Simulation::StartLight(const FunctionData& block, float duration) {
    UpdateDroneEmissionEffect(m_Emission, ColorParse(block.LightColor), duration,
                              LightEffectModeParse(block.LightEffectMode));
}

void Simulation::RunLaserBlock(const FunctionData& block) {
    const FunctionReturnData done = FunctionReturnData::Done(block);
    switch (EmitterFunctionName(block.FuncType)) {
        case EmitterFunctionName::SetFrequency:
            m_Laser.SetFrequency(block.Frequency);
            return m_Answer(done);
        case EmitterFunctionName::FireSingleLaser:
            return m_Laser.FireLaser([this, done] { m_Answer(done); });
        case EmitterFunctionName::StopLaser:
            m_Laser.StopLaser();
            return m_Answer(done);
        case EmitterFunctionName::FireMultiLaser:
            return;
    }
}

void Simulation::AnswerSoon(const FunctionData& block) {
    Tween::Delay(0.3f).SetTarget(&m_Drone, m_Drone.Life()).OnComplete([this, done = FunctionReturnData::Done(block)] {
        m_Answer(done);
    });
}

void Simulation::TogglePause() {
    Tween::TogglePauseAll(&m_Drone);
    m_Laser.TogglePause();
    m_Emission.TogglePauseOrKillEmissionTween(false);
}

void Simulation::Stop() {
    Tween::KillAll(&m_Drone);
    m_Laser.StopLaser();
    m_Emission.TogglePauseOrKillEmissionTween(true);
}

void Simulation::ReturnToStart() { m_Drone.Place({}, {}); }
