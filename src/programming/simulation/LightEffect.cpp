#include "programming/simulation/LightEffect.h"

#include "base/scene/EmissionComponent.h"

#include <algorithm>
#include <cmath>

namespace {

// Colours that fade into each other, each in the same time.
struct Fades {
    std::vector<QColor> colors;
    float longestFade;                          // seconds
    enum { Repeat, Stay } afterwards = Repeat;  // in an effect that takes longer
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
            return {{color}, 0.2f, Fades::Stay};
        case LightEffectMode::LightOff:
            return {{Qt::black}, 0.2f, Fades::Stay};
    }
    return {};
}

}  // namespace

Tween UpdateDroneEmissionEffect(EmissionComponent& emission, const QColor& color, float duration,
                                LightEffectMode mode) {
    emission.TogglePauseOrKillEmissionTween(true);
    const Fades fades = FadesOf(mode, color);
    if (fades.colors.empty()) return {};
    const float share = duration / fades.colors.size();
    // As many rounds as fill the whole time: a real drone shines until the end.
    const int rounds =
        fades.afterwards == Fades::Stay ? 1 : int(std::clamp(std::ceil(share / fades.longestFade), 1.f, 1e6f));
    const float fade = std::min(share / rounds, fades.longestFade);
    const Sequence effect = Sequence::Create();
    for (const QColor& next : fades.colors) effect.Append(emission.EmissionTween(next, fade));
    if (fades.afterwards == Fades::Stay) effect.AppendInterval(duration - fade);
    return effect.SetLoops(rounds)
        .OnComplete([&emission] { emission.ShowOrHideEmission(false, Qt::black); })
        .SetTarget(&emission, emission.Life());
}
