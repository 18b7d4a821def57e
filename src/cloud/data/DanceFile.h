#pragma once
#include <QString>
#include <QtEndian>

// The file of a show that one drone gets: a head, and a record for each frame. Numbers are little-endian.
namespace DanceFile {

struct Head {
    quint8 version[3];
    quint8 row;  // of the drone in its show
    quint8 summary[40];
};
static_assert(sizeof(Head) == 44);

struct Frame {
    qint16_le x, y, z;  // centimetres
    quint8 r, g, b;
    quint8 ctr;
    qint16_le yaw;  // hundredths of a degree
};
static_assert(sizeof(Frame) == 12);

inline QString Name(quint32 planeId) { return QString("dancestep%1.dac").arg(planeId); }
inline const QString HeaderName = "dancestep_header.dac";

}  // namespace DanceFile
