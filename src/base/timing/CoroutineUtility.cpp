#include "base/timing/CoroutineUtility.h"

static Routine WaitForSeconds(float seconds, std::function<void()> callback) {
    co_await Seconds(seconds);
    if (callback) callback();
}

static Routine Repeat(int times, float seconds, std::function<void()> callback) {
    for (int i = 0; i < times; ++i) {
        if (callback) callback();
        co_await Seconds(seconds);
    }
}

RoutineHandle CoroutineUtility::WaitSeconds(RoutineOwner* component, float seconds, std::function<void()> callback) {
    return component->Start(WaitForSeconds(seconds, std::move(callback)));
}

RoutineHandle CoroutineUtility::RepeatAction(RoutineOwner* component, int times, float seconds,
                                             std::function<void()> callback) {
    return component->Start(Repeat(times, seconds, std::move(callback)));
}
