#include "programming/simulation/LightEffect.h"

#include "base/scene/EmissionComponent.h"

#include <algorithm>
#include <cfloat>

namespace {

// Colours that fade into each other, all in the same time, once or more often.
struct Fades {
    std::vector<QColor> colors;
    float longestFade;  // seconds; longer effects repeat
};

Fades FadesOf(LightEffectMode mode, const QColor& color) {
    switch (mode) {
        case LightEffectMode::Bln:
            return {{color, Qt::black}, 1};
        case LightEffectMode::Flicker:
            return {{color, Qt::black}, 0.2f};
        case LightEffectMode::Colorful:
            return {{Qt::red, QColor::fromRgbF(1, 0.58f, 0), QColor::fromRgbF(1, 0.921569f, 0.0156863f), Qt::green,
                     Qt::cyan, Qt::blue, Qt::magenta},
                    0.5f};
        case LightEffectMode::LightOn:
            return {{color}, FLT_MAX};
        case LightEffectMode::LightOff:
            return {{Qt::black}, FLT_MAX};
    }
    return {};
}

}  // namespace

Tween UpdateDroneEmissionEffect(EmissionComponent& emission, const QColor& color, float duration,
                                LightEffectMode mode) {
    emission.TogglePauseOrKillEmissionTween(true);
    const Fades fades = FadesOf(mode, color);
    if (fades.colors.empty()) return {};
    const float fade = std::min(duration / fades.colors.size(), fades.longestFade);
    const float rounds = duration / fades.colors.size() / fades.longestFade;
    const Sequence effect = Sequence::Create();
    for (const QColor& next : fades.colors) effect.Append(emission.EmissionTween(next, fade));
    return effect.SetLoops(rounds > 1 ? int(std::min(rounds, 1e6f)) : 1)
        .OnComplete([&emission] { emission.ShowOrHideEmission(false, Qt::black); })
        .SetTarget(&emission, emission.Life());
}
