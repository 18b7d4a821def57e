#include "base/timing/TweenUtility.h"

#include "engine/ui/Label.h"

#include <QPointer>

Tween TweenUtility::SingleTweenTo(float startValue, float endValue, float duration, std::function<void(float)> OnUpdate,
                                  std::function<void()> OnComplete) {
    if (!OnUpdate) OnUpdate = [](float) {};
    return Tween::Value(startValue, endValue, duration, std::move(OnUpdate)).OnComplete(std::move(OnComplete));
}

Tween TweenUtility::SingleTweenTo(float duration, std::function<void()> OnUpdate, std::function<void()> OnComplete) {
    return Tween::Delay(duration).OnUpdate(std::move(OnUpdate)).OnComplete(std::move(OnComplete));
}

Tween TweenUtility::SingleTweenTo(float duration, std::function<void()> OnComplete) {
    return Tween::Delay(duration).OnComplete(std::move(OnComplete));
}

Tween TweenUtility::LoopsTweenTo(float duration, int loops, std::function<void()> OnStepComplete) {
    return Tween::Delay(duration).SetLoops(loops).OnStepComplete(std::move(OnStepComplete));
}

Tween TweenUtility::TextFadeOutTweenTo(Label* text, const QString& contents, float duration) {
    return TextFadeOutTweenTo(text, nullptr, contents, duration);
}

Tween TweenUtility::TextFadeOutTweenTo(Label* text, Widget* promptImage, const QString& contents, float duration) {
    text->SetText(contents);
    if (promptImage) promptImage->SetActive(true);
    return SingleTweenTo(duration, [text = QPointer(text), promptImage = QPointer(promptImage)] {
        if (text) text->SetText({});
        if (promptImage) promptImage->SetActive(false);
    });
}
