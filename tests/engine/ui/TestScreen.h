#pragma once
#include "engine/frame/FrameLoop.h"
#include "engine/ui/Input.h"
#include "engine/ui/Widget.h"

#include <memory>
#include <QPointingDevice>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QTest>

// A window that no display shows, with real widgets, fingers, mouse and keys, and frames that the test counts. Any
// warning while it lives, of a template above all, fails the test.
class TestScreen {
public:
    explicit TestScreen(QSize size = {1920, 1080});
    ~TestScreen();

    // Shows a template, given as QML text ("Widget { … }") or as the name of a file beside the tests.
    Widget* Show(const QString& qml);
    template <class T>
    T* Show(const QString& qml) {
        return qobject_cast<T*>(Show(qml));
    }

    static QPoint Centre(const QQuickItem& item);
    void Click(const QQuickItem& item) { Click(Centre(item)); }
    void Click(QPoint point);
    void Press(QPoint point);
    void MoveTo(QPoint point);
    void Release(QPoint point);
    void Drag(QPoint from, QPoint to, int steps = 10);  // a frame a step; leaves the button down

    void Wheel(QPointF notches);  // over the middle of the window

    QTest::QTouchEventSequence Touch() { return QTest::touchEvent(&window, m_TouchScreen.get()); }

    void Type(const QString& text);
    void Frame(double seconds = 1 / 60.0);
    void Frames(double seconds);
    QImage Picture(const QString& name = {});  // also saved as name.png in the build folder

    QQuickWindow window;
    QQmlEngine engine;
    ManualClock clock;
    FrameLoop frames{clock};
    Input input{window};

private:
    FrameLoop::Connection m_InputFrames;
    std::unique_ptr<QPointingDevice> m_TouchScreen;
    std::vector<std::unique_ptr<Widget>> m_Shown;
};
