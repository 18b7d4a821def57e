#include "engine/ui/Widget.h"

#include "engine/ui/PointerDispatcher.h"

#include <algorithm>

Widget::Widget(QQuickItem* parent) : QQuickItem(parent) {}

void Widget::SetAnchorMin(QPointF value) {
    StartPlacing();
    m_AnchorMin = value;
    Place();
}

void Widget::SetAnchorMax(QPointF value) {
    StartPlacing();
    m_AnchorMax = value;
    Place();
}

void Widget::SetPivot(QPointF value) {
    StartPlacing();
    m_Pivot = value;
    // Turns and grows about the pivot: the nearest corner, edge or centre.
    setTransformOrigin(TransformOrigin(3 * qRound(2 * (1 - value.y())) + qRound(2 * value.x())));
    Place();
}

QPointF Widget::AnchoredPosition() const {
    if (m_IsPlaced || !parentItem()) return m_AnchoredPosition;
    const QPointF pivot(x() + m_Pivot.x() * width(), parentItem()->height() - y() - (1 - m_Pivot.y()) * height());
    return pivot - AnchorPoint();
}

void Widget::SetAnchoredPosition(QPointF value) {
    StartPlacing();
    m_AnchoredPosition = value;
    Place();
}

QSizeF Widget::SizeDelta() const { return m_SizeDelta.value_or(size() - AnchorSpan()); }

void Widget::SetSizeDelta(QSizeF value) {
    StartPlacing();
    m_SizeDelta = value;
    Place();
}

QPointF Widget::OffsetMin() const {
    const QSizeF size = SizeDelta();
    return AnchoredPosition() - QPointF(size.width() * m_Pivot.x(), size.height() * m_Pivot.y());
}

void Widget::SetOffsetMin(QPointF value) {
    const QPointF growth = OffsetMin() - value;
    const QPointF position = AnchoredPosition();
    SetSizeDelta(SizeDelta() + QSizeF(growth.x(), growth.y()));
    SetAnchoredPosition(position - QPointF(growth.x() * (1 - m_Pivot.x()), growth.y() * (1 - m_Pivot.y())));
}

QPointF Widget::OffsetMax() const {
    const QSizeF size = SizeDelta();
    return AnchoredPosition() + QPointF(size.width() * (1 - m_Pivot.x()), size.height() * (1 - m_Pivot.y()));
}

void Widget::SetOffsetMax(QPointF value) {
    const QPointF growth = value - OffsetMax();
    const QPointF position = AnchoredPosition();
    SetSizeDelta(SizeDelta() + QSizeF(growth.x(), growth.y()));
    SetAnchoredPosition(position + QPointF(growth.x() * m_Pivot.x(), growth.y() * m_Pivot.y()));
}

void Widget::Stretch() {
    StartPlacing();
    m_AnchorMin = {0, 0};
    m_AnchorMax = {1, 1};
    m_AnchoredPosition = {0, 0};
    m_SizeDelta = QSizeF(0, 0);
    Place();
}

static qreal ScreenHeight(const Widget& widget) { return widget.window() ? widget.window()->height() : 0; }

QRectF Widget::ScreenRect() const {
    const QRectF rect = mapRectToScene(boundingRect());
    return {rect.x(), ScreenHeight(*this) - rect.bottom(), rect.width(), rect.height()};
}

QPointF Widget::FromScreen(QPointF screenPoint) const {
    return mapFromScene({screenPoint.x(), ScreenHeight(*this) - screenPoint.y()});
}

void Widget::SetActive(bool active) {
    const bool isChange = m_Active != active;
    m_Active = active;
    setVisible(active);
    if (isChange) emit ActiveChanged();
}

void Widget::Set(const char* property, const QVariant& value) {
    if (metaObject()->indexOfProperty(property) < 0) {
        qCritical("%s '%s' has no property '%s'.", metaObject()->className(), qPrintable(objectName()), property);
        return;
    }
    setProperty(property, value);
}

