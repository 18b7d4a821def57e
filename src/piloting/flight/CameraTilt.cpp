#include "piloting/flight/CameraTilt.h"

#include "base/GameEntry.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "link/DroneManager.h"

#include <cmath>

static constexpr qreal DegreesAUnit = 0.1;

CameraTilt::CameraTilt(const Widget& screen) : m_CameraScrollRect(screen.Find<Widget>("m_CameraScrollRect")) {
    for (const char* button : {"m_LeftLookUpButton", "m_RightLookUpButton"})
        screen.Find<Button>(button)->onClick.ListenTo([this] { Step(true); });
    for (const char* button : {"m_LeftLookDownButton", "m_RightLookDownButton"})
        screen.Find<Button>(button)->onClick.ListenTo([this] { Step(false); });

    m_CameraScrollRect->AddEventTriggerEvent(PointerTrigger::BeginDrag,
                                             [this](const PointerEvent&) { m_StartPosition = m_Position; });
    m_CameraScrollRect->AddEventTriggerEvent(
        PointerTrigger::Drag, [this](const PointerEvent& event) { MoveStripTo(m_StartPosition + Distance(event)); });
    m_CameraScrollRect->AddEventTriggerEvent(PointerTrigger::EndDrag, [this](const PointerEvent& event) {
        const qreal distance = Distance(event);
        UpdateCameraRelativeAngle(uint16_t(std::abs(distance) * DegreesAUnit), distance >= 0);
    });
}

void CameraTilt::UpdateCameraRelativeAngle(uint16_t relativeAngle, bool scrollUp) {
    if (!GameEntry::DroneMgr().LinkedPlane()) return;
    GameEntry::DroneMgr().LinkedManager().UpdatePlaneCameraAngle(relativeAngle,
                                                                 scrollUp ? CAMERA_PITCH_UP : CAMERA_PITCH_DOWN);
}

void CameraTilt::MoveStripTo(qreal position) {
    m_Position = position;
    m_CameraScrollRect->Set("position", position);
}

qreal CameraTilt::Distance(const PointerEvent& event) const {
    return Input::ScreenPointToLocal(*m_CameraScrollRect, event.position).y() -
           Input::ScreenPointToLocal(*m_CameraScrollRect, event.pressPosition).y();
}
