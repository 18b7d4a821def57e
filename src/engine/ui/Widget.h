#pragma once
#include "engine/ui/PointerEvent.h"
#include "engine/ui/UIEvent.h"

#include <any>
#include <functional>
#include <optional>
#include <QQuickItem>
#include <vector>

// A rectangle of the screen. Its place follows from its parent's size: anchors are fractions of the parent (origin
// lower left, y up), the rest is in canvas units. A template that sets none of these places it by ordinary QML (x, y,
// anchors, rows and columns); without a sizeDelta it has its natural size.
class Widget : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QPointF anchorMin READ AnchorMin WRITE SetAnchorMin NOTIFY RectChanged)
    Q_PROPERTY(QPointF anchorMax READ AnchorMax WRITE SetAnchorMax NOTIFY RectChanged)
    Q_PROPERTY(QPointF pivot READ Pivot WRITE SetPivot NOTIFY RectChanged)
    Q_PROPERTY(QPointF anchoredPosition READ AnchoredPosition WRITE SetAnchoredPosition NOTIFY RectChanged)
    Q_PROPERTY(QSizeF sizeDelta READ SizeDelta WRITE SetSizeDelta NOTIFY RectChanged)
    Q_PROPERTY(bool active READ Active WRITE SetActive NOTIFY ActiveChanged)
    Q_PROPERTY(bool interactable READ Interactable WRITE SetInteractable NOTIFY InteractableChanged)
    Q_PROPERTY(bool interactableInHierarchy READ InteractableInHierarchy NOTIFY InteractableInHierarchyChanged)
    Q_PROPERTY(bool takesTouches READ TakesTouches WRITE SetTakesTouches NOTIFY TakesTouchesChanged)
public:
    explicit Widget(QQuickItem* parent = nullptr);

    QPointF AnchorMin() const { return m_AnchorMin; }
    void SetAnchorMin(QPointF value);
    QPointF AnchorMax() const { return m_AnchorMax; }
    void SetAnchorMax(QPointF value);
    QPointF Pivot() const { return m_Pivot; }
    void SetPivot(QPointF value);
    QPointF AnchoredPosition() const;  // of the pivot, from its anchor
    void SetAnchoredPosition(QPointF value);
    QSizeF SizeDelta() const;  // size beyond the anchors
    void SetSizeDelta(QSizeF value);
    QPointF OffsetMin() const;  // lower left corner from the lower left anchor
    void SetOffsetMin(QPointF value);
    QPointF OffsetMax() const;  // upper right corner from the upper right anchor
    void SetOffsetMax(QPointF value);
    void Stretch();                                 // fills its parent
    QRectF ScreenRect() const;                      // pixels, origin lower left
    QPointF FromScreen(QPointF screenPoint) const;  // to its own coordinates, as mapFromScene

    bool Active() const { return m_Active; }  // its own flag: inside an inactive parent it still is not shown
    void SetActive(bool active);
    bool ActiveInHierarchy() const { return isVisible(); }
    float Alpha() const { return float(opacity()); }
    void SetAlpha(float alpha) { setOpacity(alpha); }
    void SetAsLastSibling();  // in front of the others; in a column, below them

    // Two flags of their own: a disabled button still keeps touches from what lies behind it.
    bool Interactable() const { return m_Interactable; }
    void SetInteractable(bool interactable);  // holds for everything inside, too
    bool InteractableInHierarchy() const { return m_InteractableInHierarchy; }
    bool TakesTouches() const { return m_TakesTouches; }
    void SetTakesTouches(bool takesTouches);

    // A property that the template declares, such as "busy". One that it doesn't is an error in the log, and fails
    // tests; a pilot doesn't lose the screen for it.
    void Set(const char* property, const QVariant& value);

    // This widget or the descendant with this object name, or this path of names ("Row/Icon"); fails loudly when there
    // is none.
    template <class T>
    T* Find(const QString& name) const;
    template <class T>
    T* TryFind(const QString& name) const;
    // All with names that differ by their number, from 0: "m_ConfirmButtons0", "m_ConfirmButtons1" …
    template <class T>
    std::vector<T*> FindAll(const QString& name) const;

    // All of this class inside it, in the order of the template, with those that a Repeater made.
    template <class T>
    std::vector<T*> Descendants() const;
    template <class T>
    T* Around() const;  // the nearest one that it lies in, if any

    // Pointer triggers: a list; every call adds one more. They make the widget take touches; while it is not
    // interactable none comes.
    using PointerHandler = std::function<void(const PointerEvent&)>;
    template <class Object, class Class>
    void AddEventTriggerEvent(PointerTrigger trigger, Object* object, void (Class::*method)(const PointerEvent&));
    template <class Object, class Class>
    void RemoveEventTriggerEvent(PointerTrigger trigger, Object* object, void (Class::*method)(const PointerEvent&));
    void AddEventTriggerEvent(PointerTrigger trigger, PointerHandler handler);
    void RemoveAllEventTriggerEvent() { m_Triggers.clear(); }

    UIEvent<> onShown;  // became visible, whichever parent caused it
    UIEvent<> onHidden;

