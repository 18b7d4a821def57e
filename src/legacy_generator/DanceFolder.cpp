/*
 * Turns the generated frames of all drones into a folder of binary files with a text header, into
 * a file of bounds, or into JSON. getHeadInfo supplies the common length, to which shorter drones
 * are filled up with their OnGround frame. createDanceFile builds everything in a temporary folder
 * and then swaps it in by renames. The helpers report failure by throwing; the two functions that
 * write files catch this, log it and return nothing, whereas generatedAllStep has no such handler.
 */
#include "legacy_generator/DanceFolder.h"

#include "engine/data/CommitFile.h"
#include "engine/data/JsonValue.h"
#include "engine/data/Log.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <QCryptographicHash>
#include <QDataStream>
#include <QDir>
#include <QTemporaryDir>
#include <QtEndian>

using namespace Modules::Communication;

namespace {

// One frame in the file of a drone.
struct Record {
    // Fixed little-endian types let FileOf copy the records as raw bytes on a machine of either
    // byte order.
    qint16_le x, y, z;  // centimetres
    quint8 r, g, b;
    quint8 ctr;
    qint16_le yaw;  // hundredths of a degree, half a turn to either side
};
// Three coordinates of 2 bytes, four single bytes and a yaw of 2 bytes make 12; padding would
// shift each later record in the file.
static_assert(sizeof(Record) == 12);

const QString ShowFolder = "detail/1", HeaderName = "dancestep_header.dac", StepsFolder = "Dancesteps";

// The order of the stream operations is the layout of the head. Byte order and precision must be
// set before the first write; with single precision even the double 8. takes four bytes.
QByteArray HeadOf(const HeadInfo& head, int row) {
    QByteArray bytes;
    QDataStream stream(&bytes, QDataStream::WriteOnly);
    stream.setByteOrder(QDataStream::LittleEndian);
    stream.setFloatingPointPrecision(QDataStream::SinglePrecision);
    stream << quint8(2) << quint8(0) << quint8(0) << quint8(row);
    stream << head.sec << DanceGeneratedUtils::frequent << qint32(head.droneNum) << 8.;
    stream << head.x_min << head.x_max << head.y_min << head.y_max << head.z_min << head.z_max;
    return bytes;
}

qint16 ToCentimetres(double metres) {
    // Truncates towards zero: 1.239 m becomes 123 and -1.239 m becomes -123.
    const double centimetres = std::trunc(metres * 100);
    // The comparison is negated so that NaN, for which it is false, throws as well. The limit is
    // 327.67 m to either side.
    if (!(std::abs(centimetres) <= std::numeric_limits<qint16>::max()))
        throw std::runtime_error("a drone flies farther than the files can say");
    return qint16(centimetres);
}

// fmod keeps the sign, so the result lies between -36000 and 36000: three quarters of a turn gives
// 27000, the same turn to the left -27000.
double HundredthsOfDegree(double radians) { return std::fmod(radians / (2 * std::numbers::pi) * 360, 360) * 100; }

Record RecordOf(const Frame& frame) {
    const double yaw = HundredthsOfDegree(frame.yaw);
    // One whole turn is added or taken away to get within 18000 to either side, which fits the 16
    // bits of the record: 27000 becomes -9000.
    const double turns = yaw < -18000 ? 1 : yaw > 18000 ? -1 : 0;
    Record record;
    record.x = ToCentimetres(frame.x);
    record.y = ToCentimetres(frame.y);
    record.z = ToCentimetres(frame.z);
    record.r = quint8(frame.r);
    record.g = quint8(frame.g);
    record.b = quint8(frame.b);
    record.ctr = quint8(frame.ctr);
    record.yaw = qint16(yaw + turns * 36000);
    return record;
}

// Last() already gives a dark frame with the control Flight; with the height at 0 it is what a
// finished drone repeats.
Frame OnGround(const DanceGeneratedUtils& drone) {
    Frame frame = drone.Last();
    frame.z = 0;
    return frame;
}

QByteArray FileOf(const DanceGeneratedUtils& drone, const HeadInfo& info, int row) {
    // All records start as the waiting one, then the drone's own frames overwrite the front: 90
    // frames with a danLen of 100 leave 10 waiting records. danLen must not be less than the
    // number of frames, or the transform writes past the end.
    std::vector<Record> records(size_t(info.danLen), RecordOf(OnGround(drone)));
    std::ranges::transform(drone.Frames(), records.begin(), RecordOf);
    return HeadOf(info, row).append(reinterpret_cast<const char*>(records.data()),
                                    qsizetype(records.size() * sizeof(Record)));
}

void WriteFile(const QString& path, const QByteArray& bytes) {
    QSaveFile file(path);
    if (file.open(QFile::WriteOnly) && CommitFile(file, bytes)) return;
    throw std::runtime_error(Format("{0}: {1}", path, file.errorString()).toStdString());
}

void MakeFolder(const QString& path) {
    if (!QDir().mkpath(path)) throw std::runtime_error(Format("{0} can't be made", path).toStdString());
}

// Takes the steps in turn; when one fails, those before it are taken back.
void Rename(const std::vector<std::pair<QString, QString>>& steps) {
    for (size_t i = 0; i < steps.size(); ++i) {
        // When step 2 fails, the loop below undoes step 1 and then step 0. The reverse order
        // matters, as a former file can go back only after the new one has left its place.
        if (QDir().rename(steps[i].first, steps[i].second)) continue;
        while (i-- > 0) QDir().rename(steps[i].second, steps[i].first);
        throw std::runtime_error("the former show can't be replaced");
    }
}

}  // namespace

