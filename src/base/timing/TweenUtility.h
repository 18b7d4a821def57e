#pragma once
#include "engine/frame/Tween.h"

class Label;
class Widget;

// Timers and counters for screens and application states. They run in game time from the call on; killing the returned
// tween stops them without a further callback, and any callback may be missing.
namespace TweenUtility {
// Runs evenly from one value to the other, such as a countdown from 60 to 0.
Tween SingleTweenTo(float startValue, float endValue, float duration, std::function<void(float)> OnUpdate,
                    std::function<void()> OnComplete = {});
Tween SingleTweenTo(float duration, std::function<void()> OnUpdate, std::function<void()> OnComplete);
Tween SingleTweenTo(float duration, std::function<void()> OnComplete);
Tween LoopsTweenTo(float duration, int loops, std::function<void()> OnStepComplete);

// Shows a text, and the image beside it if there is one, for a while.
Tween TextFadeOutTweenTo(Label* text, const QString& contents, float duration);
Tween TextFadeOutTweenTo(Label* text, Widget* promptImage, const QString& contents, float duration);
}  // namespace TweenUtility
