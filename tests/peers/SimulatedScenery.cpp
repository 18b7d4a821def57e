/*
 * Paints what a simulated drone's camera would see. DrawScenery sets up a Viewer, which turns
 * points in metres into pixels, finds the horizon, and then paints from back to front: sky and
 * hills, ground, standing things, and the readings last. There is no depth buffer, so what is
 * painted later hides what came before, and the order of the calls is part of the result. Flat
 * areas go through Viewer::Fill, which clips them; trees, hoops and drones use Place and Scale
 * directly and depend on DrawThings to leave out what is too near or behind.
 */
#include "peers/SimulatedScenery.h"

#include "peers/SceneryReadings.h"
#include "peers/SimulatedVisitors.h"

#include <QPainter>
#include <QVector3D>

#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>
#include <optional>

namespace {

constexpr double Pi = std::numbers::pi;
constexpr double EyeAboveGround = 0.12;  // of a drone that has landed

// Draws points of the world where the camera sees them.
class Viewer {
public:
    // The axis to the left has no height, as the camera turns and tilts but never rolls. It is at
    // right angles to the line of sight and both have length 1, so their cross product is the unit
    // vector upwards.
    Viewer(QPainter& painter, const CameraPose& pose, QSize size)
        : m_Painter(painter), m_Size(size), m_Focus(size.width() * CameraFocus) {
        const float heading = pose.heading * Pi / 180, tilt = pose.tilt * Pi / 180;
        m_Eye = QVector3D(pose.x, pose.y, pose.height + EyeAboveGround);
        m_Ahead = QVector3D(std::cos(heading) * std::cos(tilt), std::sin(heading) * std::cos(tilt), std::sin(tilt));
        m_Left = QVector3D(-std::sin(heading), std::cos(heading), 0);
        m_Up = QVector3D::crossProduct(m_Ahead, m_Left);
    }

    float Depth(QVector3D point) const { return QVector3D::dotProduct(point - m_Eye, m_Ahead); }
    // The depth must be above 0. In a picture 640 pixels wide the focus is 396.8, so at 2 m a
    // metre takes 198.4 pixels.
    double Scale(float depth) const { return m_Focus / depth; }  // pixels a metre
    // Both shares are subtracted because pixels count to the right and downwards, while the axes
    // point left and up. A point behind the eye would come out mirrored, so the depth has to be
    // clipped or checked beforehand.
    QPointF Place(QVector3D point) const {
        const QVector3D from = point - m_Eye;
        const double scale = Scale(Depth(point));
        return {m_Size.width() / 2.0 - scale * QVector3D::dotProduct(from, m_Left),
                m_Size.height() / 2.0 - scale * QVector3D::dotProduct(from, m_Up)};
    }

    // Of something very far away: degrees to the left of the start's heading, and above the horizon.
    std::optional<QPointF> PlaceFar(double azimuth, double elevation) const {
        const float a = azimuth * Pi / 180, e = elevation * Pi / 180;
        const QVector3D point =
            m_Eye + 1000 * QVector3D(std::cos(a) * std::cos(e), std::sin(a) * std::cos(e), std::sin(e));
        // At 1000 m, a depth below 100 means more than about 84 degrees off the line of sight,
        // where the projection runs off towards infinity.
        return Depth(point) < 100 ? std::nullopt : std::optional(Place(point));
    }

    // Clips a polygon to what the picture can show and paints the rest. The corners are a copy,
    // because Cut replaces them.
    void Fill(std::vector<QVector3D> corners, QColor color) const {
        const float halfWidth = m_Size.width() / 2.f, halfHeight = m_Size.height() / 2.f, focus = m_Focus;
        // Has to happen before Place divides by the depth.
        Cut(corners, m_Ahead, Near);
        // These planes run through the eye. For a point at depth d and l to the left, halfWidth *
        // d + focus * l >= 0 says the same as Place giving an x of at most the width. The next
        // line keeps x from falling below 0, and the last two do the same for y.
        Cut(corners, halfWidth * m_Ahead + focus * m_Left);
        Cut(corners, halfWidth * m_Ahead - focus * m_Left);
        Cut(corners, halfHeight * m_Ahead + focus * m_Up);
        Cut(corners, halfHeight * m_Ahead - focus * m_Up);
        QPolygonF seen;
        for (const QVector3D corner : corners) seen << Place(corner);
        m_Painter.setPen(Qt::NoPen);
        m_Painter.setBrush(color);
        m_Painter.drawPolygon(seen);
    }
    void FillGround(QRectF area, QColor color) const {
        const auto corner = [](QPointF point) { return QVector3D(point.x(), point.y(), 0); };
        Fill({corner(area.topLeft()), corner(area.topRight()), corner(area.bottomRight()), corner(area.bottomLeft())},
             color);
    }

private:
    static constexpr float Near = 0.05f;

