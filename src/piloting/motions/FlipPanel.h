#pragma once
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"
#include "link/message/MavlinkEnumerations.h"

class PilotForm;
struct PointerEvent;

// The drone flips in the direction of a swipe across the panel or of an arrow key, and then needs a moment.
class FlipPanel : public Panel {
public:
    explicit FlipPanel(PilotForm& form);

protected:
    void OnEnable() override;
    void OnDisable() override { m_Sequence.Complete(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnDrag(const PointerEvent& event);
    std::optional<DIRECTION_OF_MOTION> PressedKey() const;
    void ShowArrowImageByFlipDirection(DIRECTION_OF_MOTION direction);

    PilotForm& m_PilotForm;
    std::optional<int> m_Finger;  // that may still swipe
    std::optional<DIRECTION_OF_MOTION> m_Swipe;
    float m_FlipDuration = 0;  // seconds since the last flip
    Tween m_Sequence;          // of the arrow
};
