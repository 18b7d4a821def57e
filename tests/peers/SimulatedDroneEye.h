#pragma once

#include "peers/DroneMessage.h"

#include <QImage>

// The eye that a simulated drone keeps on something: it is told the colours in a part of its picture and finds them
// again in the next ones, also when they have moved, grown or shrunk a little.
class SimulatedDroneEye {
public:
    // The picture in which the drone looks, and tells of what it sees.
    static constexpr QSize PictureSize{640, 360};

    void Hear(const DroneMessage& trackTarget);  // begins or ends it
    void Close() { m_Colors.clear(); }
    bool IsOpen() const { return !m_Colors.isEmpty(); }

    QRectF Find(const QImage& picture);  // an empty place when it is out of sight

private:
    QRectF MostAlike(const QImage& picture, const QRectF& around, int step) const;
    double Difference(const QImage& picture, const QRectF& place) const;

    QByteArray m_Colors;
    QRectF m_Place;  // where it was last
};
