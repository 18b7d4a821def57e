#include "piloting/vision/AIModule.h"

#include "base/GameEntry.h"
#include "base/vision/AIModels.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <algorithm>

using namespace AINativeHelper;

static constexpr float SecondsBetweenQuestions = 0.2f;

AIModule::AIModule()
    : m_Work(GameEntry::Base().Add(FrameStage::Components, [this](const FrameTime& time) { Update(time); })) {}

void AIModule::Update(const FrameTime& time) {
    if (m_QueueDelay < SecondsBetweenQuestions) {
        m_QueueDelay += time.realDeltaTime;
    } else {
        m_QueueDelay = 0;
        std::function<void()> question;
        if (const std::lock_guard lock(m_QueueMutex); !m_MainLoopQueue.empty()) {
            question = std::move(m_MainLoopQueue.front());
            m_MainLoopQueue.pop_front();
        }
        if (question) question();
    }
    m_Objects.Update();
    m_Poses.Update();
    m_Target.Update();
}

void AIModule::Queue(std::function<void()> question) {
    const std::lock_guard lock(m_QueueMutex);
    m_MainLoopQueue.push_back(std::move(question));
}

// ---- Things ----

// A library has been seen to count further than it writes.
int AIModule::DeteRun(Frame& frame, ObjectNumbers& result) {
    if (!Detector().IsThere()) return 0;
    const int count =
        detect_run(frame.bytes.data(), frame.height, frame.width, DEFAULT_CONFTHRESHOLD, DEFAULT_NMSTHRESHOLD, result);
    return std::clamp(count, 0, MostObjects);
}

void AIModule::FindObjects(Frame& frame, const ObjectsCallback& callback) {
    ObjectNumbers numbers{};
    const int count = DeteRun(frame, numbers);
    std::array<DetectObjectData, MostObjects> objects{};
    for (int i = 0; i < count; ++i) {
        const qint32* object = &numbers[5 * i];
        objects[i] = {ObjectID(object[0]), object[1], object[2], object[3], object[4]};
    }
    callback(count, objects);
}

void AIModule::ObjectDectetSync(PictureSource source, ObjectsCallback callback) {
    Queue([source = std::move(source), callback = std::move(callback)] {
        Detector().Work([picture = source(), callback] {
            if (!picture || picture->bytes.empty()) return callback(0, {});
            Frame frame;
            frame.Take(*picture);
            FindObjects(frame, [&](int count, std::span<const DetectObjectData> objects) {
                Log::Debug(Format("obj result:{0}", count));
                callback(count, objects);
            });
        });
    });
}

bool AIModule::StartTaskObjectDectet(PictureSource source, ObjectsCallback callback) {
    if (m_Objects.IsRunning()) return false;
    m_Objects.Start(std::move(source),
                    [callback = std::move(callback)](Frame& frame) { FindObjects(frame, callback); });
    return true;
}

bool AIModule::StopTaskObjectDectet() {
    m_Objects.Stop();
    return true;
}

// ---- Poses ----

void AIModule::FindPose(Frame& frame, PoseXY& pose, const PoseCallback& callback) {
    if (!PoseEstimator().IsThere()) return callback(0, {});
    pose_run(frame.bytes.data(), frame.height, frame.width, pose);
    callback(1, {PoseID(pose.pose), pose.xy_s});
}

void AIModule::PoseDectetSync(PictureSource source, PoseCallback callback) {
    Queue([pose = m_Pose, source = std::move(source), callback = std::move(callback)] {
        PoseEstimator().Work([pose, picture = source(), callback] {
            if (!picture) return callback(0, {});
            if (picture->bytes.empty()) return callback(1, {PoseID::NONE, pose->xy_s});
            Frame frame;
            frame.Take(*picture);
            FindPose(frame, *pose, callback);
        });
    });
}

bool AIModule::StartTaskPoseDectet(PictureSource source, PoseCallback callback) {
    if (m_Poses.IsRunning()) return false;
    m_Poses.Start(std::move(source), [pose = std::make_shared<PoseXY>(), callback = std::move(callback)](Frame& frame) {
        FindPose(frame, *pose, callback);
    });
    return true;
}

bool AIModule::StopTaskPoseDectet() {
    m_Poses.Stop();
    return true;
}

// ---- A chosen target ----

bool AIModule::StartTargetPoseDectet(PictureSource source, QByteArray firstPicture, const QRectF& target,
                                     TargetCallback callback) {
    if (m_Target.IsRunning() || !Tracker().IsThere()) return false;
    Tracker().Work([firstPicture, target, first = AIModels::TransNativePath(GameEntry::DataFolder(), "track_init.mnn"),
                    tracking = AIModels::TransNativePath(GameEntry::DataFolder(), "track_track.mnn")]() mutable {
        std::array place{float(target.x()), float(target.y()), float(target.width()), float(target.height())};
        track_init(first, tracking, firstPicture, place);
    });
    m_Target.Start(std::move(source), [callback = std::move(callback)](Frame& frame) {
        std::array<float, 4> place{};
        track_run(frame.bytes.data(), place);
        callback({QRectF(place[0], place[1], place[2], place[3])});
    });
    return true;
}

bool AIModule::StopTaskTargetDectet() {
    m_Target.Stop();
    return true;
}
