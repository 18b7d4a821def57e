#include "engine/net/NetworkThread.h"
#include "engine/net/UdpEndpoint.h"
#include "WaitFor.h"

#include <gtest/gtest.h>
#include <QNetworkDatagram>
#include <QTest>
#include <QUdpSocket>

namespace {

class UdpEndpointTest : public testing::Test {
protected:
    UdpEndpointTest() { EXPECT_TRUE(m_Peer.bind(QHostAddress::LocalHost)); }
    EndPoint PeerAddress() const { return {m_Peer.localAddress(), m_Peer.localPort()}; }

    QUdpSocket m_Peer;
    NetworkThread m_Network;
};

TEST_F(UdpEndpointTest, SendsAllBeforeItCloses) {
    {
        const UdpEndpoint endpoint(m_Network);
        for (int i = 0; i < 100; ++i) endpoint.Send(QByteArray::number(i), PeerAddress());
    }
    for (int i = 0; i < 100; ++i) {
        ASSERT_TRUE(m_Peer.hasPendingDatagrams() || m_Peer.waitForReadyRead(5000));
        EXPECT_EQ(m_Peer.receiveDatagram().data().toInt(), i);
    }
}

TEST_F(UdpEndpointTest, FreesItsPortAtOnceForTheNext) {
    const EndPoint address = [] {
        QUdpSocket socket;
        socket.bind(QHostAddress::LocalHost);
        return EndPoint{socket.localAddress(), socket.localPort()};
    }();
    std::atomic<int> heard = 0, failed = 0;
    UdpEndpoint endpoint;
    for (int i = 1; i <= 5; ++i) {
        endpoint.Close();
        endpoint = UdpEndpoint(m_Network, address,
                               {.OnReceived =
                                    [&](const QByteArray& datagram, const EndPoint& sender) {
                                        EXPECT_EQ(datagram, "here");
                                        EXPECT_EQ(sender, PeerAddress());
                                        ++heard;
                                    },
                                .OnFailed = [&](const QString&) { ++failed; }});
        EXPECT_TRUE(WaitFor([&] {
            m_Peer.writeDatagram("here", address.address, address.port);
            QTest::qWait(1);
            return heard >= i;
        }));
    }
    EXPECT_EQ(failed, 0);

    const UdpEndpoint second(
        m_Network, address,
        {.OnReceived = [](const auto&, const auto&) {}, .OnFailed = [&](const QString&) { ++failed; }});
    EXPECT_TRUE(WaitFor([&] { return failed == 1; }));
}

}  // namespace
