/*
 * Turns descriptions of bodies into mesh vertices and faces. AddTo is the way in: for each copy it
 * remembers where the mesh ended, lets the virtual Build append the shape around the origin, then
 * paints and moves just the vertices from there on. Groups call AddTo of their members from Build,
 * so placements nest. The box, lathe and tube append rows of vertices with normals and have
 * AddGrid join them, so the row length they pass must match what they appended.
 */
#include "base/looks/Solid.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

void Solid::AddTo(Mesh& mesh) const {
    QMatrix4x4 place;
    place.translate(m_Position);
    place.rotate(QQuaternion::fromEulerAngles(m_Rotation));
    place.scale(m_Scale);
    for (int copy = 0; copy < m_Copies; ++copy) {
        const size_t first = mesh.vertices.size();
        Build(mesh);
        if (m_Color.isValid()) mesh.Paint(first, m_Color);
        QMatrix4x4 away;
        // The matrices act from the right: a copy is first placed, then shifted by its steps, then
        // turned around the parent's origin. With a step of (2, 0, 0) and a turn of (0, 90, 0),
        // copy 1 of a body at the origin moves to x = 2 and swings round to z = -2. Copy 0 stays
        // where it was placed.
        away.rotate(QQuaternion::fromEulerAngles(m_Turn * copy));
        away.translate(m_Step * copy);
        mesh.Transform(first, away * place);
    }
}

void SolidGroup::Build(Mesh& mesh) const {
    // Members land in the group's own space; the AddTo that called this Build then moves them all
    // together.
    for (const Solid* solid : m_Solids) solid->AddTo(mesh);
}

// Where the lines of a face's grid lie that bends around both of its edges.
static std::vector<float> GridLines(float halfSize, float radius, int steps) {
    std::vector<float> lines;
    for (int step = 0; step <= steps; ++step) {
        // The tangent spaces the lines so that the bend is cut into equal angles, from 45° at the
        // face's rim, where the next face takes over, down to 0° where the flat part begins. Half
        // size 0.5, radius 0.1 and 2 steps give 0.5, 0.441, 0.4 and then the same mirrored: -0.4,
        // -0.441, -0.5.
        const float angle = std::numbers::pi_v<float> / 4 * (1 - float(step) / steps);
        lines.push_back(halfSize - radius + radius * std::tan(angle));
    }
    for (int step = steps; step >= 0; --step) lines.push_back(-lines[step]);
    return lines;
}

void SolidBox::Build(Mesh& mesh) const {
    const QVector3D half = m_Size / 2;
    // No larger than half the shortest side, so the core below never gets a negative size, which
    // std::clamp couldn't take as its bounds.
    const float radius = std::min({m_Radius, half.x(), half.y(), half.z()});
    const QVector3D core = half - QVector3D(radius, radius, radius);
    for (int axis = 0; axis < 3; ++axis) {
        const int across = (axis + 1) % 3, along = (axis + 2) % 3;
        const std::vector<float> rows = GridLines(half[across], radius, m_Steps);
        const std::vector<float> columns = GridLines(half[along], radius, m_Steps);
        for (const float side : {1.f, -1.f}) {
            const size_t first = mesh.vertices.size();
            for (const float row : rows) {
                for (const float column : columns) {
                    QVector3D point;
                    point[axis] = side * half[axis];
                    // Flipping one direction along with the side turns the face around instead of
                    // mirroring it, so both grids run the same way round when seen from outside.
                    point[across] = side * row;
                    point[along] = column;
                    QVector3D center;
                    // The nearest point of the core is the center of the rounding. For a unit box
                    // with radius 0.1, the corner (0.5, 0.5, 0.5) has its center at 0.4 on each
                    // axis and is pulled in to about 0.458.
                    for (int i = 0; i < 3; ++i) center[i] = std::clamp(point[i], -core[i], core[i]);
                    QVector3D normal = (point - center).normalized();
                    // With a radius of 0 the point is its own center and yields no direction.
                    if (normal.isNull()) normal[axis] = side;
                    mesh.vertices.push_back({center + normal * radius, normal});
                }
            }
            mesh.AddGrid(first, columns.size());
        }
    }
}

template <size_t Count>
static std::vector<std::array<float, Count>> ReadPoints(const QString& text) {
    std::vector<std::array<float, Count>> points;
    for (const QString& part : text.split(' ', Qt::SkipEmptyParts)) {
        const QStringList numbers = part.split(',');
        // A part with the wrong count is left out and the rest still used; a number that can't be
        // read becomes 0.
        if (numbers.size() != Count) {
            qWarning("\"%s\" is no point", qPrintable(part));
            continue;
        }
        std::array<float, Count>& point = points.emplace_back();
        std::ranges::transform(numbers, point.begin(), [](const QString& number) { return number.toFloat(); });
    }
    return points;
}

