/*
 * Follows a patch of colours from picture to picture. Hear stores the colours and the first place,
 * and Find searches around the last place, coarsely and then finely, with Difference as the
 * measure. Each success moves m_Place, where the next search starts.
 */
#include "peers/SimulatedDroneEye.h"

#include <algorithm>
#include <cmath>

void SimulatedDroneEye::Hear(const DroneMessage& trackTarget) {
    constexpr quint8 track = 4;
    constexpr double toldWidth = 1920;
    // Any message ends the earlier watch, also one that begins no new one.
    Close();
    if (trackTarget.Get<quint8>(24) != track) return;
    // Places are told for a picture 1920 wide, so 960 becomes 320 here.
    const double scale = PictureSize.width() / toldWidth;
    m_Colors = trackTarget.payload.mid(25);
    m_Place = {trackTarget.Get<quint32>(8) * scale, trackTarget.Get<quint32>(12) * scale,
               trackTarget.Get<quint32>(16) * scale, trackTarget.Get<quint32>(20) * scale};
}

QRectF SimulatedDroneEye::Find(const QImage& picture) {
    constexpr double alike = 12;
    // Steps of 4 reach 48 pixels each way, then single steps refine this by up to 12.
    const QRectF roughly = MostAlike(picture, m_Place, 4);
    const QRectF place = MostAlike(picture, roughly, 1);
    // m_Place stays as it was, so the search goes on there when the thing comes back into sight.
    if (Difference(picture, place) > alike) return {};
    m_Place = place;
    return place;
}

QRectF SimulatedDroneEye::MostAlike(const QImage& picture, const QRectF& around, int step) const {
    constexpr int reach = 12;  // steps
    QRectF best = around;
    double least = Difference(picture, best);
    for (const double growth : {1.0, 0.96, 1.04}) {
        QRectF place(QPointF(), around.size() * growth);
        for (int x = -reach; x <= reach; ++x) {
            for (int y = -reach; y <= reach; ++y) {
                place.moveCenter(around.center() + step * QPointF(x, y));
                const double difference = Difference(picture, place);
                // Of equal places the first stays, and that is the given one if nothing is better.
                if (difference >= least) continue;
                least = difference;
                best = place;
            }
        }
    }
    return best;
}

// Of the colours there from those that are looked for, as a mean. They are given in rows of 7 from the bottom up, as
// blue, green and red.
double SimulatedDroneEye::Difference(const QImage& picture, const QRectF& place) const {
    constexpr int side = 7;
    // The picture must have 32 bits a pixel, and m_Colors 147 bytes: 3 for each of 49 points.
    const QRgb* pixels = reinterpret_cast<const QRgb*>(picture.constBits());
    int sum = 0;
    for (int i = 0; i < side * side; ++i) {
        const int x = int(place.left() + place.width() * (i % side) / side);
        const int y = int(place.bottom() - place.height() * (i / side) / side);
        // One point outside the picture rules out the whole place.
        if (!picture.valid(x, y)) return HUGE_VAL;
        const QRgb color = pixels[y * picture.width() + x];
        const auto* wanted = reinterpret_cast<const uchar*>(m_Colors.constData()) + 3 * i;
        sum += std::abs(qBlue(color) - wanted[0]) + std::abs(qGreen(color) - wanted[1]) +
               std::abs(qRed(color) - wanted[2]);
    }
    return sum / (3.0 * side * side);
}
