#pragma once
#include "engine/frame/Tween.h"
#include "engine/scene/Component.h"

#include <QColor>
#include <vector>

class Look;

// The light of a drone: all looks at and below its node that have an "_EmissionColor". A red sphere around the drone
// warns of others that come too close; it is the child "WarningSphere".
class EmissionComponent : public Component {
public:
    void ShowOrHideEmission(bool active, const QColor& color);
    Tween EmissionTween(const QColor& color, float duration);  // an ended one when nothing can glow
    void TogglePauseOrKillEmissionTween(bool kill);
    void ShowOrHideSphere(bool active);

private:
    std::vector<Look*> GlowingParts() const;
};
