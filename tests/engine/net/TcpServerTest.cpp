#include "AwaitNetwork.h"
#include "engine/net/TcpServer.h"
#include "FreePort.h"
#include "WaitFor.h"

#include <gtest/gtest.h>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTest>

namespace {

bool Connect(QTcpSocket& peer, const EndPoint& address) {
    peer.connectToHost(address.address, address.port);
    return peer.waitForConnected();
}

TEST(TcpServerTest, AnswersAndClosesInOneExchange) {
    NetworkThread network;
    const EndPoint address(QHostAddress::LocalHost, FreePort());
    const TcpServer server(network, address, {.OnAccepted = [](const TcpClient& client) {
                               client.Open({.OnReceived = [client](const QByteArray& bytes) {
                                   client.Send("heard " + bytes);
                                   client.Close();
                               }});
                           }});
    AwaitNetwork(network);  // until then the server doesn't listen
    for (int i = 0; i < 3; ++i) {
        QTcpSocket peer;
        ASSERT_TRUE(Connect(peer, address));
        peer.write("you");
        QByteArray answer;
        while (peer.waitForReadyRead(5000)) answer += peer.readAll();
        EXPECT_EQ(answer, "heard you");
        EXPECT_EQ(peer.error(), QAbstractSocket::RemoteHostClosedError);
    }
}

TEST(TcpServerTest, TurnsAwayWhoTakesAllConnections) {
    NetworkThread network;
    const EndPoint address(QHostAddress::LocalHost, FreePort());
    std::atomic<size_t> accepted = 0;
    const TcpServer server(network, address, {.OnAccepted = [&](const TcpClient& client) {
                               ++accepted;
                               client.Open({.OnReceived = [client](const QByteArray&) {}});  // and keeps it
                           }});
    AwaitNetwork(network);  // until then the server doesn't listen
    std::vector<std::unique_ptr<QTcpSocket>> peers;
    for (size_t i = 0; i < TcpServer::MaxConnections + 10; ++i) {
        peers.push_back(std::make_unique<QTcpSocket>());
        ASSERT_TRUE(Connect(*peers.back(), address));
    }
    const auto turnedAway = [&] {
        return std::ranges::count(peers, QAbstractSocket::UnconnectedState,
                                  [](const auto& peer) { return peer->state(); });
    };
    EXPECT_TRUE(WaitFor([&] { return turnedAway() == 10; }));

    const size_t acceptedBefore = accepted;
    peers.clear();  // makes room again
    EXPECT_TRUE(WaitFor([&] {
        QTcpSocket late;
        return Connect(late, address) && accepted > acceptedBefore;
    }));
}

TEST(TcpServerTest, TellsThatItsPortIsTaken) {
    QTcpServer other;
    ASSERT_TRUE(other.listen(QHostAddress::LocalHost));
    NetworkThread network;
    std::atomic<bool> hasFailed = false;
    const TcpServer server(
        network, {other.serverAddress(), other.serverPort()},
        {.OnAccepted = [](const TcpClient&) {}, .OnFailed = [&](const QString&) { hasFailed = true; }});
    EXPECT_TRUE(WaitFor([&] { return hasFailed.load(); }));
}

}  // namespace
