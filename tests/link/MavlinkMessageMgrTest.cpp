#include "link/dispatch/MavlinkMessageMgr.h"

#include "engine/data/Log.h"
#include "link/message/MavlinkCUtil.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <thread>

namespace {

using CommunicationMgr::MavLink::AddMLMsgListener;
using testing::ElementsAre;

class MavlinkMessageMgrTest : public testing::Test {
protected:
    MavlinkListener Listen(bool isMainThread, const std::string& name) {
        return AddMLMsgListener<mavlink_plane_ack_t>(
            [this, name](const mavlink_plane_ack_t& ack, const EndPoint&) {
                m_Heard.push_back(name + std::to_string(ack.cmd));
            },
            isMainThread);
    }
    void Receive(uint8_t cmd) {
        const QByteArray frame = MavlinkCUtil::GenerateMAVLinkPacket(mavlink_plane_ack_t{.cmd = cmd}, 1);
        EXPECT_EQ(m_Messages.ReceveMavlinkMsgBytes(frame, m_Sender), "");
    }

    const EndPoint m_Sender{QHostAddress::LocalHost, 1};
    MavlinkMessageMgr m_Messages;
    std::vector<std::string> m_Heard;
};

TEST_F(MavlinkMessageMgrTest, DeliversAtOnceOrOneMessageAFrame) {
    const MavlinkListener later = Listen(true, "later "), now = Listen(false, "now ");
    Receive(1);
    Receive(2);
    EXPECT_THAT(m_Heard, ElementsAre("now 1", "now 2"));
    m_Messages.Update();
    EXPECT_THAT(m_Heard, ElementsAre("now 1", "now 2", "later 1"));
    m_Messages.Update();
    m_Messages.Update();
    EXPECT_THAT(m_Heard, ElementsAre("now 1", "now 2", "later 1", "later 2"));
}

TEST_F(MavlinkMessageMgrTest, AListenerEndsWithItsHandle) {
    MavlinkListener first = Listen(true, "first ");
    const MavlinkListener second = Listen(true, "second ");
    Receive(1);
    first = {};  // although the message already waits
    m_Messages.Update();
    EXPECT_THAT(m_Heard, ElementsAre("second 1"));
}

// A drone that goes on reporting to a screen that was closed must not hold up the answers that others wait for.
TEST_F(MavlinkMessageMgrTest, WhatNobodyHearsAnyMoreTakesNoFrame) {
    const QByteArray report = MavlinkCUtil::GenerateMAVLinkPacket(mavlink_report_flight_data_t(), 1);
    MavlinkListener screen = AddMLMsgListener<mavlink_report_flight_data_t>([](const auto&, const auto&) {}, true);
    m_Messages.ReceveMavlinkMsgBytes(report + report, m_Sender);
    screen = {};
    m_Messages.ReceveMavlinkMsgBytes(report + report, m_Sender);
    const MavlinkListener listener = Listen(true, "");
    Receive(1);
    m_Messages.Update();
    EXPECT_THAT(m_Heard, ElementsAre("1"));
}

TEST_F(MavlinkMessageMgrTest, AFailingListenerDoesNotHarmTheOthers) {
    const LogCapture log;
    const MavlinkListener failing = AddMLMsgListener<mavlink_plane_ack_t>(
        [](const auto&, const auto&) { throw std::runtime_error("broken"); }, false);
    const MavlinkListener other = Listen(false, "other ");
    Receive(1);
    EXPECT_THAT(m_Heard, ElementsAre("other 1"));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "broken"));
}

TEST_F(MavlinkMessageMgrTest, KeepsAFloodWithinBounds) {
    const MavlinkListener listener = Listen(true, "");
    for (int i = 0; i < 100'000; ++i) Receive(1);
    for (int i = 0; i < 100'000; ++i) m_Messages.Update();
    EXPECT_EQ(m_Heard.size(), 10'000u);
}

TEST_F(MavlinkMessageMgrTest, CutsABlockIntoMessagesAndReturnsTheRest) {
    const MavlinkListener listener = Listen(false, "");
    const QByteArray frame = MavlinkCUtil::GenerateMAVLinkPacket(mavlink_plane_ack_t{.cmd = 5}, 1);
    EXPECT_EQ(m_Messages.ReceveMavlinkMsgBytes(frame + frame + frame.first(3), m_Sender), frame.first(3));
    EXPECT_THAT(m_Heard, ElementsAre("5", "5"));
    EXPECT_EQ(m_Messages.ReceveMavlinkMsgBytes("\x55" + frame, m_Sender), "\x55" + frame);
}

}  // namespace
