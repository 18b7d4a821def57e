#include "piloting/motions/CalibrationPanel.h"

#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "engine/device/Device.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "link/Choices.h"

#include <algorithm>

CalibrationPanel::CalibrationPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_CalibrationPanel")),
      m_CrossImage(form.Root()->TryFind<Picture>("m_CrossImage")) {
    Root().AddEventTriggerEvent(PointerTrigger::Down, this, &CalibrationPanel::MoveCross);
    Root().AddEventTriggerEvent(PointerTrigger::Drag, this, &CalibrationPanel::MoveCross);
}

// The panel leaves room for the cross all around, in the middle of the screen.
void CalibrationPanel::OnEnable() {
    constexpr double UsualDpi = 96, CentimetresPerInch = 2.54;
    const float dpi = Device::Current().ScreenDpi();
    const double pixelsPerUnit = Form().GetCanvas()->scale() * Root().window()->effectiveDevicePixelRatio();
    m_Centimetre = (dpi > 0 ? dpi : UsualDpi) / CentimetresPerInch / pixelsPerUnit;
    const double side = 2 * m_Centimetre + m_CrossImage->width();
    Root().SetSizeDelta({side, side});
    const auto& area = static_cast<const Widget&>(*Root().parentItem());
    Root().SetAnchoredPosition(Input::ScreenPointToLocal(area, Input::LocalPointToScreen(*Form().Root(), {})));
}

void CalibrationPanel::OnDisable() {
    GameEntry::Setting().Set(Choice::CrossX, int(m_CrossImage->AnchoredPosition().x()));
    GameEntry::Setting().Set(Choice::CrossY, int(m_CrossImage->AnchoredPosition().y()));
}

void CalibrationPanel::OnUpdate(float, float) { m_CrossImage->SetActive(true); }

void CalibrationPanel::MoveCross(const PointerEvent& event) {
    const QPointF place = Input::ScreenPointToLocal(*Form().Root(), event.position);
    m_CrossImage->SetAnchoredPosition(
        {std::clamp(place.x(), -m_Centimetre, m_Centimetre), std::clamp(place.y(), -m_Centimetre, m_Centimetre)});
}