signals:
    void RectChanged();
    void ActiveChanged();
    void InteractableChanged();
    void InteractableInHierarchyChanged();
    void TakesTouchesChanged();

protected:
    // A finger's press, release and click go to the nearest widget around it that wants them, a drag alike: a button in
    // a list is clicked, and the list is dragged.
    virtual bool WantsPresses() const;
    virtual bool WantsDrags(QPointF movement) const;
    virtual bool IsSelectable() const;        // stays selected until another place is pressed
    virtual bool OnTouch() { return false; }  // a finger came down inside it; true keeps the press from what lies there
    virtual void OnPointerDown(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}
    virtual void OnPointerClick(const PointerEvent&) {}
    virtual void OnBeginDrag(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnEndDrag(const PointerEvent&) {}
    virtual void OnDeselect(const PointerEvent&) {}
    virtual bool OnWheel(QPointF notches);  // false hands it to the widget around this one

    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void componentComplete() override;
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;

private:
    friend class PointerDispatcher;
    struct Trigger {
        PointerTrigger kind;
        PointerHandler handler;
        const void* object = nullptr;  // both tell equal handlers
        std::any method;
    };
    bool HasTrigger(PointerTrigger kind) const;
    void Send(PointerTrigger kind, const PointerEvent& event);

    static void Visit(const QQuickItem& item, const std::function<void(QQuickItem&)>& visit);
    QQuickItem* FindItem(const QString& path, bool (*fits)(QQuickItem*)) const;
    [[noreturn]] void FailToFind(const QString& name, const char* type) const;

    QSizeF AnchorSpan() const;
    QPointF AnchorPoint() const;
    void StartPlacing();
    void FollowParent();
    void Place();
    void VisibleHasChanged(bool isVisible);
    void RefreshInteractable();

    QPointF m_AnchorMin{0.5, 0.5};
    QPointF m_AnchorMax{0.5, 0.5};
    QPointF m_Pivot{0.5, 0.5};
    QPointF m_AnchoredPosition;
    std::optional<QSizeF> m_SizeDelta;
    bool m_IsPlaced = false;      // by its anchors, not by QML
    bool m_InPositioner = false;  // a row, column or grid decides where it lies
    bool m_Active = true;
    bool m_Interactable = true;
    bool m_InteractableInHierarchy = true;
    bool m_TakesTouches = false;
    QMetaObject::Connection m_ParentWidth;
    QMetaObject::Connection m_ParentHeight;
    std::vector<Trigger> m_Triggers;
};

template <class T>
T* Widget::TryFind(const QString& name) const {
    return dynamic_cast<T*>(FindItem(name, [](QQuickItem* item) { return dynamic_cast<T*>(item) != nullptr; }));
}

template <class T>
T* Widget::Find(const QString& name) const {
    if (T* found = TryFind<T>(name)) return found;
    FailToFind(name, T::staticMetaObject.className());
}

template <class T>
std::vector<T*> Widget::FindAll(const QString& name) const {
    std::vector<T*> all;
    while (T* found = TryFind<T>(name + QString::number(all.size()))) all.push_back(found);
    return all;
}

template <class T>
std::vector<T*> Widget::Descendants() const {
    std::vector<T*> all;
    Visit(*this, [&](QQuickItem& item) {
        if (auto* found = dynamic_cast<T*>(&item)) all.push_back(found);
    });
    return all;
}

template <class T>
T* Widget::Around() const {
    QQuickItem* item = parentItem();
    while (item && !qobject_cast<T*>(item)) item = item->parentItem();
    return static_cast<T*>(item);
}

template <class Object, class Class>
void Widget::AddEventTriggerEvent(PointerTrigger trigger, Object* object, void (Class::*method)(const PointerEvent&)) {
    AddEventTriggerEvent(trigger, [object, method](const PointerEvent& event) { (object->*method)(event); });
    m_Triggers.back().object = object;
    m_Triggers.back().method = method;
}

template <class Object, class Class>
void Widget::RemoveEventTriggerEvent(PointerTrigger trigger, Object* object,
                                     void (Class::*method)(const PointerEvent&)) {
    std::erase_if(m_Triggers, [&](const Trigger& entry) {
        const auto* known = std::any_cast<void (Class::*)(const PointerEvent&)>(&entry.method);
        return entry.kind == trigger && entry.object == object && known && *known == method;
    });
}