    // Leaves the part of an area on the inner side of a plane. The painter is slow with what lies far outside.
    void Cut(std::vector<QVector3D>& corners, QVector3D inwards, float distance = 0) const {
        // Walks round the edges, keeps the corners inside and adds a point where an edge crosses
        // the plane, so the corners stay in order. If none are left from an earlier cut, the loop
        // doesn't run and nothing is divided by size().
        std::vector<QVector3D> inside;
        for (size_t i = 0; i < corners.size(); ++i) {
            const QVector3D from = corners[i], to = corners[(i + 1) % corners.size()];
            const float fromDepth = QVector3D::dotProduct(from - m_Eye, inwards) - distance;
            const float toDepth = QVector3D::dotProduct(to - m_Eye, inwards) - distance;
            if (fromDepth >= 0) inside.push_back(from);
            // One end is inside and one outside, so the divisor isn't 0. From 2 inside to 1
            // outside, the crossing lies at 2 / (2 + 1) of the way.
            if ((fromDepth >= 0) != (toDepth >= 0))
                inside.push_back(from + (to - from) * (fromDepth / (fromDepth - toDepth)));
        }
        corners = std::move(inside);
    }

    QPainter& m_Painter;
    const QSize m_Size;
    const double m_Focus;
    QVector3D m_Eye, m_Ahead, m_Left, m_Up;
};

// Sun, clouds and hills are placed by direction alone, so they move when the camera turns or tilts
// but not when the drone flies along. DrawGround has to follow, since it covers the lower edge of
// the hills.
void DrawSky(QPainter& painter, const Viewer& viewer, QSize size, double horizon) {
    QLinearGradient sky(0, horizon - size.height(), 0, horizon);
    sky.setColorAt(0, "#3f8fe0");
    sky.setColorAt(1, "#d9efff");
    painter.fillRect(QRectF(0, 0, size.width(), horizon), sky);
    painter.setPen(Qt::NoPen);
    if (const auto sun = viewer.PlaceFar(35, 17)) {
        painter.setBrush(QColor(255, 246, 205));
        painter.drawEllipse(*sun, size.width() * 0.022, size.width() * 0.022);
    }
    painter.setBrush(QColor(255, 255, 255, 190));
    for (int i = 0; i < 9; ++i) {
        const auto cloud = viewer.PlaceFar(i * 40 + 12, 10 + i * 7 % 9);
        if (!cloud) continue;
        const double unit = size.width() * (0.02 + i % 3 * 0.006);
        painter.drawEllipse(*cloud, unit * 2.6, unit * 0.8);
        painter.drawEllipse(*cloud + QPointF(-unit * 0.8, -unit * 0.5), unit * 1.1, unit * 0.8);
        painter.drawEllipse(*cloud + QPointF(unit * 0.7, -unit * 0.7), unit * 1.2, unit);
    }
    for (const auto& [height, color] : {std::pair(3.2, QColor("#9cc3d8")), std::pair(1.9, QColor("#7fb08f"))}) {
        QPolygonF hills;
        for (int azimuth = 0; azimuth <= 360; azimuth += 3) {
            const double a = azimuth * Pi / 180;
            // The factor stays between 0.25 and 1.75, so no hill sinks below the horizon. Whole
            // multiples of the angle make the line meet itself after 360 degrees.
            const double top = height * (1 + 0.45 * std::sin(5 * a + height) + 0.3 * std::sin(11 * a));
            if (const auto from = viewer.PlaceFar(azimuth, top), to = viewer.PlaceFar(azimuth + 3, top); from && to)
                hills << *from;
        }
        // Azimuths grow to the left and the view may straddle 0 degrees, so the outline needs its
        // points sorted by x.
        std::ranges::sort(hills, {}, &QPointF::x);
        if (hills.isEmpty()) continue;
        hills << QPointF(size.width() * 2, horizon + 2) << QPointF(-size.width(), horizon + 2);
        painter.setBrush(color);
        painter.drawPolygon(hills);
    }
}

void DrawPad(const Viewer& viewer, QPointF middle, QColor color) {
    const auto disc = [&](double radius, QColor fill) {
        std::vector<QVector3D> rim;
        // Corners 10 degrees apart stand in for a circle, because Fill clips polygons.
        for (double a = 0; a < 2 * Pi; a += Pi / 18)
            rim.emplace_back(middle.x() + radius * std::cos(a), middle.y() + radius * std::sin(a), 0);
        viewer.Fill(rim, fill);
    };
    disc(0.6, Qt::white);
    disc(0.54, color);
    // The bar reaches 0.14 m to each side and the uprights begin at 0.13 m, so they overlap by 1
    // cm and leave no gap.
    viewer.FillGround({middle + QPointF(-0.28, 0.13), QSizeF(0.56, 0.08)}, Qt::white);  // an H
    viewer.FillGround({middle + QPointF(-0.28, -0.21), QSizeF(0.56, 0.08)}, Qt::white);
    viewer.FillGround({middle + QPointF(-0.04, -0.14), QSizeF(0.08, 0.28)}, Qt::white);
}

void DrawGround(QPainter& painter, const Viewer& viewer, QSize size, double horizon) {
    painter.fillRect(QRectF(0, horizon, size.width(), size.height() - horizon), QColor("#6cb35a"));
    for (int stripe = -20; stripe < 20; stripe += 2) viewer.FillGround({-60, stripe * 2.0, 120, 2}, QColor("#78bf64"));
    // Veils the distant lawn. It comes before the lines and pads, which therefore stay clear.
    QLinearGradient haze(0, horizon, 0, horizon + size.height() * 0.12);
    haze.setColorAt(0, QColor(200, 228, 205, 230));
    haze.setColorAt(1, QColor(200, 228, 205, 0));
    painter.fillRect(QRectF(0, horizon, size.width(), size.height() * 0.12), haze);

    const QColor line(255, 255, 255, 130);
    for (int i = -6; i <= 6; ++i) {  // a metre apart
        viewer.FillGround({-6, i - 0.015, 12, 0.03}, line);
        viewer.FillGround({i - 0.015, -6, 0.03, 12}, line);
    }
    DrawPad(viewer, {0, 0}, "#2b7de9");
    DrawPad(viewer, {4, 0}, "#f2762e");
}

// A flat picture that always faces the camera: only the root is projected, and the rest is
// measured from it with the scale at that depth. The crown reaches from 1 m to 3.4 m and so hides
// the top of the 1.4 m trunk.
void DrawTree(QPainter& painter, const Viewer& viewer, QVector3D root) {
    const double metre = viewer.Scale(viewer.Depth(root));
    const QPointF foot = viewer.Place(root);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor("#7a5a3c"));
    painter.drawRect(QRectF(foot.x() - 0.12 * metre, foot.y() - 1.4 * metre, 0.24 * metre, 1.4 * metre));
    painter.setBrush(QColor("#3f8f4f"));
    painter.drawEllipse(foot - QPointF(0, 2.2 * metre), 1.1 * metre, 1.2 * metre);
    painter.setBrush(QColor("#57a862"));
    painter.drawEllipse(foot - QPointF(0.25 * metre, 2.5 * metre), 0.7 * metre, 0.75 * metre);
}

