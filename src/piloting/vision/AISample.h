#pragma once
#include "piloting/vision/AIModule.h"

class RawImage;

// Tries on any camera how well things are recognised: what is found stands in the log. For developers; no screen has
// it.
class AISample {
public:
    using Camera = ContinuousTask::PictureSource;  // gives the newest picture, on the main thread
    AISample(AIModule& module, Camera camera, RawImage& rawImage);

    void StartClick();
    void StopClick() { m_Module.StopTaskObjectDectet(); }
    void SaveClick();  // to the user's pictures

    // On a worker, which may be at it when the sample has gone.
    static void LogObjects(int count, std::span<const DetectObjectData> objects);

private:
    void Update();

    AIModule& m_Module;
    const Camera m_Camera;
    RawImage& m_RawImage;
    std::shared_ptr<const VideoPicture> m_Picture;
    const FrameLoop::Connection m_Work;
};
