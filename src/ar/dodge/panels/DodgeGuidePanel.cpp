#include "ar/dodge/panels/DodgeGuidePanel.h"

#include <algorithm>
#include <cmath>

static constexpr double SmallestDrag = 20;  // canvas units
static constexpr double RightmostX = 30;

DodgeGuidePanel::DodgeGuidePanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("CenterPanel_tips")), m_Strip(Find<Widget>("OperateImageRectTransform")) {
    OnClick("cancelButton", [this] { SetActive(false); });
    Root().AddEventTriggerEvent(PointerTrigger::Down, this, &DodgeGuidePanel::OnDown);
    Root().AddEventTriggerEvent(PointerTrigger::Drag, this, &DodgeGuidePanel::OnDrag);
}

void DodgeGuidePanel::OnDown(const PointerEvent& event) { m_DragStart = event.position; }

void DodgeGuidePanel::OnDrag(const PointerEvent& event) {
    const QPointF way = (event.position - m_DragStart) / Form().GetCanvas()->scale();
    if (std::hypot(way.x(), way.y()) < SmallestDrag) return;
    m_DragStart = event.position;
    if (std::abs(way.x()) < std::abs(way.y())) return;
    const double leftmostX = m_Strip->parentItem()->width() - m_Strip->width();
    m_Strip->setX(std::clamp(m_Strip->x() + way.x() / 2, leftmostX, RightmostX));
}
