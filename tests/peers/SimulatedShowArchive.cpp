/*
 * Packs a show into a zip in memory. Frames samples SimulatedShow::At 30 times a second, RoomOf
 * finds the space that all drones need, and DroneFile writes both into one binary file per drone.
 * The room must be known before the first file is written, as each one contains it. The header
 * comes after the drones' files because it lists their MD5 sums in the order of the drones.
 */
#include "peers/SimulatedShowFiles.h"

#include <zip.h>

#include <QCryptographicHash>
#include <QDataStream>
#include <QIODevice>

#include <cmath>

namespace {

constexpr int FramesPerSecond = 30;

struct Room {
    // All begin at 0, so the room always includes the origin that the positions are counted from.
    double minX = 0, maxX = 0, minY = 0, maxY = 0, maxZ = 0;
};

// On a mat they count from drone 0, between base stations from station 0.
std::vector<SimulatedShow::Pose> Frames(const SimulatedShow& show, const SimulatedShow::Place& place) {
    std::vector<SimulatedShow::Pose> frames;
    // The final second itself is left out: 40 seconds give 1200 frames, the last at 39.97.
    for (int i = 0; i < show.seconds * FramesPerSecond; ++i) {
        SimulatedShow::Pose& pose = frames.emplace_back(show.At(place, double(i) / FramesPerSecond));
        if (!show.UsesStations()) continue;
        pose.x += show.firstX;
        pose.y += show.firstY;
    }
    return frames;
}

// What all drones need together, and a hand's breadth more.
Room RoomOf(const SimulatedShow& show) {
    constexpr double Margin = 0.1;
    Room room;
    for (const auto& place : show.Places()) {
        for (const auto& pose : Frames(show, place)) {
            room.minX = std::min(room.minX, pose.x - Margin);
            room.maxX = std::max(room.maxX, pose.x + Margin);
            room.minY = std::min(room.minY, pose.y - Margin);
            room.maxY = std::max(room.maxY, pose.y + Margin);
            room.maxZ = std::max(room.maxZ, pose.z + Margin);
        }
    }
    return room;
}

// Rounds to the nearest centimetre, so 1.237 m becomes 124. 16 bits reach as far as 327.67 m.
qint16 Centimetres(double metres) { return qint16(std::lround(metres * 100)); }

// A drone switches its motors and its hold on the ground by this.
quint8 Control(double height, double second, const SimulatedShow& show) {
    // Dancing drones stay at 1 m or more, so only the rise and the landing get past this line. In
    // a show of 40 seconds that is until about second 2.4 and from about second 38.4 on.
    if (height <= 0 || height >= 0.4) return 0;
    return second < show.seconds / 2. ? 1 : 4;
}

// Writes a head of 44 bytes and then 12 bytes a frame, so 40 seconds take 44 + 1200 * 12 = 14444
// bytes. The casts set the width of each field; another type would shift all that follows. The row
// is an index into Places and has to fit into a byte.
QByteArray DroneFile(const SimulatedShow& show, const Room& room, int row) {
    const auto places = show.Places();
    QByteArray bytes;
    QDataStream stream(&bytes, QIODevice::WriteOnly);
    // QDataStream would otherwise write big-endian numbers, and floats as doubles.
    stream.setByteOrder(QDataStream::LittleEndian);
    stream.setFloatingPointPrecision(QDataStream::SinglePrecision);
    stream << quint8(2) << quint8(0) << quint8(0) << quint8(row);
    stream << float(show.seconds) << float(FramesPerSecond) << qint32(places.size()) << 8.f;
    for (const double bound : {room.minX, room.maxX, room.minY, room.maxY, 1., room.maxZ}) stream << float(bound);
    int frame = 0;
    for (const auto& pose : Frames(show, places[size_t(row)])) {
        stream << Centimetres(pose.x) << Centimetres(pose.y) << Centimetres(pose.z);
        stream << quint8(pose.light.red()) << quint8(pose.light.green()) << quint8(pose.light.blue());
        stream << Control(pose.z, double(frame++) / FramesPerSecond, show) << qint16(0);
    }
    return bytes;
}

class Zip {
public:
    Zip() : m_Buffer(zip_source_buffer_create(nullptr, 0, 0, nullptr)) {
        // The archive takes over one reference to the buffer and drops it when it closes. This
        // second one lets Close read the bytes afterwards, and the destructor gives it back.
        zip_source_keep(m_Buffer);
        m_Archive = zip_open_from_source(m_Buffer, ZIP_TRUNCATE, nullptr);
        if (!m_Archive) qFatal("No archive can be made");
    }
    ~Zip() { zip_source_free(m_Buffer); }
    Zip(const Zip&) = delete;