void Widget::SetAsLastSibling() {
    if (!parentItem()) return;
    QQuickItem* last = parentItem()->childItems().constLast();
    if (last != this) stackAfter(last);
}

void Widget::SetInteractable(bool interactable) {
    if (m_Interactable == interactable) return;
    m_Interactable = interactable;
    emit InteractableChanged();
    RefreshInteractable();
}

void Widget::SetTakesTouches(bool takesTouches) {
    if (m_TakesTouches == takesTouches) return;
    m_TakesTouches = takesTouches;
    emit TakesTouchesChanged();
}

void Widget::AddEventTriggerEvent(PointerTrigger trigger, PointerHandler handler) {
    SetTakesTouches(true);
    m_Triggers.push_back({trigger, std::move(handler)});
}

bool Widget::WantsPresses() const {
    return HasTrigger(PointerTrigger::Down) || HasTrigger(PointerTrigger::Up) || HasTrigger(PointerTrigger::Click);
}

bool Widget::WantsDrags(QPointF) const {
    return HasTrigger(PointerTrigger::BeginDrag) || HasTrigger(PointerTrigger::Drag) ||
           HasTrigger(PointerTrigger::EndDrag);
}

bool Widget::IsSelectable() const { return HasTrigger(PointerTrigger::Deselect); }

bool Widget::OnWheel(QPointF) { return false; }

bool Widget::HasTrigger(PointerTrigger kind) const { return std::ranges::count(m_Triggers, kind, &Trigger::kind); }

void Widget::Send(PointerTrigger kind, const PointerEvent& event) {
    std::vector<PointerHandler> handlers;  // they may change the triggers and destroy the widget
    for (const Trigger& trigger : m_Triggers) {
        if (trigger.kind == kind) handlers.push_back(trigger.handler);
    }
    switch (kind) {
        case PointerTrigger::Down:
            OnPointerDown(event);
            break;
        case PointerTrigger::Up:
            OnPointerUp(event);
            break;
        case PointerTrigger::Click:
            OnPointerClick(event);
            break;
        case PointerTrigger::BeginDrag:
            OnBeginDrag(event);
            break;
        case PointerTrigger::Drag:
            OnDrag(event);
            break;
        case PointerTrigger::EndDrag:
            OnEndDrag(event);
            break;
        case PointerTrigger::Deselect:
            OnDeselect(event);
            break;
    }
    for (const PointerHandler& handler : handlers) handler(event);
}

void Widget::Visit(const QQuickItem& item, const std::function<void(QQuickItem&)>& visit) {
    const auto children = item.childItems();
    for (QQuickItem* child : children) {
        visit(*child);
        Visit(*child, visit);
    }
}

// Depth first in the order of the template, as a reader looks for a name.
static QQuickItem* FindBelow(const QQuickItem& item, const QString& name, bool (*fits)(QQuickItem*)) {
    const auto children = item.childItems();
    for (QQuickItem* child : children) {
        if (child->objectName() == name && fits(child)) return child;
        if (QQuickItem* found = FindBelow(*child, name, fits)) return found;
    }
    return nullptr;
}

QQuickItem* Widget::FindItem(const QString& path, bool (*fits)(QQuickItem*)) const {
    if (path == objectName() && fits(const_cast<Widget*>(this))) return const_cast<Widget*>(this);
    const QStringList names = path.split('/');
    const QQuickItem* item = this;
    for (const QString& name : names.first(names.size() - 1)) {
        item = FindBelow(*item, name, [](QQuickItem*) { return true; });
        if (!item) return nullptr;
    }
    return FindBelow(*item, names.last(), fits);
}

void Widget::FailToFind(const QString& name, const char* type) const {
    qFatal("%s '%s' has no %s '%s'.", metaObject()->className(), qPrintable(objectName()), type, qPrintable(name));
}

