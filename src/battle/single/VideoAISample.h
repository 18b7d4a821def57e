#pragma once
#include "piloting/vision/AIModule.h"

class SingleControllerForm;

// Runs the recognition of things beside the older screen of a single drone, to see what that costs the flight. For
// developers; no screen has it.
class VideoAISample {
public:
    VideoAISample(AIModule& aiModule, SingleControllerForm& singlePCLayer)
        : m_AIModule(aiModule), m_SinglePCLayer(singlePCLayer) {}

    void StartClick();
    void StopClick();
    void qrOpenClick();
    void qrCloseCLick();
    void ESCClick();  // leaves the screen once the drone stands

private:
    AIModule& m_AIModule;
    SingleControllerForm& m_SinglePCLayer;
    bool m_AIIsOpen = false;
    bool m_QrIsOpen = false;
};
