#pragma once
#include "engine/frame/EventSubscriptions.h"
#include "piloting/video/VideoPlayer.h"

struct ConnectedDeviceEventArgs;

// Asks one drone to stream its camera, and shows it.
class VideoDecodeSample : public RoutineOwner {
public:
    explicit VideoDecodeSample(RawImage& picture);
    ~VideoDecodeSample() override;

    // Starts in the next frame. `error` comes once the video has ended: when it can't be had within 15 s, and when it
    // falls silent later. No callback runs within these calls, and a stop always gets to say that it has stopped.
    void StartPlay(uint16_t id, std::function<void()> playing = {}, std::function<void()> error = {});
    void StopPlay(std::function<void()> stopped = {});

    // The same for the screen that owns it, however the video was started and stopped.
    std::function<void()> VideoPlayingCallback, VideoStoppedCallback;

    VideoPlayer& Player() { return m_VideoPlayer; }

private:
    void Open(std::function<void()> playing, std::function<void()> error);
    void SwitchRtp(bool isOpen);
    void OnConnectedDevice(const EventSender&, const ConnectedDeviceEventArgs&);

    VideoPlayer m_VideoPlayer;
    uint16_t m_PlaneId = 0;
    bool m_IsAsked = false;   // a drone was told to stream
    bool m_OwesStop = false;  // and could not be told to stop, since its link was gone
    EventSubscriptions m_Events;
    RoutineHandle m_Coroutine;
};
