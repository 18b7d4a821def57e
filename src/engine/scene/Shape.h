#pragma once
#include <array>
#include <optional>
#include <QVector3D>

struct Ray {
    QVector3D origin;
    QVector3D direction;
};

// A turned box or a sphere somewhere in a world. A sphere is a box of no size with a radius around it.
struct Shape {
    QVector3D center;
    std::array<QVector3D, 3> axes{QVector3D(1, 0, 0), QVector3D(0, 1, 0), QVector3D(0, 0, 1)};
    QVector3D halfSize;
    float radius = 0;

    float reach = 0;  // of a ball around all of it; 0 when nothing is there
};

struct SurfacePoint {
    float distance;
    QVector3D normal;
};

// Where a ray with a direction of length 1 enters the shape. It never enters one that contains its origin.
std::optional<SurfacePoint> Enter(const Ray& ray, const Shape& shape);

// Whether two shapes touch at any moment while the first one comes along `way` to where it is.
bool Meets(const Shape& mover, const QVector3D& way, const Shape& other);
