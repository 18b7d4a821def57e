#pragma once
#include "base/forms/UGuiForm.h"
#include "engine/frame/EventSubscriptions.h"

class PilotVideo;
struct ConnectedDeviceEventArgs;
struct DisConnectedDeviceEventArgs;

// What the linked drone sees and measures, in a column beside the screen that it was opened from; the video can also
// fill the window.
class VideoForm : public UGuiForm {
public:
    VideoForm();
    ~VideoForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    bool IsFullScreen() const { return m_FullScreen; }
    void UpdateFlightTime(double seconds) { m_CurrentFlyingTime = int(seconds); }  // of this flight

private:
    void OnConnectedDevice(const EventSender& sender, const ConnectedDeviceEventArgs& e);
    void OnDisConnectedDevice(const EventSender& sender, const DisConnectedDeviceEventArgs& e);
    void UpdateFullScreenButtonAndText(bool fullScreen);
    void ShowMeasurements() const;

    EventSubscriptions m_Events;
    std::unique_ptr<PilotVideo> m_Video;
    bool m_FullScreen = false;
    int m_CurrentFlyingTime = 0;
};
