#include "link/device/NetDevice.h"

#include <gtest/gtest.h>

namespace {

class NetDeviceTest : public testing::Test {
protected:
    void Report(int present, int healthy, int16_t height) {
        m_Device.Update(mavlink_report_stats_t{.sensors_present = static_cast<uint16_t>(present),
                                               .sensors_health = static_cast<uint16_t>(healthy)});
        m_Device.Update(mavlink_report_flight_data_t{.distance = height});
    }

    ManualClock m_Clock;
    mavlink_broadcast_plane_status_t m_Broadcast{
        .sn = QByteArray("SN1"), .ip = QByteArray("192.168.1.9"), .wifi_mode = 1};
    NetDevice m_Device{m_Broadcast, m_Clock, nullptr};
};

TEST_F(NetDeviceTest, TellsWhatABroadcastChanges) {
    EXPECT_EQ(m_Device.SN(), "SN1");
    EXPECT_EQ(m_Device.IPAddressString(), "192.168.1.9");

    m_Clock.Advance(4);
    m_Broadcast.wifi_mode = 2;
    EXPECT_EQ(m_Device.Update(m_Broadcast), 0);
    EXPECT_EQ(m_Device.WiFiMode(), 1);  // alone it isn't taken over
    m_Clock.Advance(4);
    EXPECT_FALSE(m_Device.CheckUdpIsOffline());  // but the drone was heard

    m_Broadcast.ip = QByteArray("192.168.1.10");
    m_Broadcast.bind_client = 3;
    EXPECT_EQ(m_Device.Update(m_Broadcast), NetDevice::BindClientChanged | NetDevice::AddressChanged);
    EXPECT_EQ(m_Device.WiFiMode(), 2);
    EXPECT_EQ(m_Device.IPAddressString(), "192.168.1.9");
    m_Clock.Advance(5);
    EXPECT_TRUE(m_Device.CheckUdpIsOffline());
}

TEST_F(NetDeviceTest, JudgesItsSensors) {
    struct Case {
        bool (NetDevice::*status)() const;
        int present, healthy, height;
        bool isOk;
    };
    const Case cases[] = {
        {&NetDevice::IMUStatus, 1, 2, 0, true},
        {&NetDevice::IMUStatus, 3, 0, 0, false},
        {&NetDevice::PressureStatus, 8, 8, 0, true},
        {&NetDevice::PressureStatus, 8, 4, 0, false},
        {&NetDevice::MagnetometerStatus, 4, 4, 0, true},
        {&NetDevice::BottomCameraStatus, 0x80, 0x80, 0, true},
        {&NetDevice::QRLocationStatus, 0x100, 0x100, 0, true},
        {&NetDevice::FlowStatus, 0x820, 0, 29, true},
        {&NetDevice::FlowStatus, 0x820, 0, 30, false},
        {&NetDevice::TOFStatus, 0x820, 0, 29, true},
        {&NetDevice::TOFStatus, 0x820, 0x20, 30, false},
        {&NetDevice::TOFStatus, 0x820, 0x800, 30, true},
        {&NetDevice::TOFStatus, 0x20, 0x800, 0, false},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(testing::Message() << test.present << ' ' << test.healthy << ' ' << test.height);
        Report(test.present, test.healthy, test.height);
        EXPECT_EQ((m_Device.*test.status)(), test.isOk);
    }
}

TEST_F(NetDeviceTest, KnowsWhetherItFlies) {
    struct Case {
        uint8_t status;
        bool flies, isOnGround;
    };
    for (const Case& test :
         {Case{0, false, true}, {1, true, false}, {2, false, true}, {3, true, false}, {4, false, false}}) {
        SCOPED_TRACE(int(test.status));
        m_Device.Update(mavlink_report_stats_t{.drone_status = test.status});
        EXPECT_EQ(m_Device.StaysUp(), test.flies);
        EXPECT_EQ(m_Device.OnGround(), test.isOnGround);
    }
}

TEST_F(NetDeviceTest, FliesFromTheMomentAtWhichItIsToTakeOff) {
    m_Device.TakesOff(10);
    EXPECT_TRUE(m_Device.MayTakeOff());
    EXPECT_TRUE(m_Device.OnGround());
    m_Clock.Advance(10);
    EXPECT_TRUE(m_Device.StaysUp());  // before it can report so
    m_Clock.Advance(3);
    EXPECT_TRUE(m_Device.StaysUp());  // it hasn't been heard since
    m_Device.Update(mavlink_report_flight_data_t{});
    EXPECT_FALSE(m_Device.StaysUp());
}

TEST_F(NetDeviceTest, NamesTheShowThatItHolds) {
    m_Device.Update(mavlink_report_stats_t{.dance_name = QByteArray::fromHex("01000000")});
    EXPECT_EQ(m_Device.DanceFileID(), "1");
    m_Device.Update(mavlink_report_stats_t{.dance_name = QByteArray::fromHex("FFFFFFFF")});
    EXPECT_EQ(m_Device.DanceFileID(), "-1");
}

}  // namespace
