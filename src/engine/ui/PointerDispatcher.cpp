#include "engine/ui/PointerDispatcher.h"

#include "engine/ui/Button.h"

#include <algorithm>
#include <cmath>
#include <QCoreApplication>
#include <QGuiApplication>
#include <QHash>
#include <QStyleHints>
#include <QTouchEvent>
#include <QWheelEvent>

static constexpr int WidthOfFinger = 32;

static QHash<const QQuickWindow*, PointerDispatcher*> s_Dispatchers;

PointerDispatcher& PointerDispatcher::Of(QQuickWindow& window) {
    PointerDispatcher*& dispatcher = s_Dispatchers[&window];
    if (!dispatcher) dispatcher = new PointerDispatcher(window);
    return *dispatcher;
}

PointerDispatcher::PointerDispatcher(QQuickWindow& window) : QObject(&window), m_Window(window) {
    window.installEventFilter(this);
}

PointerDispatcher::~PointerDispatcher() { s_Dispatchers.remove(&m_Window); }

bool PointerDispatcher::IsTap(QPointF movement) {
    return std::hypot(movement.x(), movement.y()) < QGuiApplication::styleHints()->startDragDistance();
}

std::vector<Widget*> PointerDispatcher::WidgetsAt(QPointF windowPoint) const {
    std::vector<Widget*> widgets;
    Look(*m_Window.contentItem(), windowPoint, nullptr, [&](const Hit& hit) {
        if (!hit.isForQt) widgets.push_back(hit.widget);
        return false;
    });
    return widgets;
}

void PointerDispatcher::Release(Widget& widget) {
    const auto holds = [&widget](Widget* other) { return other && (other == &widget || widget.isAncestorOf(other)); };
    if (holds(m_Selected)) Select(nullptr);
    const auto presses = m_Presses;
    for (const auto& [key, press] : presses) {
        if (holds(press->pressed) || holds(press->dragged)) Lift(*press);
    }
}

bool PointerDispatcher::eventFilter(QObject*, QEvent* event) {
    if (m_IsForwarding) return false;
    if (event->isPointerEvent()) m_EventTime = static_cast<const QPointerEvent*>(event)->timestamp();
    switch (event->type()) {
        case QEvent::MouseButtonPress: {
            const auto& mouse = static_cast<const QMouseEvent&>(*event);
            Cancel({0, mouse.button()});  // a finger may be down, which is pointer 0 as well
            return !Down(0, mouse.button(), mouse.position());
        }
        case QEvent::MouseButtonDblClick:
            return !HitAt(static_cast<const QMouseEvent*>(event)->position()).isForQt;
        case QEvent::MouseMove: {
            const auto& mouse = static_cast<const QMouseEvent&>(*event);
            return !MouseMove(mouse.buttons(), mouse.position());
        }
        case QEvent::MouseButtonRelease: {
            const auto& mouse = static_cast<const QMouseEvent&>(*event);
            return !Up(0, mouse.button(), mouse.position());
        }
        case QEvent::Wheel:
            return Wheel(static_cast<const QWheelEvent&>(*event));
        case QEvent::TouchBegin:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
            Touch(static_cast<const QTouchEvent&>(*event));
            event->accept();
            return true;
        case QEvent::TouchCancel:
        case QEvent::FocusOut:
            CancelAll();
            return false;  // nobody will tell of their release
        default:
            return false;
    }
}

