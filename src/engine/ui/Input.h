#pragma once
#include "engine/ui/PointerDispatcher.h"
#include "engine/ui/Widget.h"

#include <deque>
#include <map>
#include <QQuickWindow>
#include <vector>

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct Touch {
    int fingerId = 0;  // small and reused; the left mouse button is touch 0
    QPointF position;  // screen pixels, origin lower left
    QPointF deltaPosition;
    TouchPhase phase = TouchPhase::Began;
    QPointF startPosition;  // where it came down
};

// What fingers, mouse and keys do, as seen from one frame: "began" and "down" last exactly one frame, and a tap between
// two frames still shows both ends, in two frames.
class Input : public QObject {
public:
    explicit Input(QQuickWindow& window);
    ~Input() override;
    static Input& Current();
    void Update();  // at the start of a frame

    QSizeF ScreenSize() const { return m_Window.size(); }  // in the pixels of all positions here

    const std::vector<Touch>& Touches() const { return m_Touches; }
    QPointF MousePosition() const { return m_MousePosition; }  // or of the first finger
    QPointF MouseDelta() const { return m_MouseDelta; }
    bool GetMouseButton(Qt::MouseButton button) const;  // the left one is the first finger, too
    bool GetMouseButtonDown(Qt::MouseButton button) const;
    bool GetMouseButtonUp(Qt::MouseButton button) const;
    float ScrollDelta() const { return m_ScrollDelta; }  // notches of the wheel, away from the user is positive
    bool GetKey(Qt::Key key) const;
    bool GetKeyDown(Qt::Key key) const;

    // Widgets that take touches under a screen point, front-most first.
    std::vector<Widget*> WidgetsAt(QPointF screenPoint) const;
    bool IsPointerOverWidget() const;  // at the mouse position

    // Screen point to the widget's own units (origin at its pivot, y up) and back.
    static QPointF ScreenPointToLocal(const Widget& widget, QPointF screenPoint);
    static QPointF LocalPointToScreen(const Widget& widget, QPointF localPoint);

protected:
    bool eventFilter(QObject* window, QEvent* event) override;

private:
    // A key or a button as the frames see it: each change shows for one frame, those that come faster wait their turn.
    class Switch {
    public:
        // X11 may repeat a held key as a release and a press of one moment. So a release that has a moment waits for a
        // frame, and a press of the same moment takes it back.
        void Add(bool isDown, quint64 moment = 0);
        void Update();
        bool IsDown() const { return m_IsDown; }
        bool HasChanged() const { return m_HasChanged; }

    private:
        struct Change {
            bool isDown;
            quint64 moment;
            bool isNew = true;  // since the last frame
        };
        std::deque<Change> m_Changes;
        bool m_IsDown = false;
        bool m_HasChanged = false;
    };
    struct Finger {
        void Update(int id);
        std::deque<PointerDispatcher::Change> changes;
        std::optional<Touch> touch;
    };

    static const Switch& Find(const std::map<int, Switch>& switches, int id);
    void Note(const PointerDispatcher::Change& change);

    QQuickWindow& m_Window;
    PointerDispatcher& m_Dispatcher;
    std::map<int, Finger> m_Fingers;
    std::map<int, Switch> m_Buttons;
    std::map<int, Switch> m_Keys;
    std::vector<Touch> m_Touches;
    QPointF m_MousePosition;
    QPointF m_MouseDelta;
    QPointF m_NextMousePosition;
    float m_ScrollDelta = 0;
    float m_NextScrollDelta = 0;
};
