#include "engine/net/Lifeline.h"
#include "engine/net/NetworkThread.h"
#include "engine/net/TcpClient.h"
#include "WaitFor.h"

#include <gtest/gtest.h>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTest>
#include <thread>

namespace {

using namespace std::chrono_literals;

// The other end of a client, on the test's own thread.
class TcpClientTest : public testing::Test {
protected:
    TcpClientTest() { EXPECT_TRUE(m_Server.listen(QHostAddress::LocalHost)); }
    ~TcpClientTest() override { m_Server.close(); }

    EndPoint Address() const { return {m_Server.serverAddress(), m_Server.serverPort()}; }

    QTcpSocket& Peer() {
        if (!m_Peer && m_Server.waitForNewConnection(5000)) m_Peer = m_Server.nextPendingConnection();
        return *m_Peer;
    }

    // All that the client sends until it closes.
    QByteArray ReadToEnd() {
        QByteArray bytes;
        while (Peer().waitForReadyRead(5000)) bytes += Peer().readAll();
        EXPECT_EQ(Peer().error(), QAbstractSocket::RemoteHostClosedError);
        return bytes;
    }

    TcpClient::Events CountClosed() {
        return {.OnClosed = [this](const QString& reason) {
            m_Reason = reason;
            ++m_TimesClosed;
        }};
    }
    bool WaitUntilClosed() {
        return WaitFor([this] { return m_TimesClosed > 0; });
    }