// Front-most first: children from the last to the first, then the item, then children that a negative z puts behind it.
bool PointerDispatcher::Look(QQuickItem& item, QPointF point, Widget* around, const Found& found) {
    if (!item.isVisible() || !item.isEnabled()) return false;
    const bool contains = item.contains(point);
    if (item.clip() && !contains) return false;
    auto* widget = qobject_cast<Widget*>(&item);
    if (widget) around = widget;

    const auto byHeight = [](const QQuickItem* a, const QQuickItem* b) { return a->z() < b->z(); };
    QList<QQuickItem*> children = item.childItems();
    if (!std::is_sorted(children.cbegin(), children.cend(), byHeight)) std::ranges::stable_sort(children, byHeight);
    const auto lookInto = [&](QQuickItem& child) {
        const bool isMovedOnly = child.scale() == 1 && child.rotation() == 0;
        return Look(child, isMovedOnly ? point - child.position() : child.mapFromItem(&item, point), around, found);
    };
    auto child = children.crbegin();
    for (; child != children.crend() && (*child)->z() >= 0; ++child) {
        if (lookInto(**child)) return true;
    }
    const bool isHit = contains && (widget ? widget->TakesTouches() : item.acceptedMouseButtons() != Qt::NoButton);
    if (isHit && found({around, !widget})) return true;
    return std::any_of(child, children.crend(), [&](QQuickItem* behind) { return lookInto(*behind); });
}

PointerDispatcher::Hit PointerDispatcher::HitAt(QPointF windowPoint) const {
    Hit front{nullptr, true};
    Look(*m_Window.contentItem(), windowPoint, nullptr, [&](const Hit& hit) {
        front = hit;
        return true;
    });
    return front;
}

Widget* PointerDispatcher::Around(Widget* widget, const std::function<bool(Widget&)>& wants) {
    for (QQuickItem* item = widget; item; item = item->parentItem()) {
        auto* candidate = qobject_cast<Widget*>(item);
        if (candidate && wants(*candidate)) return candidate;
    }
    return nullptr;
}

Widget* PointerDispatcher::PressedBy(const Hit& hit) {
    return Around(hit.widget, [](Widget& widget) { return widget.WantsPresses(); });
}

bool PointerDispatcher::Down(int id, Qt::MouseButton button, QPointF windowPoint) {
    const Hit hit = HitAt(windowPoint);
    const QPointF position = ToScreen(windowPoint);
    const auto press = std::make_shared<Press>();
    press->event = {id, button, position, position, {}};
    press->hit = hit.widget;
    press->time = m_EventTime;
    press->isForQt = hit.isForQt && TakeMouse(id);
    const bool isTaken = Around(hit.widget, [](Widget& widget) { return widget.OnTouch(); });  // by a list that glides
    Widget* pressed = PressedBy(hit);
    const bool isFree = pressed && pressed->InteractableInHierarchy() && !isTaken;
    if (isFree && !IsMeantForAnother(*pressed, windowPoint)) press->pressed = pressed;
    m_Presses[{id, button}] = press;

    Select(Around(hit.widget, [](Widget& widget) { return widget.IsSelectable(); }), press->event);
    if (press->pressed) press->pressed->Send(PointerTrigger::Down, press->event);
    onPointer.Invoke({id, button, Phase::Down, position});
    return press->isForQt;
}

// Qt takes fingers for a mouse, of which there is one: the first that comes down. One that only rests there, as the
// thumb that holds a tablet and rolls a little, counts as lifted when the next one comes.
bool PointerDispatcher::TakeMouse(int id) {
    const auto holder = std::ranges::find_if(
        m_Presses, [id](const auto& other) { return other.first.first != id && other.second->isForQt; });
    if (holder == m_Presses.end()) return true;
    Press& other = *holder->second;
    const quint64 interval = QGuiApplication::styleHints()->mousePressAndHoldInterval();
    const QPointF movement = other.event.position - other.event.pressPosition;
    const bool isAtRest = m_EventTime - other.time >= interval && movement.manhattanLength() < WidthOfFinger;
    if (!isAtRest) return false;
    other.isForQt = false;
    SendToQt(QEvent::MouseButtonRelease, ToScreen(other.event.position));
    return true;
}

static bool LeadsBack(const Widget* widget) {
    const auto* button = qobject_cast<const Button*>(widget);
    return button && button->leadsBack;
}

