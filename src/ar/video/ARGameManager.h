#pragma once
#include "engine/scene/Behaviour.h"
#include "piloting/flight/LiveVideo.h"
#include "piloting/video/VideoDecodeSample.h"

class ARModule;

// The live video behind the world of the AR games. It begins as soon as a drone is linked, and whenever it breaks off.
class ARGameManager : public Behaviour {
public:
    ARGameManager();
    ~ARGameManager() override;

    void OnStart() override;
    void OnUpdate(float deltaTime) override;

private:
    Routine FollowDrone();
    void Play();
    void Lose();
    void PlaceImage();

    std::unique_ptr<RawImage> m_RawImage;
    VideoDecodeSample m_VideoDecodeSample;
    LiveVideo m_Video;
};
