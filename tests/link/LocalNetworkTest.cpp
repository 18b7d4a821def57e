#include "link/transport/LocalNetwork.h"

#include "engine/net/NetworkThread.h"

#include <gtest/gtest.h>

namespace {

TEST(LocalNetworkTest, FindsTheNetworkOfTheDrones) {
    const NetworkInterface cable{.address = QHostAddress("10.1.1.5"), .broadcast = QHostAddress("10.1.1.255")};
    const NetworkInterface wireless{
        .address = QHostAddress("192.168.1.20"), .broadcast = QHostAddress("192.168.1.255"), .isWireless = true};
    const NetworkInterface router{.address = QHostAddress("192.168.100.23"),
                                  .broadcast = QHostAddress("192.168.100.255")};
    struct Case {
        std::vector<NetworkInterface> interfaces;
        NetworkInterface expected;
    };
    const Case cases[] = {
        {{}, {}},
        {{cable}, cable},
        {{cable, wireless}, wireless},
        {{wireless, cable, router}, router},
    };
    NetworkThread thread;
    for (const Case& test : cases) {
        LocalNetwork network(thread, [&test] { return test.interfaces; });
        network.Refresh();
        EXPECT_EQ(network.Address(), test.expected.address);
        EXPECT_EQ(network.BroadcastAddress(), test.expected.broadcast);
        EXPECT_EQ(network.IsAlive(), !test.interfaces.empty());
    }
}

}  // namespace
