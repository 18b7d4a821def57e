#include "base/vision/AIModels.h"

#include "base/vision/AINativeHelper.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/CommitFile.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/device/Device.h"

#include <QDateTime>
#include <QDir>
#include <QFile>
#include <QSaveFile>
#include <QtConcurrentRun>

static const QString Folder = "/CustomFolder/";

static bool IsAndroid() { return Device::Current().Info().kind == DeviceKind::Android; }

static QString PathOf(const QString& dataFolder, const QString& fileName) {
    return (IsAndroid() ? dataFolder : AssetFiles::Folder()) + Folder + fileName;
}

QByteArray AIModels::TransNativePath(const QString& dataFolder, const QString& fileName) {
    return QFile::encodeName(PathOf(dataFolder, fileName));
}

// Those of an earlier version go, whether or not there is a new one.
static void OverWriteMNNFiles(const QString& from, const QString& to) {
    QDir().mkpath(to);
    for (const char* name : {"k27_model_5n.mnn", "thunder.param", "thunder.bin", "track_track.mnn", "track_init.mnn"}) {
        QFile::remove(to + name);
        QFile shipped(from + name);
        const QByteArray bytes = shipped.open(QFile::ReadOnly) ? shipped.readAll() : QByteArray();
        QSaveFile copy(to + name);
        if (!bytes.isEmpty() && copy.open(QFile::WriteOnly)) CommitFile(copy, bytes);
    }
}

// Without its model a library is set up all the same: it may have one of its own.
static void WarnIfMissing(const QStringList& files) {
    for (const QString& file : files) {
        if (!QFile::exists(file)) Log::Warning(Format("There is no vision model {0}", file));
    }
}

void AIModels::Prepare(const QString& dataFolder) {
    const DeviceKind kind = Device::Current().Info().kind;
    const bool isAndroid = kind == DeviceKind::Android;
    const QString system = isAndroid ? "Android" : kind == DeviceKind::IPhone ? "iOS" : "Windows";
    const QString objects = PathOf(dataFolder, "k27_model_5n.mnn");
    const QString poses = PathOf(dataFolder, isAndroid ? "thunder" : "movenet.mnn");
    const QStringList poseFiles = isAndroid ? QStringList{poses + ".param", poses + ".bin"} : QStringList{poses};

    QFuture<void> copied = QtFuture::makeReadyFuture();
    if (isAndroid) copied = QtConcurrent::run(OverWriteMNNFiles, AssetFiles::Folder() + Folder, dataFolder + Folder);
    AINativeHelper::Detector().Work([copied, objects]() mutable {
        copied.waitForFinished();
        if (!AINativeHelper::Detector().IsThere()) return;
        WarnIfMissing({objects});
        AINativeHelper::detect_init(QFile::encodeName(objects));
    });
    AINativeHelper::PoseEstimator().Work([copied, poses, poseFiles, system]() mutable {
        copied.waitForFinished();
        if (!AINativeHelper::PoseEstimator().IsThere()) return;
        WarnIfMissing(poseFiles);
        AINativeHelper::pose_init(QFile::encodeName(poses));
        Log::Info(Format("{0}系统下初始化AI模块! {1:HH:mm:ss:fff}", system, QDateTime::currentDateTime()));
    });
}
