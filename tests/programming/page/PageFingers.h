#pragma once
#include "engine/data/JsonRecord.h"
#include "WaitFor.h"

#include <gtest/gtest.h>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QWebSocket>

// A finger on the open page, as a phone's web view gives it to it. Of one on the window Qt makes a mouse, so this one
// comes through the browser's port for developers.
class PageFingers {
public:
    static constexpr const char* Port = "QTWEBENGINE_REMOTE_DEBUGGING";  // the variable by which the browser gets it

    explicit PageFingers(QPoint page) : m_Page(page) {  // where its upper left corner is in the window
        QNetworkAccessManager network;
        const QString pages = "http://127.0.0.1:" + qEnvironmentVariable(Port) + "/json";
        QNetworkReply* reply = network.get(QNetworkRequest(QUrl(pages)));
        EXPECT_TRUE(WaitFor([&] { return reply->isFinished(); }));
        const OrderedJson target = ParseJson(reply->readAll()).value().at(0);
        m_Browser.open(QUrl(QString::fromStdString(target.at("webSocketDebuggerUrl"))));
        QObject::connect(&m_Browser, &QWebSocket::textMessageReceived, [this] { --m_Unanswered; });
        EXPECT_TRUE(WaitFor([this] { return m_Browser.isValid(); }));
    }

    void RestHeelAt(QPoint point) { m_Heel = {point}; }  // of the same hand, with every touch from now on
    void RestThumbAt(QPoint point) {                     // of the other hand, from now on
        Press(point);
        m_Thumb = {point};
    }
    void Press(QPoint point) { Send("touchStart", {point}); }
    void MoveTo(QPoint point) { Send("touchMove", {point}); }
    void Cancel() { Send("touchCancel", {}); }  // the system takes it, as for a call
    // Waits for the page, as nothing before it does: a finger that rests on a block opens its menu.
    void Release() {
        Send("touchEnd", {});
        EXPECT_TRUE(WaitFor([this] { return m_Unanswered == 0; }));
    }
    void Tap(QPoint point) {
        Press(point);
        Release();
    }

private:
    void Send(const char* type, std::vector<QPoint> points) {
        if (!points.empty()) {
            points.insert(points.begin(), m_Thumb.begin(), m_Thumb.end());
            points.insert(points.end(), m_Heel.begin(), m_Heel.end());
        }
        OrderedJson touches = OrderedJson::array();
        for (const QPoint point : points)
            touches.push_back({{"x", point.x() - m_Page.x()}, {"y", point.y() - m_Page.y()}});
        const OrderedJson command = {
            {"id", 1}, {"method", "Input.dispatchTouchEvent"}, {"params", {{"type", type}, {"touchPoints", touches}}}};
        m_Browser.sendTextMessage(QString::fromStdString(command.dump()));
        ++m_Unanswered;
    }

    const QPoint m_Page;
    std::vector<QPoint> m_Thumb, m_Heel;
    QWebSocket m_Browser;
    int m_Unanswered = 0;
};