void SolidLathe::Build(Mesh& mesh) const {
    std::vector<QVector3D> outline;
    for (const auto& [radius, height] : ReadPoints<2>(m_Outline)) outline.emplace_back(radius, height, 0);
    const auto normalAfter = [&](size_t i) {
        // Points to the right of the way, which is outwards when the outline runs from the bottom
        // up.
        const QVector3D way = outline[i + 1] - outline[i];
        return QVector3D(way.y(), -way.x(), 0).normalized();
    };
    const auto addRing = [&](const QVector3D& point, const QVector3D& normal) {
        // The last vertex repeats the place of the first to close the ring, hence m_Steps + 1 in a
        // row.
        for (int step = 0; step <= m_Steps; ++step) {
            const QQuaternion turn = QQuaternion::fromAxisAndAngle(0, 1, 0, 360.f * step / m_Steps);
            mesh.vertices.push_back({turn.rotatedVector(point), turn.rotatedVector(normal)});
        }
    };
    // Neighbours that meet flatly share their normal; others have an edge between them.
    static constexpr float FlatEnough = 0.6f;
    const auto normalAt = [&](size_t i, size_t segment) {
        // Each segment has two rings of its own, so a point between two segments can carry two
        // normals. In "0,0 1,0 1,2" the floor's (0, -1) and the wall's (1, 0) have a product of 0
        // and keep their edge; a bend of 45° gives 0.71 and is smoothed.
        const QVector3D own = normalAfter(segment);
        if (i == 0 || i + 1 == outline.size()) return own;
        const QVector3D neighbour = normalAfter(i == segment ? segment - 1 : segment + 1);
        return QVector3D::dotProduct(own, neighbour) > FlatEnough ? (own + neighbour).normalized() : own;
    };
    for (size_t segment = 0; segment + 1 < outline.size(); ++segment) {
        const size_t first = mesh.vertices.size();
        addRing(outline[segment + 1], normalAt(segment + 1, segment));
        addRing(outline[segment], normalAt(segment, segment));
        mesh.AddGrid(first, m_Steps + 1);
    }
}

// A curve through all points, by Catmull and Rom.
static std::vector<QVector3D> SmoothPath(const std::vector<QVector3D>& points) {
    static constexpr int Steps = 6;
    std::vector<QVector3D> path;
    const auto last = int(points.size()) - 1;
    for (int i = 0; i < last; ++i) {
        // The ends have no neighbour beyond them and stand in for it themselves.
        const QVector3D &a = points[std::max(i - 1, 0)], &b = points[i], &c = points[i + 1],
                        &d = points[std::min(i + 2, last)];
        for (int step = 0; step < Steps; ++step) {
            const float t = float(step) / Steps;
            path.push_back(
                (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t) / 2);
        }
    }
    // Each stretch stops short of t = 1, where the next one starts, so the very last point is
    // still due. Three points give 2 * 6 + 1 = 13. There must be at least one.
    path.push_back(points.back());
    return path;
}

void SolidTube::Build(Mesh& mesh) const {
    static constexpr int Sides = 10;
    std::vector<QVector3D> points;
    for (const auto& [x, y, z] : ReadPoints<3>(m_Path)) points.emplace_back(x, y, z);
    if (points.size() < 2) return;
    const std::vector<QVector3D> path = SmoothPath(points);

    const size_t first = mesh.vertices.size();
    QVector3D side;
    const auto addRing = [&](const QVector3D& center, const QVector3D& ahead, float radius) {
        for (int i = 0; i <= Sides; ++i) {
            const QVector3D normal = QQuaternion::fromAxisAndAngle(ahead, -360.f * i / Sides).rotatedVector(side);
            mesh.vertices.push_back({center + normal * radius, radius > 0 ? normal : ahead});
        }
    };
    for (size_t i = 0; i < path.size(); ++i) {
        const QVector3D ahead = (path[std::min(i + 1, path.size() - 1)] - path[i > 0 ? i - 1 : 0]).normalized();
        // Any start will do that isn't nearly parallel to the path, or too little would remain of
        // it below.
        if (i == 0) side = std::abs(ahead.y()) < 0.9f ? QVector3D(0, 1, 0) : QVector3D(1, 0, 0);
        // Carries the previous ring's side on, less its part along the path, so that vertices of
        // neighbouring rings stay in line.
        side = (side - ahead * QVector3D::dotProduct(side, ahead)).normalized();  // without twisting
        // Rings of radius 0 close both ends; their vertices share one place and face out along the
        // path.
        if (i == 0) addRing(path[i], -ahead, 0);
        addRing(path[i], ahead, m_Radius);
        if (i + 1 == path.size()) addRing(path[i], ahead, 0);
    }
    mesh.AddGrid(first, Sides + 1);
}
