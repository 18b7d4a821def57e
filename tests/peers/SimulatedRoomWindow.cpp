/*
 * Shows the drones and stations on a mat seen from above, and lets the mouse move drones or switch
 * them. A timer repaints the window, and each repaint reads the drones afresh, so nothing has to
 * announce a change. Places are in metres on the mat; PlaceOf takes them from the flight, and
 * ToWindow and FromWindow change them to pixels and back. A press picks the drone that moves carry
 * until the release, and meanwhile the mat keeps its size.
 */
#include "peers/SimulatedRoomWindow.h"

#include <QMouseEvent>
#include <QPainter>
#include <QScreen>

#include <algorithm>
#include <cmath>

namespace {

constexpr double DroneSize = 0.3;  // metres
constexpr double Margin = 40;      // pixels around the mat

}  // namespace

SimulatedRoomWindow::SimulatedRoomWindow(std::deque<SimulatedDrone>& drones, const SimulatedStation* stations)
    : m_Drones(drones), m_Stations(stations) {
    setTitle("The room of the simulated drones");
    resize(840, 600);
    setPosition(screen()->availableGeometry().right() - width(), 0);  // beside the application, if there is room
    // Twenty repaints a second let flying drones move without any signal from them.
    m_Timer.callOnTimeout([this] { update(); });
    m_Timer.start(50);
}

QPointF SimulatedRoomWindow::PlaceOf(const SimulatedDrone& drone) {
    // The flight counts centimetres ahead as X and to the left as Y, so X = 200, Y = -100 becomes
    // 1 metre to the right and 2 ahead.
    return QPointF(-drone.Flight().Y(), drone.Flight().X()) / 100;
}

// It has room for every drone, and never shrinks under the hand.
void SimulatedRoomWindow::GrowMat() {
    for (const SimulatedDrone& drone : m_Drones) {
        const QPointF place = PlaceOf(drone);
        // This leaves at least half a metre around the drone: at 1.2 the square goes from 0 to 2.
        // Whole metres keep the edges on grid lines, and uniting the areas can only enlarge the
        // mat.
        m_Mat |= QRectF(std::floor(place.x() - 0.5), std::floor(place.y() - 0.5), 2, 2);
    }
    if (!m_Stations) return;
    for (const auto& station : m_Stations->State().stations)
        m_Mat |= QRectF(std::floor(station.x), std::floor(station.y), 1, 1);
}

double SimulatedRoomWindow::Scale() const {
    // The smaller scale fits both ways. A window of 840 by 600 with a mat of 6 by 4 metres allows
    // 126.7 and 130 pixels a metre, so 126.7 is used.
    return std::min((width() - 2 * Margin) / m_Mat.width(), (height() - 2 * Margin) / m_Mat.height());
}

QPointF SimulatedRoomWindow::ToWindow(QPointF place) const {
    // The centre of the mat falls on the centre of the window. Ahead is up on the mat while y
    // grows downwards in a window, hence the changed sign.
    const QPointF fromCentre = place - m_Mat.center();
    return QPointF(width(), height()) / 2 + QPointF(fromCentre.x(), -fromCentre.y()) * Scale();
}

// The exact reverse of ToWindow; a change to one needs the same in the other, or a dragged drone
// leaves the pointer.
QPointF SimulatedRoomWindow::FromWindow(QPointF point) const {
    const QPointF fromCentre = (point - QPointF(width(), height()) / 2) / Scale();
    return m_Mat.center() + QPointF(fromCentre.x(), -fromCentre.y());
}

void SimulatedRoomWindow::paintEvent(QPaintEvent*) {
    // Growing during a drag would change the scale and the centre, and so the place under the
    // pointer.
    if (!m_Dragged) GrowMat();
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    PaintMat(painter);
    if (m_Stations) PaintStations(painter);
    std::vector<const SimulatedDrone*> fromBelow;
    for (const SimulatedDrone& drone : m_Drones) fromBelow.push_back(&drone);
    // Higher drones are painted later, over the lower ones. The stable sort keeps those of equal
    // height in their order, so that they don't swap from one repaint to the next.
    std::ranges::stable_sort(fromBelow, {}, [](const SimulatedDrone* drone) { return drone->Flight().Height(); });
    for (const SimulatedDrone* drone : fromBelow) PaintDrone(painter, *drone);
}

void SimulatedRoomWindow::PaintMat(QPainter& painter) const {
    painter.fillRect(QRect({}, size()), "#1d2433");
    // With y turned round, the mat's top lies below its bottom in the window, so the rectangle has
    // to be normalized.
    painter.fillRect(QRectF(ToWindow(m_Mat.topLeft()), ToWindow(m_Mat.bottomRight())).normalized(), "#2b3449");
    painter.setFont({"Noto Sans", 9});
    // The edges are whole metres, so the lines and their labels are too, and the comparison with 0
    // for the brighter line is exact.
    for (double x = m_Mat.left(); x <= m_Mat.right(); ++x) {
        painter.setPen(QPen(QColor(x == 0 ? "#6f80a8" : "#3d4963"), 1));
        painter.drawLine(ToWindow({x, m_Mat.top()}), ToWindow({x, m_Mat.bottom()}));
        painter.setPen("#8b98b8");
        painter.drawText(QRectF(ToWindow({x, m_Mat.top()}) + QPointF(-20, 4), QSizeF(40, 16)), Qt::AlignHCenter,
                         QString::number(x));
    }
    for (double y = m_Mat.top(); y <= m_Mat.bottom(); ++y) {
        painter.setPen(QPen(QColor(y == 0 ? "#6f80a8" : "#3d4963"), 1));
        painter.drawLine(ToWindow({m_Mat.left(), y}), ToWindow({m_Mat.right(), y}));
        painter.setPen("#8b98b8");
        painter.drawText(QRectF(ToWindow({m_Mat.left(), y}) + QPointF(-34, -8), QSizeF(28, 16)),
                         Qt::AlignRight | Qt::AlignVCenter, QString::number(y));
    }
    painter.drawText(QRectF(0, 8, width(), 20), Qt::AlignHCenter,
                     QString("Metres. Drag the drones on the ground to their places. A double click switches one "
                             "off or on.") +
                         (m_Stations ? " The squares are base stations." : ""));
}

