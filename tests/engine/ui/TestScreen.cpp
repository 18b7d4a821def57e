#include "engine/ui/TestScreen.h"

#include <gtest/gtest.h>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlExtensionPlugin>

Q_IMPORT_QML_PLUGIN(UiPlugin)

static QtMessageHandler s_PassOn;

static void FailOnWarning(QtMsgType type, const QMessageLogContext& context, const QString& text) {
    if (type == QtWarningMsg || type == QtCriticalMsg) ADD_FAILURE() << text.toStdString();
    s_PassOn(type, context, text);
}

TestScreen::TestScreen(QSize size) : m_TouchScreen(QTest::createTouchDevice()) {
    s_PassOn = qInstallMessageHandler(FailOnWarning);
    engine.addImportPath("qrc:/");
    m_InputFrames = frames.Add(FrameStage::Input, [this](const FrameTime&) { input.Update(); });
    window.resize(size);
    window.show();
    window.requestActivate();
    EXPECT_TRUE(QTest::qWaitForWindowActive(&window));
}

TestScreen::~TestScreen() {
    m_Shown.clear();
    qInstallMessageHandler(s_PassOn);
}

Widget* TestScreen::Show(const QString& qml) {
    QQmlComponent component(&engine);
    if (qml.endsWith(".qml")) {
        component.loadUrl(QUrl::fromLocalFile(SOURCE_DIR "/tests/engine/ui/" + qml));
    } else {
        component.setData("import QtQuick\nimport Ui\n" + qml.toUtf8(), QUrl());
    }
    auto* widget = qobject_cast<Widget*>(component.create());
    if (!widget) throw std::runtime_error(component.errorString().toStdString());
    widget->setParentItem(window.contentItem());
    m_Shown.emplace_back(widget);
    window.grabWindow();  // rows and columns take their places when they are drawn
    return widget;
}

QPoint TestScreen::Centre(const QQuickItem& item) {
    return item.mapToScene({item.width() / 2, item.height() / 2}).toPoint();
}

void TestScreen::Click(QPoint point) {
    Press(point);
    Release(point);
}

void TestScreen::Press(QPoint point) { QTest::mousePress(&window, Qt::LeftButton, {}, point); }

void TestScreen::MoveTo(QPoint point) { QTest::mouseMove(&window, point); }

void TestScreen::Release(QPoint point) { QTest::mouseRelease(&window, Qt::LeftButton, {}, point); }

void TestScreen::Drag(QPoint from, QPoint to, int steps) {
    Press(from);
    for (int step = 1; step <= steps; ++step) {
        MoveTo(from + (to - from) * step / steps);
        Frame();
    }
}

void TestScreen::Wheel(QPointF notches) {
    const QPointF middle(window.width() / 2, window.height() / 2);
    QWheelEvent event(middle, middle, {}, (notches * QWheelEvent::DefaultDeltasPerStep).toPoint(), {}, {},
                      Qt::NoScrollPhase, false);
    QCoreApplication::sendEvent(&window, &event);
}

void TestScreen::Type(const QString& text) {
    for (const QChar character : text) QTest::keyClick(&window, character.toLatin1());
}

void TestScreen::Frame(double seconds) {
    clock.Advance(seconds);
    frames.Step();
}

void TestScreen::Frames(double seconds) {
    for (double passed = 0; passed < seconds; passed += 1 / 60.0) Frame();
}

QImage TestScreen::Picture(const QString& name) {
    const QImage picture = window.grabWindow();
    if (!name.isEmpty()) picture.save(name + ".png");
    return picture;
}
