#pragma once

#include "peers/SimulatedDrone.h"
#include "peers/station/SimulatedStation.h"

#include <QRasterWindow>
#include <QTimer>

#include <deque>
#include <set>

// The room of the simulated drones, from above: a mat with a line every metre, and each drone with its number, its
// light and its height. Those on the ground are dragged to their places, and those that aren't needed are switched off.
// Base stations stand around them, if there are any.
class SimulatedRoomWindow : public QRasterWindow {
public:
    SimulatedRoomWindow(std::deque<SimulatedDrone>& drones, const SimulatedStation* stations);

protected:
    void paintEvent(QPaintEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;

private:
    static QPointF PlaceOf(const SimulatedDrone& drone);  // metres to the right and ahead
    void GrowMat();
    double Scale() const;  // pixels a metre
    QPointF ToWindow(QPointF place) const;
    QPointF FromWindow(QPointF point) const;

    SimulatedDrone* DroneOnGroundAt(QPointF point);
    void PaintMat(QPainter& painter) const;
    void PaintStations(QPainter& painter) const;
    void PaintDrone(QPainter& painter, const SimulatedDrone& drone) const;

    std::deque<SimulatedDrone>& m_Drones;
    const SimulatedStation* const m_Stations;
    SimulatedDrone* m_Dragged = nullptr;
    std::set<const SimulatedDrone*> m_SwitchedOff;
    QRectF m_Mat{-1, -1, 6, 4};  // metres
    QTimer m_Timer;
};
