#include "base/utility/InputUtility.h"

#include "engine/device/Device.h"
#include "engine/ui/Input.h"

#include <algorithm>
#include <QLineF>

// Screens multiply these by speeds of their own, with which a dragged picture keeps up with the mouse.
static constexpr qreal MouseAxisPerPixel = 0.02;
static constexpr float WheelAxisPerNotch = 0.1f;

std::vector<Widget*> InputUtility::GetRaycastResults() {
    const Input& input = Input::Current();
    if (Device::Current().IsDesktop()) return input.WidgetsAt(input.MousePosition());
    return input.Touches().empty() ? std::vector<Widget*>() : input.WidgetsAt(input.Touches().front().position);
}

quintptr InputUtility::GetClickedObjectHashCode() {
    const auto hits = GetRaycastResults();
    return hits.empty() ? 0 : quintptr(hits.front());
}

bool InputUtility::CheckClickedIsChildren(const Widget* parentGo, quintptr targetHashCode) {
    if (!parentGo || !targetHashCode) return false;
    if (quintptr(parentGo) == targetHashCode) return true;
    return std::ranges::any_of(parentGo->Descendants<Widget>(), [&](const Widget* widget) {
        return quintptr(widget) == targetHashCode && widget->ActiveInHierarchy();
    });
}

QPointF InputUtility::GetHorizontalAndVerticalValue(int mousePressingType) {
    const Input& input = Input::Current();
    if (Device::Current().IsMobile()) {
        return input.Touches().empty() ? QPointF() : input.Touches().front().deltaPosition;
    }
    const bool isHeld = mousePressingType == 0 || (mousePressingType == 1 && input.GetMouseButton(Qt::LeftButton)) ||
                        (mousePressingType == 2 && input.GetMouseButton(Qt::RightButton));
    return isHeld ? input.MouseDelta() * MouseAxisPerPixel : QPointF();
}

static bool IsScene(QPointF point) { return Input::Current().WidgetsAt(point).empty(); }

QPointF InputUtility::GetSceneDrag() {
    const Input& input = Input::Current();
    if (input.Touches().size() != 1 || input.Touches().front().phase != TouchPhase::Moved) return {};
    const Touch& touch = input.Touches().front();
    return IsScene(touch.startPosition) && IsScene(touch.position) ? touch.deltaPosition : QPointF();
}

float InputUtility::GetScrollValue() {
    if (Device::Current().IsMobile()) return MultiFingersDistance();
    return Input::Current().ScrollDelta() * WheelAxisPerNotch;
}

float InputUtility::GetZoomDegrees(float deltaTime) {
    static constexpr float DegreesPerPixelAndSecond = 5, DegreesPerNotch = 2;
    return MultiFingersDistance() * DegreesPerPixelAndSecond * deltaTime +
           Input::Current().ScrollDelta() * DegreesPerNotch;
}

float InputUtility::MultiFingersDistance() {
    const auto& touches = Input::Current().Touches();
    if (touches.size() != 2) return 0;
    const Touch &first = touches[0], &second = touches[1];
    if (IsScene(first.startPosition) != IsScene(second.startPosition)) return 0;  // one of them holds the tablet
    const QPointF before = (first.position - first.deltaPosition) - (second.position - second.deltaPosition);
    return float(QLineF({}, first.position - second.position).length() - QLineF({}, before).length());
}
