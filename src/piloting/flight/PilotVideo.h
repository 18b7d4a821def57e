#pragma once
#include "engine/ui/FormLogic.h"
#include "piloting/flight/LiveVideo.h"
#include "piloting/video/VideoDecodeSample.h"

class Label;

// What the linked drone sees, behind the controls of a piloting screen; in its place a word about why there is nothing
// to see.
class PilotVideo : public Panel {
public:
    explicit PilotVideo(FormLogic& form);

    void Open() { m_Video.Open(); }
    void Close();
    void ShowMask(bool show);
    bool IsMasked() const { return m_VideoMaskImage->Alpha() > 0; }

    UIEvent<bool> onLoaded;  // whether it plays
    UIEvent<> onGivenUp;     // the pilot would rather go on without it

protected:
    void OnDisable() override { Close(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void ReopenVideoWhenVideoStopped();
    void AskToRetry();
    const char* MaskText() const;

    VideoDecodeSample m_VideoDecodeSample;
    LiveVideo m_Video;
    Widget* m_VideoMaskImage;
    Label* m_VideoMaskText;
};
