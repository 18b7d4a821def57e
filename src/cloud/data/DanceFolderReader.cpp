#include "cloud/data/DanceFolderReader.h"

#include "base/utility/RegexUtility.h"
#include "cloud/data/DanceFile.h"
#include "engine/data/Log.h"
#include "engine/data/ParseUtility.h"
#include "engine/data/TextFormat.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <QDir>
#include <stdexcept>

using DanceFile::Frame;
using DanceFile::Head;

static QByteArray ReadFile(const QString& path, qint64 maxSize = -1) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) throw std::runtime_error((path + ": " + file.errorString()).toStdString());
    return maxSize < 0 ? file.readAll() : file.read(maxSize);
}

static QString Part(const QString& text, QChar separator, int index) {
    const QStringList parts = text.split(separator);
    if (index >= parts.size()) throw std::runtime_error(Format("'{0}' is too short", text).toStdString());
    return parts[index];
}

static QString HeaderPath(const QString& folderPath) { return folderPath + '/' + DanceFile::HeaderName; }

// The fields of a line of the header, from 1.
static QString HeaderField(const QString& header, int line, int field) {
    return Part(Part(header, '\n', line - 1), ' ', field - 1);
}

static Frame FrameAt(const QByteArray& file, int frame) {
    const qsizetype place = sizeof(Head) + frame * sizeof(Frame);
    if (place + qsizetype(sizeof(Frame)) > file.size()) throw std::runtime_error("the file ends within a frame");
    Frame record;
    std::memcpy(&record, file.data() + place, sizeof record);
    return record;
}

static QVector3D PositionOf(const Frame& frame) { return QVector3D(frame.x, frame.y, frame.z) / 100; }

// Puts the file of one drone into its row.
static void AnalyzeDanceStepFileBytes(DanceStep& danceStep, const QByteArray& bytes, const QVector3D& offset) {
    if (bytes.size() < qsizetype(sizeof(Head))) throw std::runtime_error("the file ends within its head");
    const int row = quint8(bytes[offsetof(Head, row)]);
    if (row >= danceStep.DroneCount()) throw std::runtime_error("the show has no such row");
    const auto x = danceStep.x[row], y = danceStep.y[row], z = danceStep.z[row];
    const auto r = danceStep.r[row], g = danceStep.g[row], b = danceStep.b[row], ctr = danceStep.ctr[row];
    const auto yaw = danceStep.yaw[row];
    const qsizetype size = bytes.size() - sizeof(Head);
    const int count = std::min<qsizetype>(danceStep.FrameCount(), (size + sizeof(Frame) - 1) / sizeof(Frame));
    for (int i = 0; i < count; ++i) {
        const Frame frame = FrameAt(bytes, i);
        const QVector3D position = PositionOf(frame) + offset;
        x[i] = position.x();
        y[i] = position.y();
        z[i] = position.z();
        r[i] = frame.r;
        g[i] = frame.g;
        b[i] = frame.b;
        ctr[i] = frame.ctr;
        yaw[i] = frame.yaw;
    }
}

// As long as the header says, and no longer than the files are. Some headers say a little more than there is; one that
// is further off is damaged.
static DanceStep EmptyDanceStep(const QString& folderPath, const std::vector<quint32>& ids) {
    const QString header = QString::fromUtf8(ReadFile(HeaderPath(folderPath)));
    const int droneCount = HeaderField(header, 2, 3).toInt();
    const float headerFrames =
        std::ceil(ParseUtility::TryParseFloat(HeaderField(header, 2, 1)) * float(DanceStep::FramesPerSecond));
    qint64 largestFile = 0;
    for (const quint32 id : ids)
        largestFile = std::max(largestFile, QFileInfo(folderPath + '/' + DanceFile::Name(id)).size());
    const qint64 framesInFiles = std::max<qint64>(0, largestFile - qint64(sizeof(Head))) / qint64(sizeof(Frame));
    const bool isRight = droneCount == int(ids.size()) && headerFrames >= 0 &&
                         headerFrames <= float(framesInFiles + DanceStep::FramesPerSecond);
    if (!isRight) {
        throw std::runtime_error(Format("The header tells of {0} drones with {1} frames, the files of {2} with {3}",
                                        droneCount, headerFrames, ids.size(), framesInFiles)
                                     .toStdString());
    }
    return {droneCount, std::min(int(headerFrames), int(framesInFiles))};
}