// The points of the ring are projected one by one, so a hoop looks narrower from the side. The
// widths of the pens use a single scale, that of the middle.
void DrawHoop(QPainter& painter, const Viewer& viewer, QVector3D middle, QColor color) {
    constexpr float radius = 0.6f;
    const double metre = viewer.Scale(viewer.Depth(middle));
    const QVector3D foot(middle.x(), middle.y(), 0);
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(QColor("#e8edf2"), 0.05 * metre));
    painter.drawLine(viewer.Place(foot), viewer.Place(middle - QVector3D(0, 0, radius)));
    QPolygonF ring;
    // The extra 0.01 makes up for rounding in the summed angle; without it the last point, which
    // closes the ring, could be missed.
    for (float a = 0; a <= 2 * Pi + 0.01; a += Pi / 18)
        ring << viewer.Place(middle + radius * QVector3D(0, std::cos(a), std::sin(a)));
    painter.setPen(QPen(color, 0.1 * metre));
    painter.drawPolyline(ring);
}

// A marker on a white board that faces the start. Around the pattern it has a black border as wide as a cell.
void DrawBoard(const Viewer& viewer, QVector3D middle, bool isSeenFromBehind) {
    constexpr float half = 0.3f, cell = 0.4f / 7;
    const auto fill = [&](QRectF area, QColor color) {  // as one sees it from the start, in metres
        // Areas count to the right and down from the board's middle, against the world's y and z,
        // hence the minus.
        const auto corner = [&](QPointF point) { return middle - QVector3D(0, point.x(), point.y()); };
        viewer.Fill(
            {corner(area.topLeft()), corner(area.topRight()), corner(area.bottomRight()), corner(area.bottomLeft())},
            color);
    };
    fill({-0.03, half, 0.06, middle.z() - half}, "#9aa5b1");
    fill({-half, -half, 2 * half, 2 * half}, isSeenFromBehind ? "#c9a77a" : "white");
    if (isSeenFromBehind) return;
    // Seven cells make 0.4 m on a board of 0.6 m, which leaves a white margin of 0.1 m all round.
    fill({-3.5 * cell, -3.5 * cell, 7 * cell, 7 * cell}, "black");
    // In cells. They overlap, or the black would shine through between them.
    for (const QRectF white :
         {QRectF(1, 1, 1, 1), QRectF(1, 3, 1, 3), QRectF(2, 2, 3, 1), QRectF(3, 2, 2, 4), QRectF(3, 3, 3, 3)})
        fill({(white.topLeft() - QPointF(3.5, 3.5)) * cell, white.size() * cell}, "white");
}

