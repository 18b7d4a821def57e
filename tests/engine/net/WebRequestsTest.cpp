#include "engine/net/TestWeb.h"

#include <QEventLoop>
#include <QTcpServer>
#include <QTcpSocket>

class WebRequestsTest : public TestWeb {
protected:
    // All at the same time. Returns how many were successful.
    int Ask(int requests, double wait = 0) {
        int answers = 0, successes = 0;
        for (int request = 0; request < requests; ++request) {
            m_Web.Send({.url = Address("/")}, [&](const HttpReply& reply) {
                ++answers;
                successes += reply.IsSuccess();
            });
        }
        Pass(wait);
        EXPECT_TRUE(Until([&] { return answers == requests; }));
        return successes;
    }
};

TEST_F(WebRequestsTest, NeverOpenFilesOfThisDevice) {
    std::optional<HttpReply> reply;
    m_Web.Send({.url = QUrl::fromLocalFile(SOURCE_DIR "/README.md")}, [&](const HttpReply& answer) { reply = answer; });
    ASSERT_TRUE(Until([&] { return reply.has_value(); }));
    EXPECT_FALSE(reply->IsSuccess());
    EXPECT_TRUE(reply->body.isEmpty());
}

TEST_F(WebRequestsTest, TakeTheirSecretsToNoOtherServer) {
    const QByteArray elsewhere = Address("/end").toString().replace("127.0.0.1", "localhost").toUtf8();
    m_Answer = [&](const SimulatedCloudServer::Request& request) -> SimulatedCloudServer::Answer {
        if (request.path == "/end") return {.body = "here"};
        return {.status = 302, .headers = {{"location", elsewhere}}};
    };
    for (const bool follows : {false, true}) {
        std::optional<HttpReply> reply;
        m_Web.Send({.url = Address("/start"), .followsElsewhere = follows},
                   [&](const HttpReply& answer) { reply = answer; });
        ASSERT_TRUE(Until([&] { return reply.has_value(); }));
        EXPECT_EQ(reply->IsSuccess(), follows);
        EXPECT_EQ(reply->body, follows ? "here" : "");
    }
}

// Qt often takes it for the end of the answer: of a part of a file more often than of a whole one, but never always.
TEST_F(WebRequestsTest, AnAnswerThatBreaksOffIsNone) {
    m_Answer = [](const auto&) {
        return SimulatedCloudServer::Answer{.status = 206, .body = QByteArray(100'000, 'x'), .cutAfter = 700};
    };
    for (int times = 0; times < 30; ++times) {
        QEventLoop loop;
        m_Web.Send({.url = Address("/file")}, [&](const HttpReply& reply) {
            EXPECT_FALSE(reply.IsSuccess());
            EXPECT_TRUE(reply.isConnectionLost);
            loop.quit();
        });
        loop.exec();
    }
}

TEST_F(WebRequestsTest, OneThatIsAbortedEndsInSilence) {
    m_Answer = [](const auto&) { return SimulatedCloudServer::Answer(); };
    QStringList answered;
    WebRequestHandle request = m_Web.Send({.url = Address("/first")}, [&](const HttpReply&) { answered += "first"; });
    request.Abort();
    m_Web.Send({.url = Address("/second")}, [&](const HttpReply&) { answered += "second"; });
    ASSERT_TRUE(Until([&] { return !answered.empty(); }));
    EXPECT_EQ(answered, QStringList("second"));
    request.Abort();
}

TEST_F(WebRequestsTest, GoOnInAnotherNetwork) {
    m_Answer = [](const auto&) { return SimulatedCloudServer::Answer(); };
    EXPECT_EQ(Ask(3), 3);
    m_Server.LoseConnections();
    EXPECT_EQ(Ask(1, 2 * WebRequests::Patience + 1), 0);
    EXPECT_EQ(Ask(1), 1) << "the other connections are dead, too";
}

// As the pictures of a long list on a slow line.
TEST_F(WebRequestsTest, HavePatienceUntilItIsTheirTurn) {
    m_Answer = [](const auto& request) -> SimulatedCloudServer::Answer {
        if (request.path == "/") return {.status = 302, .headers = {{"location", "/elsewhere"}}};
        return {};
    };
    m_Server.delay = 400;  // which is 8 seconds for those who ask
    EXPECT_EQ(Ask(12, 35), 12);
}

// As the next page of an album and its pictures, while long films are on their way.
TEST_F(WebRequestsTest, WaitOnlyForThoseOfTheirKind) {
    m_Answer = [](const auto&) { return SimulatedCloudServer::Answer(); };
    m_Server.delay = 1'000'000;
    size_t expected = 0;
    for (const auto kind : {HttpRequest::Kind::File, HttpRequest::Kind::Picture, HttpRequest::Kind::Answer}) {
        for (int request = 0; request < 7; ++request)
            m_Web.Send({.url = Address("/"), .kind = kind}, [](const auto&) {});
        expected += 6;
        EXPECT_TRUE(Until([&] { return m_Server.requests.size() == expected; })) << int(kind);
    }
}

// As the pictures of a library that a whole class opens on one thin line.
TEST_F(WebRequestsTest, HavePatienceOnceTheServerIsReached) {
    QTcpServer server;
    server.setListenBacklogSize(0);  // only one waits there: who comes next is heard a second later
    ASSERT_TRUE(server.listen(QHostAddress::LocalHost));
    server.pauseAccepting();
    QTcpSocket first;
    first.connectToHost(server.serverAddress(), server.serverPort());
    ASSERT_TRUE(first.waitForConnected());

    std::optional<HttpReply> reply;
    const QUrl address(QString("http://127.0.0.1:%1").arg(server.serverPort()));
    m_Web.Send({.url = address}, [&](const HttpReply& answer) { reply = answer; });
    Pass(WebRequests::Patience * 0.6);
    server.resumeAccepting();
    QTcpSocket* connection = nullptr;
    ASSERT_TRUE(Until([&] {
        if (QTcpSocket* next = server.nextPendingConnection()) connection = next;
        return connection && connection->bytesAvailable() > 0;
    }));
    Pass(WebRequests::Patience * 0.6);
    connection->write("HTTP/1.1 200 OK\r\ncontent-length: 0\r\n\r\n");
    ASSERT_TRUE(Until([&] { return reply.has_value(); }));
    EXPECT_TRUE(reply->IsSuccess());
}
