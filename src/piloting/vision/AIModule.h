#pragma once
#include "engine/frame/FrameLoop.h"
#include "piloting/video/VideoPicture.h"
#include "piloting/vision/ContinuousTask.h"
#include "piloting/vision/VisionResults.h"

#include <deque>

// Recognises things, people's poses and a chosen target in pictures: once when asked, or in one picture after the
// other. Workers do it. They call back from their own threads, also when the module has gone by then.
class AIModule {
public:
    using PictureSource = ContinuousTask::PictureSource;
    // All 100 places, of which `count` are taken; none without a picture.
    using ObjectsCallback = std::function<void(int count, std::span<const DetectObjectData> objects)>;
    // The count is 1; 0 when nothing here can tell.
    using PoseCallback = std::function<void(int count, const DetectPoseData& pose)>;
    using TargetCallback = std::function<void(const DetectTrackData& target)>;

    AIModule();

    // From any thread. One question is begun every 0.2 s, in their order, with the picture that is the newest by then.
    void ObjectDectetSync(PictureSource source, ObjectsCallback callback);
    void PoseDectetSync(PictureSource source, PoseCallback callback);

    // False when it has started already. What has begun when it is stopped still calls back.
    bool StartTaskObjectDectet(PictureSource source, ObjectsCallback callback);
    bool StopTaskObjectDectet();
    bool StartTaskPoseDectet(PictureSource source, PoseCallback callback);
    bool StopTaskPoseDectet();
    // Follows what is at a place of the first picture. Also false when there is nothing that could.
    bool StartTargetPoseDectet(PictureSource source, QByteArray firstPicture, const QRectF& target,
                               TargetCallback callback);
    bool StopTaskTargetDectet();

private:
    using Frame = ContinuousTask::Frame;
    static int DeteRun(Frame& frame, AINativeHelper::ObjectNumbers& result);
    static void FindObjects(Frame& frame, const ObjectsCallback& callback);
    static void FindPose(Frame& frame, AINativeHelper::PoseXY& pose, const PoseCallback& callback);
    void Queue(std::function<void()> question);
    void Update(const FrameTime& time);

    std::mutex m_QueueMutex;
    std::deque<std::function<void()>> m_MainLoopQueue;
    float m_QueueDelay = 0;
    const std::shared_ptr<AINativeHelper::PoseXY> m_Pose = std::make_shared<AINativeHelper::PoseXY>();  // the latest
    ContinuousTask m_Objects{AINativeHelper::Detector()};
    ContinuousTask m_Poses{AINativeHelper::PoseEstimator()};
    ContinuousTask m_Target{AINativeHelper::Tracker()};
    const FrameLoop::Connection m_Work;
};
