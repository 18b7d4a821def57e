#include "engine/net/TestWeb.h"

#include <QEventLoop>

using WebRequestsTest = TestWeb;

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
    const auto ask = [this](int requests, double wait) {
        int answers = 0, successes = 0;
        for (int request = 0; request < requests; ++request) {
            m_Web.Send({.url = Address("/")}, [&](const HttpReply& reply) {
                ++answers;
                successes += reply.IsSuccess();
            });
        }
        m_Clock.Advance(wait);
        EXPECT_TRUE(Until([&] { return answers == requests; }));
        return successes;
    };
    EXPECT_EQ(ask(3, 0), 3);
    m_Server.LoseConnections();
    EXPECT_EQ(ask(1, WebRequests::Patience + 1), 0);
    EXPECT_EQ(ask(1, 0), 1) << "the other connections are dead, too";
}