// Who taps twice in one place means what the first tap has hit, not what has taken its place since. But "back" means
// the same on every screen.
bool PointerDispatcher::IsMeantForAnother(const Widget& pressed, QPointF windowPoint) const {
    if (LeadsBack(m_LatestTap.widget) && LeadsBack(&pressed)) return false;
    const quint64 interval = QGuiApplication::styleHints()->mouseDoubleClickInterval();
    const QPointF distance = windowPoint - m_LatestTap.windowPoint;
    return m_EventTime - m_LatestTap.time < interval && distance.manhattanLength() < WidthOfFinger &&
           &pressed != m_LatestTap.widget && PressedBy(HitAt(m_LatestTap.windowPoint)) != m_LatestTap.widget;
}

bool PointerDispatcher::Move(int id, Qt::MouseButton button, QPointF windowPoint) {
    const auto known = m_Presses.find({id, button});
    if (known == m_Presses.end()) return true;
    const std::shared_ptr<Press> press = known->second;
    const QPointF position = ToScreen(windowPoint);
    press->event.delta = position - press->event.position;
    press->event.position = position;
    if (press->dragged || StartDrag(*press)) press->dragged->Send(PointerTrigger::Drag, press->event);
    onPointer.Invoke({id, button, Phase::Move, position});
    return press->isForQt;
}

// A widget that takes both presses and drags, such as a slider, is dragged at once. Otherwise a finger that leaves its
// place takes the press back from the button and drags what lies around it.
bool PointerDispatcher::StartDrag(Press& press) {
    const QPointF movement = press.event.position - press.event.pressPosition;
    if (press.pressed && press.pressed->WantsDrags(movement)) {
        press.dragged = press.pressed;
    } else if (!IsTap(movement)) {
        press.dragged = Around(
            press.hit, [&](Widget& widget) { return widget.InteractableInHierarchy() && widget.WantsDrags(movement); });
        if (!press.dragged) return false;
        if (press.isForQt && m_Window.mouseGrabberItem()) m_Window.mouseGrabberItem()->ungrabMouse();
        if (Widget* pressed = std::exchange(press.pressed, nullptr)) pressed->Send(PointerTrigger::Up, press.event);
    }
    if (press.dragged) press.dragged->Send(PointerTrigger::BeginDrag, press.event);
    return press.dragged;
}

bool PointerDispatcher::Up(int id, Qt::MouseButton button, QPointF windowPoint) {
    const auto known = m_Presses.find({id, button});
    if (known == m_Presses.end()) return true;
    const std::shared_ptr<Press> press = known->second;
    m_Presses.erase(known);
    press->event.position = ToScreen(windowPoint);
    press->event.delta = {};

    const QPointer<Widget> clicked = PressedBy(HitAt(windowPoint)) == press->pressed ? press->pressed : nullptr;
    const QPointer<Widget> dragged = press->dragged;
    if (clicked) m_LatestTap = {clicked, windowPoint, m_EventTime};
    if (press->pressed) press->pressed->Send(PointerTrigger::Up, press->event);
    if (clicked && clicked->isVisible() && clicked->isEnabled() && clicked->InteractableInHierarchy()) {
        clicked->Send(PointerTrigger::Click, press->event);
    }
    if (dragged) dragged->Send(PointerTrigger::EndDrag, press->event);
    onPointer.Invoke({id, button, Phase::Up, press->event.position});
    return press->isForQt;
}

// The widgets let go of a finger that may still be there.
void PointerDispatcher::Lift(Press& press) {
    const QPointer<Widget> dragged = std::exchange(press.dragged, nullptr);
    if (Widget* pressed = std::exchange(press.pressed, nullptr)) pressed->Send(PointerTrigger::Up, press.event);
    if (dragged) dragged->Send(PointerTrigger::EndDrag, press.event);
    press.hit = nullptr;
}

bool PointerDispatcher::MouseMove(Qt::MouseButtons buttons, QPointF windowPoint) {
    bool isForQt = true;
    for (const Qt::MouseButton button : {Qt::LeftButton, Qt::RightButton, Qt::MiddleButton}) {
        if (buttons & button) isForQt = Move(0, button, windowPoint) && isForQt;
    }
    const QPointF position = ToScreen(windowPoint);
    onPointer.Invoke({0, Qt::NoButton, Phase::Move, position});
    return isForQt;
}