// Bright while they tell the drones where they are.
void SimulatedRoomWindow::PaintStations(QPainter& painter) const {
    constexpr int Size = 22;
    const QColor colour = m_Stations->PositionsDrones() ? "#f2b84b" : "#7d7a70";
    for (const auto& station : m_Stations->State().stations) {
        QRectF place(0, 0, Size, Size);
        place.moveCenter(ToWindow({station.x, station.y}));
        painter.setPen(Qt::NoPen);
        // A station that is offline is grey, whatever the others do.
        painter.setBrush(station.isOnline ? colour : QColor("#4a4a4a"));
        painter.drawRoundedRect(place, 5, 5);
        painter.setPen(QColor("#1d2433"));
        painter.setFont({"Noto Sans", 10, QFont::Bold});
        painter.drawText(place, Qt::AlignCenter, QString::number(station.number));
    }
}

// The higher it is, the larger it looks.
void SimulatedRoomWindow::PaintDrone(QPainter& painter, const SimulatedDrone& drone) const {
    const double height = drone.Flight().Height() / 100;
    // It is never drawn smaller than 9 pixels before the height counts. Each metre adds an eighth:
    // a radius of 20 becomes 25 at 2 metres.
    const double radius = std::max(DroneSize / 2 * Scale(), 9.0) * (1 + height / 8);
    const QPointF place = ToWindow(PlaceOf(drone));
    const bool isOff = m_SwitchedOff.contains(&drone);
    const QColor light = isOff ? "#3d4963" : drone.Light();

    QColor halo = light;
    QRadialGradient glow(place, radius * 2.4);
    halo.setAlpha(150);
    // The gradient keeps a copy of the colour, so the same variable can then be made transparent
    // for the outer edge.
    glow.setColorAt(0.3, halo);
    halo.setAlpha(0);
    glow.setColorAt(1, halo);
    painter.setPen(Qt::NoPen);
    painter.setBrush(glow);
    painter.drawEllipse(place, radius * 2.4, radius * 2.4);

    painter.setPen(QPen(light, radius / 5));
    painter.setBrush(QColor("#10141e"));
    painter.drawEllipse(place, radius, radius);
    const QRectF inside(place - QPointF(radius, radius), 2 * QSizeF(radius, radius));
    QFont font("Noto Sans");
    font.setPixelSize(std::max(9, int(radius * 0.95)));
    painter.setFont(font);
    painter.setPen(isOff ? "#8b98b8" : "#ffffff");
    painter.drawText(inside, Qt::AlignCenter, QString::number(drone.State().id));
    // A drone on the ground gets no label for its height.
    if (height == 0) return;
    painter.setFont({"Noto Sans", 9});
    painter.drawText(inside.translated(0, radius * 1.7), Qt::AlignCenter | Qt::TextDontClip,
                     QString::number(height, 'f', 1) + " m");
}

SimulatedDrone* SimulatedRoomWindow::DroneOnGroundAt(QPointF point) {
    const auto distance = [&](const SimulatedDrone& drone) {
        const QPointF way = ToWindow(PlaceOf(drone)) - point;
        return std::hypot(way.x(), way.y());
    };
    const auto nearest = std::ranges::min_element(m_Drones, {}, distance);
    // The reach is twice the drawn radius on the ground, and at least 20 pixels, so that small
    // drones can still be caught.
    const bool isTouched = distance(*nearest) < std::max(DroneSize * Scale(), 20.0);
    // Only the nearest drone counts: if it is in the air, none is given, even with another on the
    // ground close by.
    return isTouched && !nearest->Flight().Airborne() ? &*nearest : nullptr;
}

void SimulatedRoomWindow::mousePressEvent(QMouseEvent* event) { m_Dragged = DroneOnGroundAt(event->position()); }

void SimulatedRoomWindow::mouseMoveEvent(QMouseEvent* event) {
    if (!m_Dragged) return;
    const QPointF place = FromWindow(event->position()) * 100;
    // This undoes PlaceOf: 1 metre to the right and 2 ahead are carried to X = 200, Y = -100.
    m_Dragged->Carry(place.y(), -place.x());
}

void SimulatedRoomWindow::mouseReleaseEvent(QMouseEvent*) { m_Dragged = nullptr; }

void SimulatedRoomWindow::mouseDoubleClickEvent(QMouseEvent* event) {
    SimulatedDrone* drone = DroneOnGroundAt(event->position());
    if (!drone) return;
    // Erasing tells whether the drone was in the set, so one call both finds that it was off and
    // forgets it.
    if (m_SwitchedOff.erase(drone)) {
        drone->TurnOn();
    } else {
        drone->TurnOff();
        m_SwitchedOff.insert(drone);
    }
}
