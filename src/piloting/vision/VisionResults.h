#pragma once
#include "base/vision/AINativeHelper.h"

#include <QRectF>

enum class ObjectID : qint32 { BOOK, CAT, DOG, FLOWER, PEN, PERSON, FIST, HAND, TAVI_UAV };
using PoseID = AINativeHelper::Pose;

// A thing that was recognised, in pixels of the picture.
struct DetectObjectData {
    ObjectID ID{};
    qint32 x = 0, y = 0, width = 0, height = 0;
};

struct DetectPoseData {
    PoseID ID = PoseID::NONE;
    std::array<float, 51> xy_s{};  // 17 joints: x, y and a number that nobody here reads
};

struct DetectTrackData {
    QRectF rect;
};