std::vector<quint32> DanceFolderReader::GetDanceStepIds(const QString& folderPath) {
    std::vector<quint32> ids;
    for (const QString& name : QDir(folderPath).entryList({"*.dac"}, QDir::Files)) {
        if (!RegexUtility::ValidDanceStepFile(name)) continue;
        const quint32 id = RegexUtility::GetUintValue(name);
        if (id == RegexUtility::NoUintValue) {
            Log::Error("将" + name + "内的非负整数提取失败!");
        } else {
            ids.push_back(id);
        }
    }
    std::ranges::sort(ids);
    return ids;
}

std::optional<DanceStep> DanceFolderReader::LoadDanceStepFile(const QString& folderPath, StoreMode storeMode,
                                                              const QVector3D& danceStepOffset) try {
    const std::vector<quint32> ids = GetDanceStepIds(folderPath);
    DanceStep danceStep = EmptyDanceStep(folderPath, ids);
    std::ranges::copy(ids, danceStep.DanceStepId.begin());
    const QVector3D offset = storeMode == StoreMode::Program ? QVector3D() : danceStepOffset;
    for (const quint32 id : ids) {
        const QString name = DanceFile::Name(id);
        try {
            AnalyzeDanceStepFileBytes(danceStep, ReadFile(folderPath + '/' + name), offset);
        } catch (const std::runtime_error& error) {
            Log::Error(Format("Can not read '{0}' of the show: {1}", name, error.what()));
        }
    }
    return danceStep;
} catch (const std::runtime_error& error) {
    Log::Error(Format("Can not read the show '{0}': {1}", folderPath, error.what()));
    return {};
}

QPointF DanceFolderReader::GetDanceStepOffset(StoreMode storeMode, const QString& danceStepFolderPath) {
    if (storeMode == StoreMode::Program) return {};
    const QString path = danceStepFolderPath + "/offset.txt";
    if (!QFile::exists(path)) {
        Log::Warning("获取二维码舞步0号位置摆放的偏移值失败,舞步偏移值文件不存在,文件路径:" + path);
        return {};
    }
    QPointF offset;
    try {
        const QString text = QString::fromUtf8(ReadFile(path));
        const auto value = [&](int line) { return ParseUtility::TryParseFloat(Part(Part(text, '\n', line), ':', 1)); };
        offset.setX(value(0));
        offset.setY(value(1));
    } catch (const std::runtime_error& error) {
        Log::Error(Format("获取二维码舞步0号位置摆放的偏移值失败!{0}", error.what()));
    }
    return offset;
}

DanceStepFlightRange DanceFolderReader::GetDanceStepFlightRange(const QString& folderPath, QPointF offset) {
    DanceStepFlightRange range;
    const QString path = HeaderPath(folderPath);
    if (!QFile::exists(path)) {
        Log::Warning("获取舞步的最高高度和横纵向数据失败,文件不存在,文件路径:" + path);
        return range;
    }
    try {
        const QString header = QString::fromUtf8(ReadFile(path));
        range.targetFrameRate = int(ParseUtility::TryParseFloat(HeaderField(header, 2, 2)));
        const auto centimetres = [&](int field) {
            return ParseUtility::ParseFloat(HeaderField(header, 3, field)) * 100;
        };
        const auto room = [&](double offsetMetres, int field) {
            return std::max(50.f, std::abs(float(offsetMetres) * 100) + std::abs(centimetres(field)) +
                                      std::abs(centimetres(field + 1)));
        };
        range.maxLength = room(offset.x(), 1);
        range.maxWidth = room(offset.y(), 3);
        range.maxHeight = centimetres(6);
    } catch (const std::exception& error) {
        Log::Error(Format("解析舞步文件失败!{0}", error.what()));
    }
    return range;
}

std::map<int, QVector3D> DanceFolderReader::GetTakeOffPosition(const QString& danceStepFolderPath) {
    std::map<int, QVector3D> positions;
    for (const quint32 id : GetDanceStepIds(danceStepFolderPath)) {
        const QString path = danceStepFolderPath + '/' + DanceFile::Name(id);
        try {
            const QVector3D position = PositionOf(FrameAt(ReadFile(path, sizeof(Head) + sizeof(Frame)), 0));
            positions[int(id)] = {position.x(), position.z(), position.y()};
        } catch (const std::runtime_error& error) {
            Log::Error(Format("Can not read where drone {0} starts: {1}", id, error.what()));
        }
    }
    return positions;
}
