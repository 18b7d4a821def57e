#include "engine/scene/Shape.h"

#include <algorithm>
#include <cmath>
#include <limits>

// Rounding must not let a ray slip between two boxes that lie side by side, nor into the box that it starts on.
static constexpr float Seam = 1e-5f;

static float Dot(const QVector3D& a, const QVector3D& b) { return QVector3D::dotProduct(a, b); }

static QVector3D ToAxes(const Shape& shape, const QVector3D& v) {
    return {Dot(v, shape.axes[0]), Dot(v, shape.axes[1]), Dot(v, shape.axes[2])};
}

static std::optional<SurfacePoint> EnterBox(const Ray& ray, const Shape& box) {
    const QVector3D start = ToAxes(box, ray.origin - box.center);
    const QVector3D direction = ToAxes(box, ray.direction);
    float enter = -std::numeric_limits<float>::infinity();
    float leave = std::numeric_limits<float>::infinity();
    int side = 0;
    for (int i = 0; i < 3; ++i) {
        if (std::abs(direction[i]) < 1e-6f) {
            if (std::abs(start[i]) > box.halfSize[i] + Seam) return {};
            continue;
        }
        const float half = std::copysign(box.halfSize[i], direction[i]);
        const float first = (-half - start[i]) / direction[i];
        if (first > enter) {
            enter = first;
            side = i;
        }
        leave = std::min(leave, (half - start[i]) / direction[i]);
    }
    if (enter < -Seam || enter > leave) return {};
    return SurfacePoint{std::max(enter, 0.f), direction[side] > 0 ? -box.axes[side] : box.axes[side]};
}

static std::optional<SurfacePoint> EnterSphere(const Ray& ray, const Shape& sphere) {
    const QVector3D start = ray.origin - sphere.center;
    const float nearest = -Dot(start, ray.direction);
    const float depth = sphere.radius * sphere.radius - (start + ray.direction * nearest).lengthSquared();
    if (depth < 0) return {};
    const float enter = nearest - std::sqrt(depth);
    if (enter < -Seam) return {};
    return SurfacePoint{std::max(enter, 0.f), (start + ray.direction * enter) / sphere.radius};
}

std::optional<SurfacePoint> Enter(const Ray& ray, const Shape& shape) {
    const QVector3D toCenter = shape.center - ray.origin;
    const QVector3D aside = toCenter - ray.direction * Dot(toCenter, ray.direction);
    if (aside.lengthSquared() > shape.reach * shape.reach) return {};
    return shape.radius > 0 ? EnterSphere(ray, shape) : EnterBox(ray, shape);
}

// How near a point comes to a box along `way`, at whose end it is now.
static float NearestDistance(const QVector3D& point, const QVector3D& way, const Shape& box) {
    const QVector3D end = ToAxes(box, point - box.center);
    const QVector3D motion = ToAxes(box, way);
    const auto fromSurface = [&](float back) {
        QVector3D position = end - motion * back;
        for (int i = 0; i < 3; ++i) position[i] -= std::clamp(position[i], -box.halfSize[i], box.halfSize[i]);
        return position;
    };
    // Back along the way the distance falls and then rises: halve towards the turn.
    float from = 0, to = way.isNull() ? 0 : 1;
    for (int i = 0; i < 20 && from < to; ++i) {
        const float middle = (from + to) / 2;
        (Dot(fromSurface(middle), motion) > 0 ? from : to) = middle;
    }
    return fromSurface(to).length();
}

// Two boxes touch if the difference of their centres lies in the body that all their edges span, and on its way a box
// has one edge more. Each pair of edges spans two opposite faces of that body.
static bool BoxesTouch(const Shape& mover, const QVector3D& way, const Shape& other) {
    std::array<QVector3D, 7> edges;
    for (int i = 0; i < 3; ++i) {
        edges[i] = mover.axes[i] * mover.halfSize[i];
        edges[3 + i] = other.axes[i] * other.halfSize[i];
    }
    edges[6] = way / 2;
    const QVector3D center = mover.center - way / 2 - other.center;
    for (size_t i = 0; i < edges.size(); ++i) {
        for (size_t j = i + 1; j < edges.size(); ++j) {
            const QVector3D normal = QVector3D::crossProduct(edges[i], edges[j]);
            float extent = 0;
            for (const QVector3D& edge : edges) extent += std::abs(Dot(normal, edge));
            if (std::abs(Dot(normal, center)) > extent * (1 - Seam)) return false;
        }
    }
    return true;
}

bool Meets(const Shape& mover, const QVector3D& way, const Shape& other) {
    const float reach = mover.reach + other.reach + way.length() / 2;
    if ((mover.center - way / 2 - other.center).lengthSquared() > reach * reach) return false;
    if (mover.radius > 0) return NearestDistance(mover.center, way, other) < mover.radius + other.radius;
    if (other.radius > 0) return NearestDistance(other.center, -way, mover) < other.radius;
    return BoxesTouch(mover, way, other);
}
