#include "link/command/MavLinkKeyListener.h"

#include "link/message/MavlinkCUtil.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using testing::ElementsAre;
using PlaneAckListener = CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t>;

class MavLinkKeyListenerTest : public testing::Test {
protected:
    void Answer(uint8_t cmd, const EndPoint& sender = {}) {
        const QByteArray packet = MavlinkCUtil::GenerateMAVLinkPacket(mavlink_plane_ack_t{.cmd = cmd}, 1);
        m_Messages.ReceveMavlinkMsgBytes(packet, sender);
    }
    auto Note(const std::string& name) {
        return [this, name](const mavlink_plane_ack_t& ack) { m_Heard.push_back(name + std::to_string(ack.cmd)); };
    }

    MavlinkMessageMgr m_Messages;
    std::vector<std::string> m_Heard;
};

TEST_F(MavLinkKeyListenerTest, BringsEachAnswerToTheLatestCallbackOfItsKey) {
    const LogCapture log;
    PlaneAckListener screen(&mavlink_plane_ack_t::cmd, false, false), panel(&mavlink_plane_ack_t::cmd, false, false);
    screen.Listen(5, Note("replaced "));
    screen.Listen(5, Note("screen "));
    panel.Listen(6, Note("panel "));
    for (const uint8_t cmd : {5, 6, 7, 5}) Answer(cmd);
    EXPECT_THAT(m_Heard, ElementsAre("screen 5", "panel 6", "screen 5"));
    EXPECT_TRUE(log.Contains(LogLevel::Info, "有重复监听,将覆盖:5"));

    screen.RemoveListen(5);
    Answer(5);
    EXPECT_EQ(m_Heard.size(), 3u);
}

TEST_F(MavLinkKeyListenerTest, WaitsForTheDroneThatWasAsked) {
    PlaneAckListener listener(&mavlink_plane_ack_t::cmd, true, false);
    const QHostAddress asked("192.168.1.2");
    const auto note = [this](const mavlink_plane_ack_t&, const EndPoint& sender) {
        m_Heard.push_back(sender.address.toString().toStdString());
    };
    listener.Listen(5, note, asked);
    for (const char* sender : {"192.168.1.3", "192.168.1.2", "192.168.1.2"}) Answer(5, {QHostAddress(sender), 1});
    EXPECT_THAT(m_Heard, ElementsAre("192.168.1.2"));
}

TEST_F(MavLinkKeyListenerTest, ACallbackForOneAnswerMayAwaitTheNext) {
    PlaneAckListener listener(&mavlink_plane_ack_t::cmd, true, false);
    listener.Listen(5, [&](const mavlink_plane_ack_t&) {
        EXPECT_FALSE(listener.ContainsKey(5));
        listener.Listen(5, Note("second "));
    });
    for (int i = 0; i < 3; ++i) Answer(5);
    EXPECT_THAT(m_Heard, ElementsAre("second 5"));
}

TEST_F(MavLinkKeyListenerTest, ACallbackMayEndItsListener) {
    auto listener = std::make_unique<PlaneAckListener>(&mavlink_plane_ack_t::cmd, false, true);
    listener->Listen(5, [&, note = Note("")](const mavlink_plane_ack_t& ack) {
        listener.reset();
        note(ack);
    });
    Answer(5);
    Answer(5);
    EXPECT_THAT(m_Heard, ElementsAre()) << "the main thread gets its messages later";
    for (int i = 0; i < 2; ++i) m_Messages.Update();
    EXPECT_THAT(m_Heard, ElementsAre("5"));
}

}  // namespace
