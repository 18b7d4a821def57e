#include "engine/scene/Shape.h"

#include <gtest/gtest.h>
#include <algorithm>
#include <cmath>
#include <QQuaternion>
#include <random>

// The formulas of shapes are compared with slow and simple ways to find the same, on random boxes and spheres.
namespace {
class Shapes : public testing::Test {
protected:
    float Number(float from, float to) { return std::uniform_real_distribution<float>(from, to)(m_Random); }
    QVector3D Vector(float size) { return {Number(-size, size), Number(-size, size), Number(-size, size)}; }

    Shape RandomShape() {
        Shape shape;
        shape.center = Vector(1);
        const auto turn = QQuaternion::fromEulerAngles(Vector(180));
        for (QVector3D& axis : shape.axes) axis = turn.rotatedVector(axis);
        if (Number(0, 1) < 0.3f) {
            shape.radius = Number(0.1f, 1);
        } else {
            shape.halfSize = {Number(0.01f, 1), Number(0.01f, 1), Number(0.01f, 1)};
        }
        shape.reach = shape.halfSize.length() + shape.radius;
        return shape;
    }

    static QVector3D NearestPoint(const Shape& shape, const QVector3D& point) {
        const QVector3D offset = point - shape.center;
        if (shape.radius > 0) return shape.center + offset * std::min(1.f, shape.radius / offset.length());
        QVector3D result = shape.center;
        for (int i = 0; i < 3; ++i) {
            const float along = QVector3D::dotProduct(offset, shape.axes[i]);
            result += shape.axes[i] * std::clamp(along, -shape.halfSize[i], shape.halfSize[i]);
        }
        return result;
    }
    static bool Contains(const Shape& shape, const QVector3D& point) {
        return (NearestPoint(shape, point) - point).length() < 1e-5f;
    }

    // Going to and fro between two bodies, always to the nearest point, leads to where they are nearest.
    static float Distance(const Shape& a, const Shape& b) {
        QVector3D point = a.center, other;
        for (int i = 0; i < 300; ++i) {
            other = NearestPoint(b, point);
            point = NearestPoint(a, other);
        }
        return (point - other).length();
    }

    std::mt19937 m_Random{7};
};
}  // namespace

TEST_F(Shapes, AreEnteredWhereARayFirstMeetsThem) {
    int hits = 0;
    for (int i = 0; i < 1000; ++i) {
        const Shape shape = RandomShape();
        const QVector3D origin = Vector(2);
        const Ray ray{origin, (shape.center + Vector(0.5f) - origin).normalized()};
        const auto entry = Enter(ray, shape);
        if (Contains(shape, ray.origin)) {
            EXPECT_FALSE(entry);
            continue;
        }
        std::optional<float> expected;
        for (float distance = 0; distance < 10 && !expected; distance += 0.002f) {
            if (Contains(shape, ray.origin + ray.direction * distance)) expected = distance;
        }
        if (!expected) continue;  // or it passes through a corner between two steps
        ++hits;
        ASSERT_TRUE(entry);
        EXPECT_NEAR(entry->distance, *expected, 0.003f);
        EXPECT_NEAR(entry->normal.length(), 1, 1e-4f);
        EXPECT_FALSE(Contains(shape, ray.origin + ray.direction * entry->distance + entry->normal * 0.001f));
    }
    EXPECT_GT(hits, 300);
}

TEST_F(Shapes, TouchWhenNoDistanceIsLeft) {
    int touching = 0, apart = 0;
    for (int i = 0; i < 2000; ++i) {
        const Shape a = RandomShape(), b = RandomShape();
        const float distance = Distance(a, b);
        if (distance > 1e-4f && distance < 0.01f) continue;  // not told apart in so few steps
        ++(distance < 0.01f ? touching : apart);
        EXPECT_EQ(Meets(a, {}, b), distance < 0.01f) << distance;
    }
    EXPECT_GT(touching, 500);
    EXPECT_GT(apart, 500);
}

TEST_F(Shapes, TouchAnywhereOnTheWay) {
    int touching = 0, apart = 0;
    for (int i = 0; i < 200; ++i) {
        const Shape mover = RandomShape(), other = RandomShape();
        const QVector3D way = Vector(4);
        float distance = 100;
        for (int step = 0; step <= 100; ++step) {
            Shape before = mover;
            before.center -= way * (step / 100.f);
            distance = std::min(distance, Distance(before, other));
        }
        if (distance > 1e-4f && distance < 0.05f) continue;
        ++(distance < 0.05f ? touching : apart);
        EXPECT_EQ(Meets(mover, way, other), distance < 0.05f) << distance;
    }
    EXPECT_GT(touching, 30);
    EXPECT_GT(apart, 30);
}
