#include "programming/single/UnvalidBlockPanel.h"

#include "base/localization/Text.h"
#include "base/utility/InputUtility.h"
#include "base/vision/AINativeHelper.h"
#include "engine/data/TextFormat.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

#include <algorithm>

static const QPointF DefaultAnchoredPosition(500, -426.5);

UnvalidBlockPanel::UnvalidBlockPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_UnvalidBlockPanel")),
      m_UnvalidBlockMask(Find<Widget>("m_UnvalidBlockMask")),
      m_UnvalidBlockImage(Find<Widget>("m_UnvalidBlockImage")) {
    OnClick("m_CloseUnvalidBlockButton", [this] {
        onClosed.Invoke();
        SetActive(false);
    });
    auto* button = form.Root()->Find<Button>("m_UnvalidBlockButton");
    button->onClick.ListenTo([this] { SetActive(!Root().Active()); });
    button->SetActive(!AINativeHelper::PoseEstimator().IsThere() || !AINativeHelper::Detector().IsThere());
}

void UnvalidBlockPanel::OnEnable() {
    const auto show = [this](const char* name, NativeLibrary& library, const char* block, const char* choice) {
        Find<Label>(name)->SetText(library.IsThere() ? QString() : Format(Text(block), Text(choice) + " ▾"));
    };
    show("m_FindPoseText", AINativeHelper::PoseEstimator(), "Block.FindPose", "Choice.Standing");
    show("m_FindThingText", AINativeHelper::Detector(), "Block.FindThing", "Choice.Person");
    m_UnvalidBlockImage->setScale(1);
    m_UnvalidBlockImage->SetAnchoredPosition(DefaultAnchoredPosition);
}

static qreal Between(qreal value, qreal oneEnd, qreal otherEnd) {
    return std::clamp(value, std::min(oneEnd, otherEnd), std::max(oneEnd, otherEnd));
}

// A picture larger than its window never leaves an edge of it bare; a smaller one stays inside.
void UnvalidBlockPanel::OnUpdate(float elapseSeconds, float) {
    const bool isPhone = Device::Current().IsMobile();
    const float zoomSpeed = isPhone ? 0.03f : 100, dragSpeed = isPhone ? 70 : 3000;
    const qreal scale =
        std::clamp(m_UnvalidBlockImage->scale() + InputUtility::GetScrollValue() * elapseSeconds * zoomSpeed, 0.5, 5.0);
    m_UnvalidBlockImage->setScale(scale);

    constexpr int ByRightButton = 2;
    const QPointF place = m_UnvalidBlockImage->AnchoredPosition() +
                          InputUtility::GetHorizontalAndVerticalValue(ByRightButton) * dragSpeed * elapseSeconds;
    const QSizeF half = m_UnvalidBlockImage->SizeDelta() * scale / 2;
    m_UnvalidBlockImage->SetAnchoredPosition(
        {Between(place.x(), half.width(), m_UnvalidBlockMask->width() - half.width()),
         Between(place.y(), -half.height(), half.height() - m_UnvalidBlockMask->height())});
}
