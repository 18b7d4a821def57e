#include "formation/folder/DanceFolderWriter.h"

#include "cloud/data/DanceFile.h"
#include "cloud/data/DanceStep.h"
#include "engine/data/TextFormat.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <QCryptographicHash>
#include <QDataStream>
#include <QFile>

static constexpr float FramesPerSecond = DanceStep::FramesPerSecond;
static constexpr size_t MaxDrones = 256;  // a drone's row is one byte

// How low a drone flies once it has risen; a short flight counts as one at a metre.
static double LowestFlight(const std::vector<DanceFrame>& frames) {
    constexpr ptrdiff_t FramesToRise = 89, ShortFlight = 180;
    if (frames.empty()) return 1;
    const auto isUp = [](const DanceFrame& frame) { return frame.z != 0; };
    const auto start = std::find_if(frames.begin() + 1, frames.end(), isUp);
    const auto end = std::find_if_not(start, frames.end(), isUp);
    if (end - start < ShortFlight) return 1;
    return std::ranges::min_element(start + FramesToRise, end, {}, &DanceFrame::z)->z;
}

HeadInfo GetHeadInfo(const std::vector<ScratchDanceInfo>& steps) {
    HeadInfo head{.DroneNumber = int(steps.size())};
    if (!steps.empty()) head.MinZ = LowestFlight(steps.front().Frames());
    for (const ScratchDanceInfo& drone : steps) {
        head.DanceFrame = std::max(head.DanceFrame, int(drone.Frames().size()));
        head.MinZ = std::min(head.MinZ, LowestFlight(drone.Frames()));
        for (const DanceFrame& frame : drone.Frames()) {
            head.MinX = std::min(head.MinX, frame.x);
            head.MaxX = std::max(head.MaxX, frame.x);
            head.MinY = std::min(head.MinY, frame.y);
            head.MaxY = std::max(head.MaxY, frame.y);
            head.MaxZ = std::max(head.MaxZ, frame.z);
        }
    }
    head.Seconds = float(head.DanceFrame) / FramesPerSecond;
    return head;
}

static qint16_le ToCentimetres(double metres) {
    const double centimetres = std::nearbyint(metres * 100);
    if (!(std::abs(centimetres) <= 32767)) throw std::runtime_error("a drone flies too far");
    return qint16_le(qint16(centimetres));
}

static qint16_le ToHundredthsOfDegree(double radians) {
    double degrees = std::fmod(radians / (2 * std::numbers::pi) * 360, 360);
    if (degrees < -180) {
        degrees += 360;
    } else if (degrees > 180) {
        degrees -= 360;
    }
    return qint16_le(qint16(degrees * 100));
}

static DanceFile::Frame ToRecord(const DanceFrame& frame) {
    return {.x = ToCentimetres(frame.x),
            .y = ToCentimetres(frame.y),
            .z = ToCentimetres(frame.z),
            .r = frame.r,
            .g = frame.g,
            .b = frame.b,
            .ctr = frame.ctr,
            .yaw = ToHundredthsOfDegree(frame.yaw)};
}

static QByteArray HeadOf(const HeadInfo& head, int row) {
    QByteArray bytes;
    QDataStream stream(&bytes, QIODevice::WriteOnly);
    stream.setByteOrder(QDataStream::LittleEndian);
    stream.setFloatingPointPrecision(QDataStream::SinglePrecision);
    stream << quint8(2) << quint8(0) << quint8(0) << quint8(row) << head.Seconds << FramesPerSecond
           << qint32(head.DroneNumber) << 8.f;
    for (const double bound : {head.MinX, head.MaxX, head.MinY, head.MaxY, head.MinZ, head.MaxZ}) stream << bound;
    return bytes;
}

// A drone whose show is over before that of others stays on the ground, dark.
static QByteArray FileOf(const ScratchDanceInfo& drone, const HeadInfo& head, int row) {
    DanceFrame end{.x = drone.InitialInX, .y = drone.InitialInY};
    if (!drone.Frames().empty())
        end = {.x = drone.Frames().back().x, .y = drone.Frames().back().y, .yaw = drone.Frames().back().yaw};
    std::vector<DanceFile::Frame> records(size_t(head.DanceFrame), ToRecord(end));
    std::ranges::transform(drone.Frames(), records.begin(), ToRecord);
    return HeadOf(head, row).append(reinterpret_cast<const char*>(records.data()),
                                    qsizetype(records.size() * sizeof(DanceFile::Frame)));
}

static void WriteFile(const QString& path, const QByteArray& bytes) {
    QFile file(path);
    if (file.open(QFile::WriteOnly) && file.write(bytes) == bytes.size() && file.flush()) return;
    throw std::runtime_error(Format("{0}: {1}", path, file.errorString()).toStdString());
}

static QString Summary(const HeadInfo& head) {
    return Format(
        "\n{0}\n"
        "output.mat Dance Step Info:\n"
        "Quads:{1},Times:{2:F6}\n"
        "Max Vxy:    1.272794,Max Vz:    0.900006,Min Vz:   -0.900006\n"
        "Max   X:    {3:F6},Max  Y:    {4:F6},Max  Z:    {5:F6}\n"
        "Min   X:   {6:F6},Min  Y:   {7:F6},Min  Z:   {8:F6}\n"
        "Min Dist:0.616523,Index:772\n"
        "Dynamic Min Distance Error!!!,Limited dist<=1.440000,[1-6765]\n"
        "{0}\n",
        QString(75, '*'), head.DroneNumber, head.Seconds, head.MaxX, head.MaxY, head.MaxZ, head.MinX, head.MinY,
        head.MinZ);
}

HeadInfo WriteDanceFolder(const std::vector<ScratchDanceInfo>& steps, const QString& folderPath) {
    const HeadInfo head = GetHeadInfo(steps);
    if (head.DanceFrame == 0) throw std::runtime_error("no drone does anything");
    if (steps.size() > MaxDrones) throw std::runtime_error("there are too many drones");
    QString header = Format(
        "V2.0.0\n"
        "{0:F6} 30.0 {1} {1}\n"
        "{2:F6} {3:F6} {4:F6} {5:F6} {6:F6} {7:F6}\n",
        head.Seconds, head.DroneNumber, head.MinX, head.MaxX, head.MinY, head.MaxY, head.MinZ, head.MaxZ);
    for (int row = 0; row < head.DroneNumber; ++row) {
        const ScratchDanceInfo& drone = steps[size_t(row)];
        const QByteArray file = FileOf(drone, head, row);
        WriteFile(folderPath + '/' + DanceFile::Name(quint32(drone.DanceStepID)), file);
        header += QCryptographicHash::hash(file, QCryptographicHash::Md5).toHex() + '\n';
    }
    WriteFile(folderPath + '/' + DanceFile::HeaderName, header.toUtf8());
    WriteFile(folderPath + "/DanceStepInfo.txt", Summary(head).toUtf8());
    WriteFile(
        folderPath + "/offset.txt",
        Format("xoffset:{0}\nyoffset:{1}", float(steps.front().InitialInX), float(steps.front().InitialInY)).toUtf8());
    return head;
}
