#pragma once
#include "base/vision/NativeLibrary.h"

#include <array>
#include <span>

// The three libraries that recognise things, poses and a chosen target in pictures. They aren't part of the
// application: each is asked for by name in one folder. Call their functions from their own `Work`, and only when they
// are there.
namespace AINativeHelper {

enum class Pose : qint32 {
    OTM,
    HAND_TO_HEAD,
    HAND_TO_SOULDER,
    RIGHT_HAND_HORIZON,
    LEFT_HAND_HORIZON,
    STANDUP,
    SIT_DOWN,
    NONE
};

// As the library reads and writes it: 17 joints with x, y and a third number each.
struct PoseXY {
    qint32 pose = 0;
    std::array<float, 51> xy_s{};
};
static_assert(sizeof(PoseXY) == 208);

constexpr int MostObjects = 100;
using ObjectNumbers = std::array<qint32, 5 * MostObjects>;  // of each: what it is, x, y, width, height

inline constexpr float DEFAULT_CONFTHRESHOLD = 0.25f;
inline constexpr float DEFAULT_NMSTHRESHOLD = 0.45f;

void SetFolder(const QString& folder);  // where the libraries lie; without one there are none
NativeLibrary& Detector();              // "libdetect"
NativeLibrary& PoseEstimator();         // "libmovepose"
NativeLibrary& Tracker();               // "libtrack"

// Waits a moment for what the libraries still do. One that hangs can only be left behind by ending the process, so this
// stands before all else in `main` and goes last.
class EndOfWork {
public:
    EndOfWork() = default;
    ~EndOfWork();
    EndOfWork(const EndOfWork&) = delete;
};

void detect_init(const QByteArray& model);
int detect_run(uchar* picture, int height, int width, float confThreshold, float nmsThreshold, ObjectNumbers& result);
void pose_init(const QByteArray& model);
void pose_run(uchar* picture, int height, int width, PoseXY& pose);
void track_init(const QByteArray& firstModel, const QByteArray& trackingModel, QByteArray& picture,
                std::span<float, 4> target);
void track_run(uchar* picture, std::span<float, 4> target);

}  // namespace AINativeHelper
