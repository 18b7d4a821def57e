#pragma once
#include "engine/frame/TweenState.h"

// The tweens of a sequence and where it stands among them.
class SequenceState : public TweenState {
public:
    SequenceState() : TweenState(0, {}) {}

    void Append(const std::shared_ptr<TweenState>& tween);
    void Join(const std::shared_ptr<TweenState>& tween) { Insert(m_LastAppended, tween); }
    void Insert(double start, const std::shared_ptr<TweenState>& tween);

    void Kill() override;
    void Release() override;

protected:
    void Show(double part) override;
    void ShowStart() override;

private:
    struct Step {
        double start;
        std::shared_ptr<TweenState> tween;
        double played = 0;
    };

    std::vector<Step> m_Steps;  // by their start
    double m_LastAppended = 0;
};
