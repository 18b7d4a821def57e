#include "piloting/motions/FlipPanel.h"

#include "base/drone/DroneInFlight.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "link/DroneManager.h"
#include "piloting/flight/PilotForm.h"

#include <cmath>

static constexpr float FlipDefaultDuration = 3;

FlipPanel::FlipPanel(PilotForm& form) : Panel(form, *form.Root()->Find<Widget>("m_FlipPanel")), m_PilotForm(form) {
    Root().AddEventTriggerEvent(PointerTrigger::Down,
                                [this](const PointerEvent& event) { m_Finger = event.pointerId; });
    Root().AddEventTriggerEvent(PointerTrigger::Drag, this, &FlipPanel::OnDrag);
}

void FlipPanel::OnEnable() {
    m_FlipDuration = FlipDefaultDuration;
    m_Finger.reset();
    m_Swipe.reset();
}

void FlipPanel::OnDrag(const PointerEvent& event) {
    const QPointF way = event.position - event.pressPosition;
    const QSizeF field = Root().ScreenRect().size();
    if (m_Finger != event.pointerId || std::hypot(way.x(), way.y()) <= std::min(field.width(), field.height()) / 2)
        return;
    m_Finger.reset();
    if (std::abs(way.x()) > std::abs(way.y()))
        m_Swipe = way.x() > 0 ? DIRECTION_RIGHT : DIRECTION_LEFT;
    else
        m_Swipe = way.y() > 0 ? DIRECTION_FORWARD : DIRECTION_BACK;
}

std::optional<DIRECTION_OF_MOTION> FlipPanel::PressedKey() const {
    if (!m_PilotForm.HasControls()) return std::nullopt;
    const Input& input = GameEntry::Input();
    if (input.GetKeyDown(Qt::Key_Up)) return DIRECTION_FORWARD;
    if (input.GetKeyDown(Qt::Key_Down)) return DIRECTION_BACK;
    if (input.GetKeyDown(Qt::Key_Left)) return DIRECTION_LEFT;
    if (input.GetKeyDown(Qt::Key_Right)) return DIRECTION_RIGHT;
    return std::nullopt;
}

void FlipPanel::OnUpdate(float elapseSeconds, float) {
    const auto swipe = std::exchange(m_Swipe, std::nullopt);
    const auto direction = swipe ? swipe : PressedKey();
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    const bool isFlipping = plane && plane->DroneStatus() == NetDevice::Flipping;
    const bool mayFlip = m_FlipDuration >= FlipDefaultDuration;
    m_FlipDuration = !plane ? FlipDefaultDuration : isFlipping ? 0 : m_FlipDuration + elapseSeconds;
    if (!direction) return;
    if (!plane) return TellOfNoDrone();
    if (isFlipping) return;
    if (!mayFlip) return ShowTip("50114", 1);
    m_FlipDuration = 0;
    ShowArrowImageByFlipDirection(*direction);
    GameEntry::DroneMgr().LinkedManager().Flip(*direction);
}

void FlipPanel::ShowArrowImageByFlipDirection(DIRECTION_OF_MOTION direction) {
    constexpr const char* Arrows[] = {"m_ForwardArrowImage", "m_BackArrowImage", "m_LeftArrowImage",
                                      "m_RightArrowImage"};
    const auto glow = [arrow = Find<Picture>(Arrows[direction])](float part) {
        arrow->SetAlpha(0.3f + 0.7f * part);
        arrow->setScale(1 + 0.2 * part);
    };
    m_Sequence.Complete();
    m_Sequence = Sequence::Create()
                     .Append(Tween::Value(0.f, 1.f, 0.3f, glow))
                     .Append(Tween::Value(1.f, 0.f, 0.3f, glow))
                     .SetLoops(2);
}