// From the height of its own eye one sees little more than its edge: four rotors in their guards, a body and its light.
void DrawDrone(QPainter& painter, const Viewer& viewer, const DroneInSight& drone) {
    const QVector3D middle(drone.pose.x, drone.pose.y, drone.pose.height + EyeAboveGround);
    constexpr float larger = 1.7f;  // than a real one, which is hard to make out on a screen
    const double metre = larger * viewer.Scale(viewer.Depth(middle));
    const QPointF place = viewer.Place(middle);
    const float heading = drone.pose.heading * Pi / 180;
    std::vector<QVector3D> rotors;
    for (const float corner : {45.f, 135.f, 225.f, 315.f}) {
        const float angle = heading + corner * float(Pi) / 180;
        rotors.push_back(middle + larger * 0.14f * QVector3D(std::cos(angle), std::sin(angle), 0.15f));
    }
    // Farthest first, as the loop below counts on the first two being behind the body.
    std::ranges::sort(rotors, std::greater(), [&](QVector3D rotor) { return viewer.Depth(rotor); });

    QRadialGradient glow(place, 0.2 * metre);
    QColor light = drone.light;
    // Full value gives the glow an alpha of 127, and a black light gives none.
    light.setAlpha(light.value() / 2);
    glow.setColorAt(0, light);
    light.setAlpha(0);
    glow.setColorAt(1, light);
    painter.setPen(Qt::NoPen);
    painter.setBrush(glow);
    painter.drawEllipse(place, 0.2 * metre, 0.2 * metre);

    for (size_t i = 0; i < rotors.size(); ++i) {
        if (i == 2) {  // the body hides the two behind it
            painter.setPen(QPen(QColor("#1b2333"), 0.012 * metre));
            painter.setBrush(QColor("#f4f6fa"));
            painter.drawRoundedRect(
                QRectF(place.x() - 0.08 * metre, place.y() - 0.035 * metre, 0.16 * metre, 0.09 * metre), 0.035 * metre,
                0.035 * metre);
            painter.setPen(Qt::NoPen);
            painter.setBrush(drone.light);
            painter.drawEllipse(place, 0.022 * metre, 0.022 * metre);
        }
        const QPointF rotor = viewer.Place(rotors[i]);
        painter.setPen(QPen(QColor("#2d3850"), 0.014 * metre));
        painter.drawLine(place, rotor);
        painter.setBrush(QColor("#dfe7f5"));
        painter.drawRoundedRect(
            QRectF(rotor.x() - 0.085 * metre, rotor.y() - 0.018 * metre, 0.17 * metre, 0.036 * metre), 0.018 * metre,
            0.018 * metre);
    }
}

