#pragma once
#include "engine/frame/Tween.h"
#include "engine/ui/UIEvent.h"

#include <functional>
#include <memory>

class VideoDecodeSample;

// Keeps the live video of a drone on a screen. When it breaks it is closed and opened again by itself; only when that
// fails, too, its owner has to say whether to go on trying.
class LiveVideo {
public:
    using Notice = std::function<void()>;
    struct Player {
        std::function<void(Notice playing, Notice error)> open;
        std::function<void(Notice stopped)> close;
    };
    explicit LiveVideo(Player player) : m_Player(std::move(player)) {}
    explicit LiveVideo(VideoDecodeSample& video);  // shows there what the linked drone sees

    void Open();  // also when it plays already, as after the drone has changed its picture
    void Close();
    void Update();  // once a frame while there is a drone

    bool IsClosed() const { return m_State == State::Closed; }
    bool IsLost() const { return m_State == State::Lost; }
    bool HasReopened() const { return m_HasReopened; }  // since it last played
    void Retry() { m_State = State::Broken; }

    UIEvent<> onPlaying, onFailed;

private:
    enum class State { Closed, Opening, Playing, Broken, Closing, Stopped, Lost };
    void Start();
    void Stop(float pause);
    Notice OfThisRun(std::function<void()> call);

    const Player m_Player;
    State m_State = State::Closed;
    bool m_HasReopened = false;
    std::shared_ptr<char> m_Run;  // notices of earlier runs, and of a player that outlives the screen, come to nothing
    Tween m_Pause;
};
