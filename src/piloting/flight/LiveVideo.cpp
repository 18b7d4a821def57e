#include "piloting/flight/LiveVideo.h"

#include "base/GameEntry.h"
#include "link/DroneManager.h"
#include "piloting/video/VideoDecodeSample.h"

static constexpr float PauseOfTheDrone = 0.5f;  // before it streams anew

LiveVideo::LiveVideo(VideoDecodeSample& video)
    : LiveVideo({.open =
                     [&video](Notice playing, Notice error) {
                         GameEntry::DroneMgr().LinkedManager().OpenOrCloseVideo(video, true, playing, error);
                     },
                 .close = [&video](Notice stopped) { video.StopPlay(stopped); }}) {}

void LiveVideo::Open() {
    m_HasReopened = false;
    m_State == State::Closed ? Start() : Stop(PauseOfTheDrone);
}

void LiveVideo::Close() {
    if (m_State == State::Closed) return;
    m_State = State::Closed;
    m_Run.reset();
    m_Pause.Kill();
    m_Player.close({});
}

void LiveVideo::Update() {
    if (m_State == State::Broken) {
        Stop(std::exchange(m_HasReopened, true) ? PauseOfTheDrone : 0);
    } else if (m_State == State::Stopped) {
        Start();
    }
}

void LiveVideo::Start() {
    m_State = State::Opening;
    m_Run = std::make_shared<char>();
    m_Player.open(OfThisRun([this] {
                      m_State = State::Playing;
                      m_HasReopened = false;
                      onPlaying.Invoke();
                  }),
                  OfThisRun([this] {
                      m_State = m_HasReopened ? State::Lost : State::Broken;
                      onFailed.Invoke();
                  }));
}

void LiveVideo::Stop(float pause) {
    m_State = State::Closing;
    m_Run = std::make_shared<char>();
    m_Pause.Kill();
    m_Player.close(OfThisRun([this, pause] {
        if (pause == 0) {
            m_State = State::Stopped;
        } else {
            m_Pause = Tween::Delay(pause).SetRealTime().OnComplete(OfThisRun([this] { m_State = State::Stopped; }));
        }
    }));
}

LiveVideo::Notice LiveVideo::OfThisRun(std::function<void()> call) {
    return [run = std::weak_ptr(m_Run), call = std::move(call)] {
        if (!run.expired()) call();
    };
}
