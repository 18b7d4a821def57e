#include "levels/world/LevelGameUtility.h"

#include "base/entity/Layers.h"
#include "programming/protocol/ValueParsers.h"

// Memory where nothing else lies: no two nodes have the same number.
int LevelGameUtility::BlockHashCode(const Node& block) {
    return int(reinterpret_cast<quintptr>(&block) / alignof(Node));
}

QVector3D LevelGameUtility::GetDirection(const Node& drone, Direction direction) {
    switch (direction) {
        case Direction::Back:
            return -drone.Forward();
        case Direction::Left:
            return -drone.Right();
        case Direction::Right:
            return drone.Right();
        case Direction::Up:
            return drone.Up();
        case Direction::Down:
            return -drone.Up();
        default:
            return drone.Forward();
    }
}

QVector3D LevelGameUtility::VectorParse(const QString& steps) {
    return ::VectorParse(steps) * 100 * QVector3D(HorizontalStep, HorizontalStep, VerticalStep);
}

QColor LevelGameUtility::GetDroneLight(ColorMode colorMode) {
    switch (colorMode) {
        case ColorMode::OrangeColor:
            return QColor::fromRgbF(1, 0.68f, 0);
        case ColorMode::YellowColor:
            return QColor::fromRgbF(1, 0.92156863f, 0.015686275f);
        case ColorMode::GreenColor:
            return QColor::fromRgbF(0, 1, 0);
        case ColorMode::CyanColor:
            return QColor::fromRgbF(0, 1, 1);
        case ColorMode::BlueColor:
            return QColor::fromRgbF(0, 0, 1);
        case ColorMode::PurpleColor:
            return QColor::fromRgbF(1, 0, 1);
        default:
            return QColor::fromRgbF(1, 0, 0);
    }
}

QVector3D LevelGameUtility::ProbeOrigin(const Node& drone) {
    return drone.Position() + QVector3D(0, GrabbingFruitBasket ? -0.15f : 0.05f, 0);
}

std::optional<RayHit> LevelGameUtility::Probe(const Node& drone, const QVector3D& offset, const QVector3D& direction,
                                              float length) {
    const RayFilter filter{.layers = LayerMask::AllBut({Layers::UI(), Layers::TargetableObject()}), .triggers = false};
    return drone.GetWorld().CastRay({ProbeOrigin(drone) + offset, direction}, length, filter);
}

std::optional<RayHit> LevelGameUtility::ProbeDown(const Node& drone, const QVector3D& offset) {
    return Probe(drone, offset, {0, -1, 0}, 500);
}