std::optional<HeadInfo> Modules::Communication::createDanceFile(const std::vector<DanceGeneratedUtils>& steps,
                                                                const QString& dataPath) try {
    const HeadInfo head = getHeadInfo(steps);
    if (head.danLen == 0) throw std::runtime_error("no drone does anything");
    const QDir folder(dataPath + ShowFolder);
    // A plain file with the folder's name would make mkpath fail.
    if (QFileInfo(folder.path()).isFile()) QFile::remove(folder.path());
    MakeFolder(folder.path());
    // It lies inside the show's folder, so the later renames stay on one file system. Its
    // destructor deletes what is left in it: a half-written show after a failure, the former show
    // after a success.
    const QTemporaryDir beside(folder.filePath("new.XXXXXX"));
    MakeFolder(beside.filePath(StepsFolder));

    QString header = Format(
        "V2.0.0\n"
        "{0} 30.0 {1} 8\n"
        "{2} {3} {4} {5} {6} {7}\n",
        float(head.sec), head.droneNum, head.x_min, head.x_max, head.y_min, head.y_max, head.z_min, head.z_max);
    for (int i = 0; i < head.droneNum; ++i) {
        // The whole file is kept in memory because its digest goes into the header. The index i is
        // both the row in its head and the number in its name, so steps must hold at least
        // droneNum drones.
        const QByteArray file = FileOf(steps[size_t(i)], head, i);
        WriteFile(beside.filePath(Format("{0}/dancestep{1}.dac", StepsFolder, i)), file);
        // One line of 32 hexadecimal digits for each drone, in the order of the file numbers.
        header += QCryptographicHash::hash(file, QCryptographicHash::Md5).toHex().toUpper() + '\n';
    }
    WriteFile(beside.filePath(HeaderName), header.toUtf8());

    std::vector<std::pair<QString, QString>> renames;
    for (const QString& name : {StepsFolder, HeaderName}) {
        // What exists must move aside first, since QDir::rename doesn't replace a file. With a
        // former show there are four steps, without one two.
        if (folder.exists(name)) renames.emplace_back(folder.filePath(name), beside.filePath("former" + name));
        renames.emplace_back(beside.filePath(name), folder.filePath(name));
    }
    Rename(renames);
    return head;
} catch (const std::exception& error) {
    Log::Error(Format("The show can't be written: {0}", error.what()));
    return {};
}

std::optional<std::array<float, 6>> Modules::Communication::CreateGetBoundarysFile(
    const std::vector<DanceGeneratedUtils>& steps, const QString& dataPath) try {
    std::array<float, 6> bounds;
    QStringList texts;
    auto bound = bounds.begin();
    // The order of these members fixes the result: least x, greatest x, least y, greatest y, least
    // z, greatest z.
    for (double Frame::*coordinate : {&Frame::x, &Frame::y, &Frame::z}) {
        std::vector<double> values;
        for (const DanceGeneratedUtils& drone : steps) {
            // minmax needs at least one element, here and for the collected values below.
            if (drone.Frames().empty()) throw std::runtime_error("a drone does nothing");
            const auto [least, greatest] = std::ranges::minmax(drone.Frames(), {}, coordinate);
            // Two values a drone are enough: ranges of 0 to 2 and 1 to 5 collect 0, 2, 1, 5, from
            // which 0 and 5 remain.
            values.insert(values.end(), {least.*coordinate, greatest.*coordinate});
        }
        if (values.empty()) throw std::runtime_error("there are no drones");
        const auto [least, greatest] = std::ranges::minmax(values);
        for (const double value : {least, greatest}) {
            *bound = float(value);
            // The increment belongs here, after the value has been stored and read; it moves on to
            // the next of the six places.
            texts += Format("{0}", *bound++);
        }
    }
    MakeFolder(dataPath + ShowFolder);
    WriteFile(dataPath + ShowFolder + "/boundarys.txt", texts.join(',').toUtf8());
    return bounds;
} catch (const std::exception& error) {
    Log::Error(Format("The room of the show can't be written: {0}", error.what()));
    return {};
}

QString Modules::Communication::generatedAllStep(const std::vector<DanceGeneratedUtils>& steps) {
    const int length = getHeadInfo(steps).danLen;
    if (length == 0) return {};
    // Coordinates go into the JSON as strings with two decimals, such as "1.50", while colours,
    // control and yaw stay numbers.
    const auto metres = [](double value) { return Format("{0:F2}", value).toStdString(); };
    OrderedJson show;
    const auto add = [&](const char* name, const auto& valueOf) {
        for (const DanceGeneratedUtils& drone : steps) {
            OrderedJson& values = show[name].emplace_back(OrderedJson::array());
            for (const Frame& frame : drone.Frames()) values.push_back(valueOf(frame));
            // Fills the list up to the common length with the waiting frame's value. The
            // difference must not be negative, as size_t would make it huge.
            values.insert(values.end(), size_t(length - drone.danceLen()), valueOf(OnGround(drone)));
        }
    };
    add("x", [&](const Frame& frame) { return metres(frame.x); });
    add("y", [&](const Frame& frame) { return metres(frame.y); });
    add("z", [&](const Frame& frame) { return metres(frame.z); });
    add("r", [](const Frame& frame) { return frame.r; });
    add("g", [](const Frame& frame) { return frame.g; });
    add("b", [](const Frame& frame) { return frame.b; });
    add("ctr", [](const Frame& frame) { return frame.ctr; });
    // Unlike in the binary records, the yaw isn't folded to half a turn: 27000 stays 27000.
    add("yaw", [](const Frame& frame) { return int(HundredthsOfDegree(frame.yaw)); });
    return QString::fromStdString(show.dump(2));
}
