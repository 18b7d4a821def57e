#include "programming/single/SingleProgramAI.h"

#include "piloting/video/VideoPlayer.h"

#include <algorithm>

// What a program calls it; 0 when it has no name for it.
static int TypeOf(const DetectObjectData& object) {
    using enum TrackingPictureType;
    switch (object.ID) {
        case ObjectID::BOOK:
            return object.width || object.height ? int(Book) : 0;
        case ObjectID::PEN:
            return int(Pen);
        case ObjectID::PERSON:
            return int(Pedestrian);
        case ObjectID::FIST:
            return int(Fist);
        case ObjectID::HAND:
            return int(Hand);
        case ObjectID::TAVI_UAV:
            return int(Drone);
        default:
            return 0;
    }
}

static int TypeOf(PoseID pose) {
    using enum TrackingPoseType;
    static constexpr TrackingPoseType types[] = {Speysium, HandOverHead, HandUpToShouder, RightArm,
                                                 LeftArm,  Standing,     Sitting,         InvalidPosture};
    const auto index = size_t(pose);
    return index < std::size(types) ? int(types[index]) : 0;
}

void SingleProgramAI::Post(std::function<void()> work) const {
    FrameLoop::Current().Post(m_Lifeline.Bind(std::move(work)));
}

void SingleProgramAI::ObjectDetect(int trackingTargetType, ObjectAnswer answer) {
    if (!VideoPlayer::PictureNow()) return answer(trackingTargetType, false, {});
    const auto onObjects = [this, trackingTargetType, answer = std::move(answer)](int count, const auto& objects) {
        const auto found =
            std::ranges::find(objects, trackingTargetType, [](const auto& object) { return TypeOf(object); });
        const bool isFound = count > 0 && found != objects.end();
        const QRect place = isFound ? QRect(found->x, found->y, found->width, found->height) : QRect();
        Post([=] { answer(trackingTargetType, isFound, place); });
    };
    m_AIModule.ObjectDectetSync(VideoPlayer::PictureNow, m_Lifeline.Bind(onObjects));
}

static void MarkJoints(const DetectPoseData& pose) {
    VideoPlayer* player = VideoPlayer::Current();
    if (!player) return;
    std::vector<QPointF> joints;
    for (size_t i = 0; i < pose.xy_s.size(); i += 3) joints.emplace_back(pose.xy_s[i], pose.xy_s[i + 1]);
    player->UpdatePointTarget(joints);
}

void SingleProgramAI::PoseDetect(int trackingTargetType, PoseAnswer answer) {
    if (!VideoPlayer::PictureNow()) return answer(trackingTargetType, false);
    const auto onPose = [this, trackingTargetType, answer = std::move(answer)](int count, const DetectPoseData& pose) {
        Post([=] {
            if (count > 0) MarkJoints(pose);
            answer(trackingTargetType, count > 0 && TypeOf(pose.ID) == trackingTargetType);
        });
    };
    m_AIModule.PoseDectetSync(VideoPlayer::PictureNow, m_Lifeline.Bind(onPose));
}

bool SingleProgramAI::StartTrackDetect(const QByteArray& targetImage, const QRectF& place,
                                       std::function<void(QRectF)> answer) {
    if (!VideoPlayer::PictureNow()) return false;
    const auto onTarget = [this, answer = std::move(answer)](const DetectTrackData& target) {
        Post([=] { answer(target.rect); });
    };
    return m_AIModule.StartTargetPoseDectet(VideoPlayer::PictureNow, targetImage, place, m_Lifeline.Bind(onTarget));
}
