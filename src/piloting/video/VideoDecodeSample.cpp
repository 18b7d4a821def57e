/*
 * Runs one drone's video from start to stop. StartPlay leaves the work to a coroutine, which calls
 * Open to tell the drone to stream and to start the player; StopPlay undoes both, and a player
 * error ends there too. What the drone has been told is kept in two flags, so that a stop that
 * found no link goes out when a device connects.
 */
#include "piloting/video/VideoDecodeSample.h"

#include "base/GameEntry.h"
#include "base/timing/CoroutineUtility.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "link/device/DeviceEvents.h"
#include "link/DroneManager.h"

VideoDecodeSample::VideoDecodeSample(RawImage& picture)
    : m_VideoPlayer(&picture, GameEntry::Network(), GameEntry::DataFolder()), m_Events(GameEntry::Event()) {
    m_Events.Subscribe(this, &VideoDecodeSample::OnConnectedDevice);
}

VideoDecodeSample::~VideoDecodeSample() { SwitchRtp(false); }

void VideoDecodeSample::StartPlay(uint16_t id, std::function<void()> playing, std::function<void()> error) {
    m_PlaneId = id;
    // A start that is still waiting is dropped, so that only the latest one opens.
    m_Coroutine.Stop();
    m_Coroutine = CoroutineUtility::WaitSeconds(
        this, 0, [this, playing = std::move(playing), error = std::move(error)] { Open(playing, error); });
}

void VideoDecodeSample::Open(std::function<void()> playing, std::function<void()> error) {
    SwitchRtp(true);
    const auto onStart = [id = m_PlaneId] { Log::Info(Format("OnStart callback invoked, start video! id={0}", id)); };
    const auto onPlaying = [this, playing = std::move(playing)] {
        Log::Info("OnPlaying callback invoked, playing video!");
        if (playing) playing();
        if (VideoPlayingCallback) VideoPlayingCallback();
    };
    const auto onStopped = [] { Log::Info("OnStopped callback invoked, stopped video!"); };
    const auto onError = [this, error = std::move(error)](ErrCode code) {
        const char* name = code == ErrCode::PLAYING ? "PLAYING" : "OPEN_FAILED";
        Log::Error(Format("OnError callback invoked, ErrorCode={0}", name));
        // The caller's error callback travels as the stopped callback, so it runs when the player
        // reports its stop, just before VideoStoppedCallback.
        StopPlay(error);
    };
    // Each id has an even port of its own: 3 gives 9006.
    const int port = 9000 + 2 * m_PlaneId;
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    m_VideoPlayer.SetCamera(plane ? plane->IPAddress() : QHostAddress());
    m_VideoPlayer.Play(GameEntry::DroneMgr().GetLocalIP_Str(), port, onStart, onPlaying, onStopped, onError);
}

void VideoDecodeSample::StopPlay(std::function<void()> stopped) {
    m_Coroutine.Stop();
    SwitchRtp(false);
    m_VideoPlayer.Stop([this, stopped = std::move(stopped)] {
        if (stopped) stopped();
        if (VideoStoppedCallback) VideoStoppedCallback();
    });
}

void VideoDecodeSample::SwitchRtp(bool isOpen) {
    // Only a stop reads and clears the flag here. Without an earlier request there is nothing to
    // take back, and nothing is sent.
    if (!isOpen && !std::exchange(m_IsAsked, false)) return;
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    m_OwesStop = !isOpen && !plane;
    if (!plane) return;
    m_IsAsked = isOpen;
    plane->TCP_SendML(CommunicationMgr::MavLink::Plane_Cmd_Swith_RTP(isOpen, m_PlaneId));
}

void VideoDecodeSample::OnConnectedDevice(const EventSender&, const ConnectedDeviceEventArgs&) {
    // The stop that found no link has already cleared m_IsAsked. Unless it is set again, SwitchRtp
    // returns at its first line and the drone goes on streaming.
    m_IsAsked = m_IsAsked || m_OwesStop;
    if (m_OwesStop) SwitchRtp(false);
}
