#pragma once
#include "engine/net/Lifeline.h"
#include "piloting/vision/AIModule.h"

// What a program can look for.
enum class TrackingPictureType : quint8 { Drone = 1, Book, Pen, Dog, Cat, Tree, Flower, Fist, Hand, Pedestrian };
enum class TrackingPoseType : quint8 {
    Standing = 1,
    Sitting,
    Saluting,
    HeartShape,
    CrossingHands,
    Speysium,
    LeftHand,
    RightHand,
    HandOverHead,
    HandUpToShouder,
    LeftArm,
    RightArm,
    InvalidPosture
};

// Looks for things and people's poses in the live video on behalf of a program. Answers come on the main thread, at
// once when no video plays, and none comes when this has gone.
class SingleProgramAI {
public:
    using ObjectAnswer = std::function<void(int type, bool found, const QRect& place)>;  // empty when it isn't found
    using PoseAnswer = std::function<void(int type, bool found)>;

    // For the first such thing. Type 0 is found as soon as there is anything.
    void ObjectDetect(int trackingTargetType, ObjectAnswer answer);
    void PoseDetect(int trackingTargetType, PoseAnswer answer);  // marks the joints in the video, too

    // Follows what is at a place of a picture, until it is stopped.
    bool StartTrackDetect(const QByteArray& targetImage, const QRectF& place, std::function<void(QRectF)> answer);
    bool StopTractDetect() { return m_AIModule.StopTaskTargetDectet(); }

private:
    void Post(std::function<void()> work) const;

    AIModule m_AIModule;
    const Lifeline m_Lifeline;
};
