#include "levels/commands/LevelCommands.h"

#include "base/entity/Layers.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/frame/EventPool.h"
#include "engine/scene/World.h"
#include "levels/farm/FruitTreeBlock.h"
#include "levels/fortress/DroneLaser.h"
#include "levels/fortress/LandShatteredBlock.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/tiles/GuidepostBlock.h"
#include "levels/tiles/TagCardBlock.h"
#include "levels/world/LevelGameUtility.h"
#include "programming/protocol/ValueParsers.h"

#include <algorithm>

using enum MoveCommandsFunctionName;

// More than any map has. A page could send anything.
static int Steps(const LevelFunctionData& command) { return int(std::clamp(command.Distance, 0.f, 500.f)); }

using Action = LevelEmbedCommandsFunctionName;

static bool IsForTiles(Action action) {
    return action == Action::None || (action >= Action::UpdateDroneLightEffect && action <= Action::ActivateGuidepost);
}

static QString ReadingValue(bool found) { return found ? "1" : "0"; }

static bool IsEndedByTile(MoveCommandsFunctionName command) {
    return command == Apron || command == MoveToPoint || command == MoveByEllipticCurve;
}

void LevelCommands::Run(LevelFunctionData command, const Done& done) {
    if (IsEndedByTile(command.FuncType) && !IsForTiles(command.EmbedId)) {
        throw ValueError(QString::number(int(command.EmbedId)));
    }
    DirectionParse(command.Direction);  // tiles have nobody to tell that it can't be read
    m_LateNotice.Kill();                // tiles would take it for the end of this move
    command.Duration = Start(command, done);
    if (command.FuncType != UpdateDroneLightEffect) return TellTiles(command);
    static constexpr float SecondsUntilTilesHear = 0.5f;
    m_LateNotice = Tween::Delay(SecondsUntilTilesHear).SetTarget(&m_Drone, m_Drone.Life()).OnComplete([this, command] {
        TellTiles(command);
    });
}

// How many seconds the tiles are told that it takes.
float LevelCommands::Start(LevelFunctionData& command, const Done& done) {
    const auto arrived = [done] { done({}); };
    switch (command.FuncType) {
        case Launch:
            return m_Motions.Launch(20, arrived);
        case Apron:
            return m_Motions.Apron();
        case HorizontalMovement:
        case VerticalMovement:
            return m_Motions.MoveByDirection(DirectionParse(command.Direction), Steps(command), arrived);
        case RotateDegrees:
            return m_Motions.RotateDegrees(command.Angle, command.ClockWise, arrived);
        case Flip:
            command.DronePosition = m_Drone.Position();
            command.BlockHashCode =
                LevelGameUtility::GetLandShatteredBlockHashCode(m_Drone, DirectionParse(command.Direction));
            return m_Motions.DroneFlip(DirectionParse(command.Direction), arrived);
        case BouncingFlight:
            return m_Motions.BouncingFlight(command.Height / 100, command.Loops, arrived);
        case RotateAroundPoint:
            command.BlockHashCode = FindTree(command);
            if (!command.BlockHashCode) m_Motions.RotateAroundPoint(command.Radius, command.ClockWise, arrived);
            return 0;
        case RotateSelf:
            return m_Motions.RotateSelf(command.Loops, command.ClockWise, arrived);
        case MoveToPoint:
        case MoveByEllipticCurve:
            StartFromGuidepost(command, arrived);
            return 0;
        case UpdateDroneLightEffect:
            m_Motions.UpdateLightEffect(command);
            arrived();
            return command.Duration;
        case TagCard: {
            const QString value = ReadTagCard(DirectionParse(command.Direction));
            if (auto* laser = m_Drone.Get<DroneLaser>()) laser->SaoMiao(LevelGameUtility::LevelGameSpeed);
            m_Motions.DroneHovering(0, [=] { done(value); });
            return command.Duration;
        }
        case OpticalFlowLandingPoint: {
            const QString value = FindLandingPoint();
            m_Motions.DroneHovering(0, [=] { done(value); });
            return command.Duration;
        }
        case EmitLaser:
            if (auto* laser = m_Drone.Get<DroneLaser>()) laser->RayEmitlaser();
            m_Motions.DroneHovering(0, arrived);
            return command.Duration;
        default:
            command.BlockHashCode = FindTree(command);
            return m_Motions.DroneHovering(command.Duration, arrived);
    }
}

// A tree in the middle of a circle leads the drone around itself, but not without an action.
int LevelCommands::FindTree(const LevelFunctionData& command) const {
    const bool hasAction = command.EmbedId != Action::None && IsForTiles(command.EmbedId);
    if (command.FuncType == RotateAroundPoint && !hasAction) return 0;
    const Node* tree = LevelGameUtility::HasNearestFruitTree(m_Drone, int(command.Radius), command.FuncType);
    return tree ? LevelGameUtility::BlockHashCode(*tree) : 0;
}

void LevelCommands::StartFromGuidepost(LevelFunctionData& command, const LevelDroneMotions::Callback& done) {
    LevelGameUtility::VectorParse(command.Position);  // the guidepost has nobody to tell that it can't be read
    const GuidepostBlock* guidepost = LevelGameUtility::HasNearestGuidepost(m_Drone);
    if (!guidepost) return done();
    command.BlockHashCode = LevelGameUtility::BlockHashCode(guidepost->GetNode());
}

void LevelCommands::TellTiles(const LevelFunctionData& command) {
    if (!IsForTiles(command.EmbedId)) return;
    if (command.EmbedId == Action::UpdateDroneLightEffect) {
        try {
            m_Motions.UpdateLightEffect(command);
        } catch (const ValueError& error) {
            Log::Error(QString("The drone stays dark: ") + error.what());
        }
    }
    GameEntry::Event().Fire(this, std::make_unique<EmbedCommandEventArgs>(command.FuncType, command.EmbedId, command));
}

// A card is read when it faces the drone and shows this direction.
QString LevelCommands::ReadTagCard(Direction direction) const {
    const auto hit =
        m_Drone.GetWorld().CastRay({m_Drone.Position(), m_Drone.Forward()}, LevelGameUtility::HorizontalStep);
    auto* card = hit && hit->node->Tag() == "TagCard" ? hit->node->Get<TagCardBlock>() : nullptr;
    if (!card || !card->Faces(m_Drone)) return ReadingValue(false);
    card->CodeTagcard = true;
    return ReadingValue(card->M_Direction() == direction);
}

QString LevelCommands::FindLandingPoint() const {
    Log::Info("光流识别点");
    const RayFilter filter{
        .layers = LayerMask::AllBut({Layers::Default(), Layers::UI(), Layers::TargetableObject(), Layers::Ground()}),
        .triggers = false};
    return ReadingValue(m_Drone.GetWorld().CastRay({m_Drone.Position(), {0, -1, 0}}, 500, filter).has_value());
}