bool PointerDispatcher::Wheel(const QWheelEvent& event) {
    const QPointF notches = QPointF(event.angleDelta()) / QWheelEvent::DefaultDeltasPerStep;
    const bool isTaken =
        Around(HitAt(event.position()).widget, [notches](Widget& widget) { return widget.OnWheel(notches); });
    onWheel.Invoke(notches);
    return isTaken;
}

void PointerDispatcher::Touch(const QTouchEvent& event) {
    for (const QEventPoint& point : event.points()) {
        const QPointF position = point.position();
        switch (point.state()) {
            case QEventPoint::Pressed:
                if (Down(AddFinger(point.id()), Qt::LeftButton, position)) {
                    SendToQt(QEvent::MouseButtonPress, position);
                }
                break;
            case QEventPoint::Updated:
                if (!m_Fingers.contains(point.id())) break;  // its press was cancelled
                if (Move(m_Fingers[point.id()], Qt::LeftButton, position)) SendToQt(QEvent::MouseMove, position);
                break;
            case QEventPoint::Released: {
                const auto finger = m_Fingers.find(point.id());
                if (finger == m_Fingers.end()) break;
                const int id = finger->second;
                m_Fingers.erase(finger);
                if (Up(id, Qt::LeftButton, position)) SendToQt(QEvent::MouseButtonRelease, position);
                break;
            }
            default:
                break;
        }
    }
}

int PointerDispatcher::AddFinger(int systemId) {
    int id = 0;
    while (m_Presses.contains({id, Qt::LeftButton})) ++id;
    m_Fingers[systemId] = id;
    return id;
}

// What a finger still does after that means nothing.
void PointerDispatcher::Cancel(PressKey key) {
    const auto press = m_Presses.extract(key);
    if (!press) return;
    if (key.second == Qt::LeftButton) {
        std::erase_if(m_Fingers, [&key](const auto& finger) { return finger.second == key.first; });
    }
    Lift(*press.mapped());
    onPointer.Invoke({key.first, key.second, Phase::Cancel, press.mapped()->event.position});
}

void PointerDispatcher::CancelAll() {
    while (!m_Presses.empty()) Cancel(m_Presses.begin()->first);
}

void PointerDispatcher::Select(Widget* widget, const PointerEvent& event) {
    if (m_Selected == widget || (m_Selected && widget && m_Selected->isAncestorOf(widget))) return;
    const QPointer<Widget> deselected = std::exchange(m_Selected, widget);
    if (deselected) deselected->Send(PointerTrigger::Deselect, event);
}

void PointerDispatcher::SendToQt(QEvent::Type type, QPointF windowPoint) {
    const bool isMove = type == QEvent::MouseMove, isRelease = type == QEvent::MouseButtonRelease;
    if (type == QEvent::MouseButtonPress) m_TapForQt = windowPoint;
    if (isMove && m_TapForQt && IsTap(windowPoint - *m_TapForQt)) return;  // a mouse that does so selects letters
    if (isMove) m_TapForQt.reset();
    QMouseEvent event(type, windowPoint, m_Window.mapToGlobal(windowPoint), isMove ? Qt::NoButton : Qt::LeftButton,
                      isRelease ? Qt::NoButton : Qt::LeftButton, Qt::NoModifier);
    event.setTimestamp(m_EventTime);  // without one, Qt doesn't know where the press was: a tap that trembles is a drag
    m_IsForwarding = true;
    QCoreApplication::sendEvent(&m_Window, &event);
    m_IsForwarding = false;
    if (isRelease) {
        // Otherwise a field keeps the finger, and knows no second tap: Qt 6.4 doesn't let go by itself any more once a
        // 3D world has had labels.
        event.setExclusiveGrabber(event.point(0), nullptr);
        event.clearPassiveGrabbers(event.point(0));
    }
}
