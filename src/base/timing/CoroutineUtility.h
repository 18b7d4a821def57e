#pragma once
#include "engine/frame/Routine.h"

// Delayed and repeated actions of a form, panel or component, in game time. They end with it, and an inactive one
// starts nothing.
namespace CoroutineUtility {
RoutineHandle WaitSeconds(RoutineOwner* component, float seconds, std::function<void()> callback);
// The first call comes at once.
RoutineHandle RepeatAction(RoutineOwner* component, int times, float seconds, std::function<void()> callback);
}  // namespace CoroutineUtility
