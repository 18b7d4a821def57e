#pragma once
#include "engine/frame/FrameTime.h"

#include <functional>
#include <memory>
#include <vector>

class TweenState;

// Moves all tweens on, in the order in which they were made.
class TweenScheduler {
public:
    TweenScheduler() = default;
    TweenScheduler(const TweenScheduler&) = delete;
    ~TweenScheduler();

    void Add(std::shared_ptr<TweenState> tween);
    void Update(const FrameTime& time);
    void ForEach(const void* target, const std::function<void(TweenState&)>& action);

private:
    void RemoveEnded();
    std::vector<std::shared_ptr<TweenState>> m_Tweens;
};