    void Add(const QByteArray& name, const QByteArray& contents) {
        constexpr time_t AnyDay = 1767225600;  // or each archive would be another one
        // libzip keeps just the pointer it gets below. The copy shares its bytes with the
        // argument, so they outlive the caller's array, and they stay put when the vector grows.
        m_Contents.push_back(contents);
        zip_source_t* source = zip_source_buffer(m_Archive, contents.constData(), zip_uint64_t(contents.size()), 0);
        const zip_int64_t index = zip_file_add(m_Archive, name, source, ZIP_FL_ENC_UTF_8);
        if (index < 0 || zip_file_set_mtime(m_Archive, zip_uint64_t(index), AnyDay, 0) < 0)
            qFatal("The archive refuses %s", name.constData());
    }

    // To be called once, after the last Add: zip_close writes the archive into the buffer and
    // frees m_Archive. Only then can the buffer be opened and its size be asked for.
    QByteArray Close() {
        zip_stat_t size;
        if (zip_close(m_Archive) < 0 || zip_source_open(m_Buffer) < 0 || zip_source_stat(m_Buffer, &size) < 0)
            qFatal("The archive can't be closed");
        QByteArray bytes(qsizetype(size.size), Qt::Uninitialized);
        zip_source_read(m_Buffer, bytes.data(), size.size);
        zip_source_close(m_Buffer);
        return bytes;
    }

private:
    zip_source_t* const m_Buffer;
    zip_t* m_Archive;
    std::vector<QByteArray> m_Contents;  // that are read when it is closed
};

}  // namespace

QSizeF SimulatedShowFiles::FlightRange(const SimulatedShow& show) {
    const Room room = RoomOf(show);
    return {room.maxX - room.minX, room.maxY - room.minY};
}

QByteArray SimulatedShowFiles::Archive(const SimulatedShow& show) {
    const Room room = RoomOf(show);
    const int drones = int(show.Places().size());
    Zip zip;
    QByteArray header = "V2.0.0\n";
    // The 30.0 is written out and has to agree with FramesPerSecond.
    header += QString::asprintf("%.6f 30.0 %d %d\n", double(show.seconds), drones, drones).toUtf8();
    header +=
        QString::asprintf("%.6f %.6f %.6f %.6f %.6f %.6f\n", room.minX, room.maxX, room.minY, room.maxY, 1., room.maxZ)
            .toUtf8();
    for (int drone = 0; drone < drones; ++drone) {
        const QByteArray file = DroneFile(show, room, drone);
        zip.Add("dancestep" + QByteArray::number(drone) + ".dac", file);
        header += QCryptographicHash::hash(file, QCryptographicHash::Md5).toHex() + '\n';
    }
    zip.Add("dancestep_header.dac", header);
    // With stations, Frames has already added the offset to each position, so it is given as 0
    // here. On a mat the positions start from drone 0 and the offset is found only in this file.
    const bool isInFiles = show.UsesStations();  // where drone 0 stands
    zip.Add(
        "offset.txt",
        QString("xoffset:%1\nyoffset:%2").arg(isInFiles ? 0 : show.firstX).arg(isInFiles ? 0 : show.firstY).toUtf8());
    return zip.Close();
}
