#pragma once
#include "engine/ui/Widget.h"

#include <map>
#include <memory>
#include <QPointer>
#include <QQuickWindow>

class QTouchEvent;
class QWheelEvent;

// Takes what fingers and mouse do in a window to its widgets, the same way for both and for several at once. What lies
// under a point that no widget takes, such as a web page or a text being edited, gets its events from Qt as usual.
class PointerDispatcher : public QObject {
public:
    static PointerDispatcher& Of(QQuickWindow& window);
    ~PointerDispatcher() override;

    static bool IsTap(QPointF movement);  // no finger rests while it taps

    // Widgets that take touches under a point of the window, front-most first.
    std::vector<Widget*> WidgetsAt(QPointF windowPoint) const;

    // What was pressed last, or takes the keys, stays selected until another one is.
    void Select(Widget* widget, const PointerEvent& event = {});

    // A widget that is hidden, with all inside it, feels its fingers lift, without a click; what was typed there
    // counts.
    void Release(Widget& widget);

    enum class Phase { Down, Move, Up, Cancel };
    struct Change {
        int pointerId;
        Qt::MouseButton button;  // none: the mouse moved
        Phase phase;
        QPointF position;  // screen pixels, origin lower left
    };
    UIEvent<const Change&> onPointer;  // after the widgets
    UIEvent<QPointF> onWheel;          // notches

protected:
    bool eventFilter(QObject* window, QEvent* event) override;

private:
    explicit PointerDispatcher(QQuickWindow& window);

    // What lies in front at a point: a widget, or inside it an item that gets its events from Qt.
    struct Hit {
        Widget* widget = nullptr;
        bool isForQt = false;
    };
    struct Press {
        QPointer<Widget> hit;
        QPointer<Widget> pressed;
        QPointer<Widget> dragged;
        PointerEvent event;
        quint64 time = 0;  // as m_EventTime
        bool isForQt = false;
    };

    using PressKey = std::pair<int, Qt::MouseButton>;  // pointer and button

    using Found = std::function<bool(const Hit&)>;  // true: look no further
    static bool Look(QQuickItem& item, QPointF point, Widget* around, const Found& found);
    Hit HitAt(QPointF windowPoint) const;
    static Widget* Around(Widget* widget, const std::function<bool(Widget&)>& wants);  // it or the nearest above
    static Widget* PressedBy(const Hit& hit);

    // These answer whether Qt shall see the event, too.
    bool Down(int id, Qt::MouseButton button, QPointF windowPoint);
    bool Move(int id, Qt::MouseButton button, QPointF windowPoint);
    bool MouseMove(Qt::MouseButtons buttons, QPointF windowPoint);
    bool Up(int id, Qt::MouseButton button, QPointF windowPoint);

    void Touch(const QTouchEvent& event);
    int AddFinger(int systemId);
    bool Wheel(const QWheelEvent& event);
    bool TakeMouse(int id);
    bool IsMeantForAnother(const Widget& pressed, QPointF windowPoint) const;
    bool StartDrag(Press& press);
    static void Lift(Press& press);
    void Cancel(PressKey key);
    void CancelAll();
    void SendToQt(QEvent::Type type, QPointF windowPoint);  // a finger as the mouse
    // Also turns a point of the screen into one of the window.
    QPointF ToScreen(QPointF windowPoint) const { return {windowPoint.x(), m_Window.height() - windowPoint.y()}; }

    QQuickWindow& m_Window;
    std::map<int, int> m_Fingers;  // small ids by the system's
    std::map<PressKey, std::shared_ptr<Press>> m_Presses;
    std::optional<QPointF> m_TapForQt;  // where the finger that Qt takes for the mouse came down, until it drags
    QPointer<Widget> m_Selected;
    struct {
        QPointer<Widget> widget;
        QPointF windowPoint;
        quint64 time = 0;
    } m_LatestTap;
    quint64 m_EventTime = 0;  // in milliseconds: when the user did it, not when a slow device hears of it
    bool m_IsForwarding = false;
};
