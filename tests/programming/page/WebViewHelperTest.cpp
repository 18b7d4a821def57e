#include "engine/data/Log.h"
#include "engine/net/NetworkThread.h"
#include "programming/page/WebViewHelper.h"
#include "WaitFor.h"

#include <gtest/gtest.h>
#include <QSignalSpy>
#include <QTcpServer>
#include <QTest>
#include <QWebSocket>

// The socket between the application and its editor pages, with plain sockets in place of the pages.
class WebViewHelperTest : public testing::Test {
protected:
    struct Page : QWebSocket {
        explicit Page(const QString& address) {
            connect(this, &QWebSocket::textMessageReceived, [this](const QString& text) { heard += text; });
            open(address);
        }
        bool IsIn() {
            return WaitFor([this] { return state() == QAbstractSocket::ConnectedState; });
        }
        QStringList heard;
    };

    EditorChannel::MessageCallback KeepIn(std::shared_ptr<QStringList> messages) {
        return [messages, this](const QString& text) {
            const std::lock_guard lock(m_Mutex);
            *messages += text;
        };
    }
    bool Until(const std::shared_ptr<QStringList>& messages, const QStringList& expected) {
        return WaitFor([&] {
            const std::lock_guard lock(m_Mutex);
            return *messages == expected;
        });
    }

    std::mutex m_Mutex;
    NetworkThread m_Network;
};

TEST_F(WebViewHelperTest, CarriesMessagesBothWays) {
    WebViewHelper bridge(m_Network, 0);
    const auto first = std::make_shared<QStringList>(), second = std::make_shared<QStringList>();
    bridge.SetMessageCallback(KeepIn(first));
    Page page(bridge.Address());
    ASSERT_TRUE(page.IsIn());
    EXPECT_TRUE(WaitFor([&] { return bridge.IsConnected(); }));

    // Who was connected keeps its receiver; a page that comes later gets the new one.
    bridge.SetMessageCallback(KeepIn(second));
    Page laterPage(bridge.Address());
    ASSERT_TRUE(laterPage.IsIn());
    page.sendTextMessage("one");
    laterPage.sendTextMessage("two");
    EXPECT_TRUE(Until(first, {"one"}));
    EXPECT_TRUE(Until(second, {"two"}));

    bridge.WebViewPostMessage("to all");
    for (Page* each : {&page, &laterPage}) {
        EXPECT_TRUE(WaitFor([&] { return each->heard == QStringList("to all"); }));
    }
}

TEST_F(WebViewHelperTest, LetsNobodyInWhoLacksTheKey) {
    WebViewHelper bridge(m_Network, 0);
    const auto messages = std::make_shared<QStringList>();
    bridge.SetMessageCallback(KeepIn(messages));
    const QString address = bridge.Address();
    const QString withoutKey = address.section('?', 0, 0);
    for (const QString& wrong :
         {withoutKey, withoutKey + "?key=", address + "0", QString(address).replace("CallVanta", "")}) {
        Page stranger(wrong);
        QSignalSpy left(&stranger, &QWebSocket::disconnected);
        EXPECT_TRUE(left.wait()) << wrong.toStdString();
    }
    EXPECT_FALSE(bridge.IsConnected());
    EXPECT_TRUE(messages->isEmpty());
}

TEST_F(WebViewHelperTest, TakesAnotherPortWhenItsOwnIsInUse) {
    QTcpServer other;
    ASSERT_TRUE(other.listen(QHostAddress::LocalHost));
    WebViewHelper bridge(m_Network, other.serverPort());
    Page page(bridge.Address());
    EXPECT_TRUE(page.IsIn());
}

TEST_F(WebViewHelperTest, ReportsEmptyMessages) {
    const LogCapture log;
    WebViewHelper bridge(m_Network, 0);
    const auto messages = std::make_shared<QStringList>();
    bridge.SetMessageCallback(KeepIn(messages));
    Page page(bridge.Address());
    ASSERT_TRUE(page.IsIn());
    page.sendTextMessage("");
    page.sendTextMessage("next");
    EXPECT_TRUE(Until(messages, {"next"}));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "Scratch发来的消息为空"));
}
