#include "base/vision/AINativeHelper.h"

#include "engine/data/Log.h"

#include <cstdlib>
#include <QByteArrayList>

NativeLibrary& AINativeHelper::Detector() {
    static NativeLibrary library("libdetect", {"detect_init", "detect_run"});
    return library;
}

NativeLibrary& AINativeHelper::PoseEstimator() {
    static NativeLibrary library("libmovepose", {"pose_init", "pose_run"});
    return library;
}

NativeLibrary& AINativeHelper::Tracker() {
    static NativeLibrary library("libtrack", {"track_init", "track_run"});
    return library;
}

static std::array<NativeLibrary*, 3> Libraries() {
    return {&AINativeHelper::Detector(), &AINativeHelper::PoseEstimator(), &AINativeHelper::Tracker()};
}

void AINativeHelper::SetFolder(const QString& folder) {
    for (NativeLibrary* library : Libraries()) library->SetFolder(folder);
}

AINativeHelper::EndOfWork::~EndOfWork() {
    for (NativeLibrary* library : Libraries()) {
        constexpr std::chrono::seconds Longest{2};
        if (library->Finish(Longest)) continue;
        Log::Warning("A vision library hangs and is left behind.");
        std::_Exit(EXIT_SUCCESS);
    }
}

// A library may go on reading the path of its model.
static const char* Keep(const QByteArray& path) {
    static std::mutex mutex;
    static QByteArrayList paths;
    const std::lock_guard lock(mutex);
    if (!paths.contains(path)) paths.append(path);
    return paths.at(paths.indexOf(path)).constData();
}

void AINativeHelper::detect_init(const QByteArray& model) {
    Detector().Entry<void(const char*)>("detect_init")(Keep(model));
}

int AINativeHelper::detect_run(uchar* picture, int height, int width, float confThreshold, float nmsThreshold,
                               ObjectNumbers& result) {
    using Run = qint32(uchar*, qint32, qint32, float, float, qint32*);
    return Detector().Entry<Run>("detect_run")(picture, height, width, confThreshold, nmsThreshold, result.data());
}

void AINativeHelper::pose_init(const QByteArray& model) {
    PoseEstimator().Entry<qint32(const char*)>("pose_init")(Keep(model));
}

void AINativeHelper::pose_run(uchar* picture, int height, int width, PoseXY& pose) {
    PoseEstimator().Entry<void(uchar*, qint32, qint32, PoseXY*)>("pose_run")(picture, height, width, &pose);
}

void AINativeHelper::track_init(const QByteArray& firstModel, const QByteArray& trackingModel, QByteArray& picture,
                                std::span<float, 4> target) {
    using Init = void(const char*, const char*, uchar*, float*);
    Tracker().Entry<Init>("track_init")(Keep(firstModel), Keep(trackingModel), reinterpret_cast<uchar*>(picture.data()),
                                        target.data());
}

void AINativeHelper::track_run(uchar* picture, std::span<float, 4> target) {
    Tracker().Entry<void(uchar*, float*)>("track_run")(picture, target.data());
}