    QTcpServer m_Server;
    QTcpSocket* m_Peer = nullptr;
    QString m_Reason;
    std::atomic<int> m_TimesClosed = 0;
    std::optional<NetworkThread> m_Network{std::in_place};
};

TEST_F(TcpClientTest, SendsWholeFramesInOrderFromEveryThread) {
    const TcpClient client(*m_Network, Address());
    client.Open({});
    std::vector<std::thread> senders;
    for (char name = 'a'; name < 'e'; ++name)
        senders.emplace_back([&client, name] {
            for (int i = 0; i < 500; ++i) client.Send(QByteArray(1, name) + QByteArray::number(i) + ';');
        });
    for (std::thread& sender : senders) sender.join();
    client.Close();

    std::map<char, int> next;
    for (const QByteArray& frame : ReadToEnd().chopped(1).split(';')) ASSERT_EQ(frame.mid(1).toInt(), next[frame[0]]++);
    EXPECT_EQ(next, (std::map<char, int>{{'a', 500}, {'b', 500}, {'c', 500}, {'d', 500}}));
}

TEST_F(TcpClientTest, DeliversAllBeforeItCloses) {
    const QByteArray bytes(1'000'000, 'x');
    {
        const TcpClient client(*m_Network, Address());
        client.Open({});
        client.Send(bytes);
    }  // the last handle closes it, connected or not
    Peer().write("unread bytes would make a plain close drop what is on its way");
    EXPECT_EQ(ReadToEnd(), bytes);
}

TEST_F(TcpClientTest, DeliversAllBeforeTheThreadEnds) {
    const TcpClient client(*m_Network, Address());
    client.Open({});
    client.Send("land");
    Peer();
    std::thread ending([this] { m_Network.reset(); });
    EXPECT_EQ(ReadToEnd(), "land");
    Peer().close();
    ending.join();
    client.Send("too late");
}

TEST_F(TcpClientTest, EndsOnceWhoeverClosesIt) {
    struct Case {
        const char* name;
        std::function<void(const TcpClient&)> close;
    };
    const Case cases[] = {
        {"another thread", [](const TcpClient& client) { std::thread([&client] { client.Close(); }).join(); }},
        {"the network thread", [this](const TcpClient& client) { m_Network->Post([client] { client.Close(); }); }},
        {"everyone",
         [this](const TcpClient& client) {
             client.Close();
             m_Peer->disconnectFromHost();
             m_Network->Post([client] { client.Close(); });
         }},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        m_TimesClosed = 0;
        m_Peer = nullptr;
        const TcpClient client(*m_Network, Address());
        client.Open(CountClosed());
        Peer();
        test.close(client);
        EXPECT_TRUE(WaitUntilClosed());
        EXPECT_FALSE(client.IsOnline());
        QTest::qWait(5);
        EXPECT_EQ(m_TimesClosed, 1);
    }
}

TEST_F(TcpClientTest, MayBeClosedAndDestroyedFromItsOwnCallback) {
    auto client = std::make_unique<TcpClient>(*m_Network, Address());
    TcpClient::Events events = CountClosed();
    events.OnReceived = [&client](const QByteArray&) {
        client->Close();
        client.reset();
    };
    client->Open(events);
    Peer().write("a");
    EXPECT_EQ(ReadToEnd(), "");
    Peer().close();
    EXPECT_TRUE(WaitUntilClosed());
    EXPECT_EQ(client, nullptr);
}

TEST_F(TcpClientTest, TellsWhyItEnds) {
    const TcpClient refused(*m_Network, {QHostAddress::LocalHost, 1});
    refused.Open(CountClosed());
    EXPECT_TRUE(WaitUntilClosed());
    EXPECT_EQ(m_Reason, "Connection refused");

    m_TimesClosed = 0;
    const TcpClient lost(*m_Network, Address());
    lost.Open(CountClosed());
    Peer().abort();
    EXPECT_TRUE(WaitUntilClosed());
    EXPECT_EQ(m_Reason, "The remote host closed the connection");
}

TEST_F(TcpClientTest, EndsWhenThePeerIsSilent) {
    TcpClient client;
    const auto livesWhileThePeerSpeaks = [&] {
        m_TimesClosed = 0;
        m_Peer = nullptr;
        client = TcpClient(*m_Network, Address(), {.silence = 50ms});
        client.Open(CountClosed());
        for (int i = 0; i < 10 && !m_TimesClosed; ++i) {
            Peer().write("a");
            QTest::qWait(10);
        }
        return m_TimesClosed == 0;
    };
    EXPECT_TRUE(WaitFor(livesWhileThePeerSpeaks)) << "once at least: on a busy machine the peer may speak too late";
    EXPECT_TRUE(WaitUntilClosed());
    EXPECT_EQ(m_Reason, "The peer is silent");
}

TEST_F(TcpClientTest, EndsWhenThePeerDoesNotRead) {
    const TcpClient client(*m_Network, Address(), {.unsent = 100'000});
    client.Open(CountClosed());
    Peer().setReadBufferSize(1);
    for (int i = 0; i < 10'000 && !m_TimesClosed; ++i) {
        client.Send(QByteArray(10'000, 'x'));
        if (i % 10 == 0) QTest::qWait(1);
    }
    EXPECT_TRUE(WaitUntilClosed());
    EXPECT_EQ(m_Reason, "The peer doesn't read");
}

TEST_F(TcpClientTest, SaysWhyItEndsAlsoWhileItConnects) {
    TcpClient connecting;
    std::atomic<int> turns = 0;  // of the network thread; in the third one it hears that the connection is there
    const TcpClient busy(*m_Network, Address());
    busy.Open({.OnReceived = [&](const QByteArray&) {
        if (++turns == 1) connecting.Open(CountClosed());
        if (turns == 3) connecting.Send("too much");
    }});
    for (int times = 0; times < 20; ++times) {
        connecting = TcpClient(*m_Network, Address(), {.unsent = 1});
        m_TimesClosed = turns = 0;
        Peer().write(QByteArray(1'000'000, 'x'));
        ASSERT_TRUE(WaitUntilClosed());
        ASSERT_EQ(m_Reason, "The peer doesn't read") << times;
    }
}

TEST_F(TcpClientTest, TellsWhenAllIsSent) {
    std::atomic<int> timesSent = 0;
    const TcpClient client(*m_Network, Address());
    client.Open({.OnSent = [&] { ++timesSent; }});
    client.Send("chunk");
    EXPECT_TRUE(WaitFor([&] { return timesSent == 1; }));
    client.Send("next chunk");
    EXPECT_TRUE(WaitFor([&] { return timesSent == 2; }));
}

TEST(LifelineTest, WaitsForACallThatIsUnderWay) {
    std::atomic<bool> hasStarted = false, hasEnded = false;
    auto lifeline = std::make_unique<Lifeline>();
    const auto call = lifeline->Bind([&] {
        hasStarted = true;
        std::this_thread::sleep_for(20ms);
        hasEnded = true;
    });
    std::thread other(call);
    while (!hasStarted) std::this_thread::yield();
    lifeline.reset();
    EXPECT_TRUE(hasEnded);
    other.join();

    hasStarted = false;
    call();
    EXPECT_FALSE(hasStarted);
}

}  // namespace