void Widget::itemChange(ItemChange change, const ItemChangeData& data) {
    switch (change) {
        case ItemSceneChange:
            if (data.window) PointerDispatcher::Of(*data.window);
            break;
        case ItemParentHasChanged:
            FollowParent();
            RefreshInteractable();
            break;
        case ItemVisibleHasChanged:
            VisibleHasChanged(data.boolValue);
            break;
        case ItemEnabledHasChanged:
            if (!data.boolValue && window()) PointerDispatcher::Of(*window()).Release(*this);
            break;
        default:
            break;
    }
    QQuickItem::itemChange(change, data);
}

void Widget::VisibleHasChanged(bool isVisible) {
    const bool isOwnChange = !parentItem() || parentItem()->isVisible();
    if (isOwnChange && m_Active != isVisible) {  // written as `visible` in a template
        m_Active = isVisible;
        emit ActiveChanged();
    }
    if (!window()) return;  // being made or destroyed
    if (!isVisible) PointerDispatcher::Of(*window()).Release(*this);
    (isVisible ? onShown : onHidden).Invoke();
}

void Widget::RefreshInteractable() {
    const Widget* around = Around<Widget>();
    const bool interactable = m_Interactable && (!around || around->m_InteractableInHierarchy);
    if (m_InteractableInHierarchy == interactable) return;
    m_InteractableInHierarchy = interactable;
    emit InteractableInHierarchyChanged();
    for (Widget* widget : Descendants<Widget>()) widget->RefreshInteractable();
}

void Widget::componentComplete() {
    QQuickItem::componentComplete();
    Place();  // not before all of its properties are known
}

void Widget::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) {
    QQuickItem::geometryChange(newGeometry, oldGeometry);
    if (newGeometry.size() != oldGeometry.size()) Place();
    emit RectChanged();
}

QSizeF Widget::AnchorSpan() const {
    const QSizeF parent = parentItem() ? parentItem()->size() : QSizeF();
    return {(m_AnchorMax.x() - m_AnchorMin.x()) * parent.width(),
            (m_AnchorMax.y() - m_AnchorMin.y()) * parent.height()};
}

QPointF Widget::AnchorPoint() const {
    const QSizeF parent = parentItem() ? parentItem()->size() : QSizeF();
    const QSizeF span = AnchorSpan();
    return {m_AnchorMin.x() * parent.width() + m_Pivot.x() * span.width(),
            m_AnchorMin.y() * parent.height() + m_Pivot.y() * span.height()};
}

void Widget::StartPlacing() {
    if (m_IsPlaced) return;
    if (isComponentComplete()) m_AnchoredPosition = AnchoredPosition();  // from where QML had put it
    m_IsPlaced = true;
    FollowParent();
}

void Widget::FollowParent() {
    if (!m_IsPlaced) return;
    disconnect(m_ParentWidth);
    disconnect(m_ParentHeight);
    QQuickItem* parent = parentItem();
    if (!parent) return;
    m_InPositioner = parent->inherits("QQuickBasePositioner");
    m_ParentWidth = connect(parent, &QQuickItem::widthChanged, this, &Widget::Place);
    m_ParentHeight = connect(parent, &QQuickItem::heightChanged, this, &Widget::Place);
    Place();
}

void Widget::Place() {
    const QQuickItem* parent = parentItem();
    if (!m_IsPlaced || !parent || !isComponentComplete()) return;
    const QSizeF span = AnchorSpan();
    const QSizeF size = span + m_SizeDelta.value_or(QSizeF(0, 0));
    if (m_SizeDelta || m_AnchorMin.x() != m_AnchorMax.x()) setWidth(size.width());
    if (m_SizeDelta || m_AnchorMin.y() != m_AnchorMax.y()) setHeight(size.height());
    if (m_InPositioner) return;
    const QPointF pivot = AnchorPoint() + m_AnchoredPosition;
    setPosition({pivot.x() - m_Pivot.x() * width(), parent->height() - pivot.y() - (1 - m_Pivot.y()) * height()});
}