// Collects what stands on the field, each thing with a way to draw it, and paints from the
// farthest to the nearest, so that nearer ones hide others. The callbacks refer to the painter,
// the viewer and the elements of others, so they must run before this function returns.
void DrawThings(QPainter& painter, const Viewer& viewer, const CameraPose& pose,
                const std::vector<DroneInSight>& others) {
    struct Thing {
        QVector3D place;
        std::function<void()> draw;
        // What is drawn through Place without clipping needs a distance above 0. The board can do
        // with 0, as Fill clips it.
        float nearest = 1;  // metres; who is nearer looks past it
    };
    std::vector<Thing> things;
    const auto addHoop = [&](QVector3D middle, QColor color) {
        // Position and colour are copied, since the callback runs after addHoop has returned.
        things.push_back({middle, [&painter, &viewer, middle, color] { DrawHoop(painter, viewer, middle, color); }});
    };
    addHoop({6, 1.6f, 1.2f}, "#e8453c");
    addHoop({8, -1.8f, 1.6f}, "#f7b733");
    addHoop({11, 0, 1.3f}, "#8e5bd6");
    if (others.empty()) {
        const QVector3D board(3, 0, 1.1f);
        things.push_back({board, [&viewer, &pose, board] { DrawBoard(viewer, board, pose.x > board.x()); }, 0});
    }
    for (const DroneInSight& drone : others) {
        const QVector3D place(drone.pose.x, drone.pose.y, drone.pose.height + EyeAboveGround);
        things.push_back({place, [&] { DrawDrone(painter, viewer, drone); }, 0.3f});
    }
    for (int i = 0; i < 22; ++i) {
        // Nearly a full circle in steps of 16.4 degrees, 13 to 21 m away. Tree 4 stands at 65.6
        // degrees and 13 + 20 % 9 = 15 m.
        const float angle = i * 16.4f * float(Pi) / 180, distance = 13 + i * 5 % 9;
        const QVector3D root(distance * std::cos(angle), distance * std::sin(angle), 0);
        things.push_back({root, [&painter, &viewer, root] { DrawTree(painter, viewer, root); }});
    }
    // All of them behind the start, so that a drone that turns sees them come and go.
    const auto add = [&](QVector3D foot, auto draw) {
        things.push_back({foot, [&viewer, foot, draw] { draw(viewer.Place(foot), viewer.Scale(viewer.Depth(foot))); }});
    };
    for (const auto& [person, foot] :
         {std::pair(&People[0], QVector3D(-3, 0, 0)), std::pair(&People[1], QVector3D(-3.4f, 2.4f, 0)),
          std::pair(&People[2], QVector3D(-3.2f, -2.7f, 0))}) {
        add(foot, [&painter, person](QPointF at, double metre) { DrawPerson(painter, *person, at, metre); });
    }
    add({0.3f, 2.6f, 0}, [&painter](QPointF at, double metre) { DrawBook(painter, at, metre); });
    add({0.3f, -2.6f, 0}, [&painter](QPointF at, double metre) { DrawFist(painter, at, metre); });
    std::ranges::sort(things, std::greater(), [&](const Thing& thing) { return viewer.Depth(thing.place); });
    for (const Thing& thing : things) {
        if (viewer.Depth(thing.place) >= thing.nearest) thing.draw();
    }
}

}  // namespace

QImage DrawScenery(const CameraPose& pose, QSize size, const std::vector<DroneInSight>& others) {
    QImage image(size, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    const Viewer viewer(painter, pose, size);
    // The level point straight ahead lies on the horizon. In a picture of 640 x 480, tilting up by
    // 20 degrees moves it down from 240 to about 384, as 396.8 * tan(20°) is about 144.
    const auto ahead = viewer.PlaceFar(pose.heading, 0);
    // Where the tilt is too steep for PlaceFar, the picture is all sky or all ground.
    const double horizon = ahead           ? std::clamp(ahead->y(), 0.0, double(size.height()))
                           : pose.tilt > 0 ? size.height()
                                           : 0;
    DrawSky(painter, viewer, size, horizon);
    DrawGround(painter, viewer, size, horizon);
    DrawThings(painter, viewer, pose, others);
    if (others.empty()) DrawReadings(painter, pose, size);  // players read other things there
    return image;
}
