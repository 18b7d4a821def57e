#pragma once
#include "engine/frame/Tween.h"
#include "programming/protocol/ProgrammingTypes.h"

class EmissionComponent;

// Lets a simulated drone shine for `duration` seconds in place of its former effect; it is dark afterwards. The
// drone's `TogglePauseOrKillEmissionTween` pauses and ends it.
Tween UpdateDroneEmissionEffect(EmissionComponent& emission, const QColor& color, float duration, LightEffectMode mode);
