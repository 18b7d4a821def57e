#include "engine/data/Log.h"
#include "engine/frame/FrameLoop.h"
#include "station/messages/StationReplies.h"
#include "station/messages/StationRequests.h"
#include "station/packets/PacketHandlerModule.h"
#include "station/packets/StationPacketHandlers.h"
#include "station/packets/StationParse.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <QBuffer>
#include <QRandomGenerator>

namespace {

using namespace StationMessage;
using testing::ElementsAre;

QByteArray Bytes(const char* hex) { return QByteArray::fromHex(hex); }

TEST(StationMessage, RequestsAreWrittenAsStationsReadThem) {
    const std::pair<QByteArray, const char*> cases[] = {
        {StationCapicity{.Capacity = 6}.ToBytes(), "aaa00700060057"},
        {PlaneCapicity{.Capacity = 45}.ToBytes(), "aaa10700040056"},
        {StationHeight{std::vector<qint16>(8, 1500)}.ToBytes(),
         "aaa3170000 08 dc05 dc05 dc05 dc05 dc05 dc05 dc05 dc05 74"},
        {StationCalibrate{}.ToBytes(), "aaa506000055"},
        {ScanDevice{}.ToBytes(), "aaab2100 ff02ff 0a0000c700 0a00000800 0a0001 000000000000000000000000 64"},
        {StationBand{.AfterBand = 3}.ToBytes(), "aaac0d00 0102 0000ffff ff03 66"},
        {StationOrPlaneNumber{.PreviousNumber = 3, .AfterNumber = 5}.ToBytes(), "aaa90a00 02 0300 0500 67"},
        {StationOrPlaneNumber{.PreviousNumber = 0x0103, .AfterNumber = 5}.ToBytes(), "aaa90a00 02 0301 0500 68"},
        {GeneratorSwitchStationMode(StationMode::DataTransfer), "aaa40700010157"},
        {GeneratorSwitchStationMode(StationMode::Positioning), "aaa4070000055a"},
        {GeneratorStationUpgradeState(0), "680609000916"},
    };
    for (const auto& [request, expected] : cases) EXPECT_EQ(request.toHex(), Bytes(expected).toHex());
    EXPECT_EQ(GeneratorStationPostions().size(), 128);
    EXPECT_EQ(GeneratorStationPostions().back(), '\x55');
}

TEST(StationMessage, CoordinatesHave24Bits) {
    UWBPositionInfoResponse positions{Bytes("18fcff e80300 000080").leftJustified(72, '\0')};
    const std::vector<QVector3D> places = positions.GetVPostions();
    ASSERT_EQ(places.size(), 8u);
    EXPECT_EQ(places[0], QVector3D(-1, 1, -8388.608f));
    EXPECT_EQ(places[7], QVector3D());
    positions.posData.chop(1);
    EXPECT_THROW(positions.GetVPostions(), std::runtime_error);
}

// What a station sends, as it gets to those who listen.
class PacketHandlerTest : public testing::Test {
protected:
    PacketHandlerTest() {
        m_Module.AddPacketHandler<StationPacketHandler_0xAA>();
        m_Module.AddPacketHandler<StationPacketHandler_0x54>();
        m_Module.AddPacketHandler<StationPacketHandler_0x68>();
        m_Module.AddPacketHandler<StationPacketHandler_0x7B>();
        m_Listeners.push_back(m_Module.AddListener<StationCapicityResponse>(
            [this](const auto& reply) { m_Heard.push_back("capacity " + std::to_string(reply.Capacity)); }));
        m_Listeners.push_back(
            m_Module.AddListener<UWBPositionInfoResponse>([this](const auto&) { m_Heard.push_back("positions"); }));
    }
    QByteArray Take(const QByteArray& bytes) {
        m_Heard.clear();
        const QByteArray rest = m_Module.TryUnpackMsg(bytes);
        m_Module.Update();
        return rest;
    }

    const QByteArray m_Capacity = Bytes("aaa00a000601066408cd");
    const QByteArray m_Positions = GeneratorStationPostions();
    PacketHandlerModule m_Module;
    std::vector<std::string> m_Heard;
    std::vector<PacketListener> m_Listeners;
};

TEST_F(PacketHandlerTest, FindsFramesWhereverTheyStand) {
    QByteArray badPositions = m_Positions;
    badPositions.back() = 0;
    const struct {
        const char* name;
        QByteArray bytes;
        std::vector<std::string> heard;
        QByteArray rest;
    } cases[] = {
        {"nothing", {}, {}, {}},
        {"one byte", "\xAA", {}, {}},
        {"back to back", m_Capacity + m_Positions + m_Capacity, {"capacity 6", "capacity 6", "positions"}, {}},
        {"garbage around", "abc" + m_Capacity + "xyz" + m_Capacity + "!", {"capacity 6", "capacity 6"}, {}},
        {"a wrong sum", badPositions + m_Positions, {"positions"}, {}},
        {"an unknown message", Bytes("aaee0500 9d") + m_Capacity, {"capacity 6"}, {}},
        {"too short for its message", Bytes("aaa005004f") + m_Capacity, {"capacity 6"}, {}},
        {"half a frame", m_Capacity + m_Positions.first(50), {"capacity 6"}, m_Positions.first(50)},
        {"a firmware frame", Bytes("7b7b0000") + m_Capacity, {"capacity 6"}, {}},
        {"an upgrade state", Bytes("680609000916") + m_Capacity, {"capacity 6"}, {}},
        {"its first byte alone", m_Capacity + "\x68", {"capacity 6"}, {}},
    };
    for (const auto& [name, bytes, heard, rest] : cases) {
        EXPECT_EQ(Take(bytes), rest) << name;
        EXPECT_EQ(m_Heard, heard) << name;
    }
    EXPECT_FALSE(m_Module.Verify({}));
    EXPECT_TRUE(m_Module.Verify(m_Positions));
    EXPECT_FALSE(m_Module.Verify("xyz"));
}

TEST_F(PacketHandlerTest, SurvivesWhateverIsSent) {
    QRandomGenerator random(1);
    const auto noise = [&](int length) {
        QByteArray bytes(length, '\0');
        for (char& byte : bytes) byte = char(random.bounded(256));
        return bytes;
    };
    const QByteArray heads = "\xAA\x54\x68\x7B";
    QByteArray rest;
    for (int i = 0; i < 10'000; ++i) {
        QByteArray bytes = noise(random.bounded(1, 60));
        bytes[0] = heads[random.bounded(heads.size())];
        if (i % 2) {  // a sound frame of a message that there is, with anything in it
            const auto& messages = StationPacketHandler_0xAA().msgList();
            bytes = noise(random.bounded(4, 256));
            bytes[0] = heads[0];
            bytes[1] = char(messages[random.bounded(int(messages.size()))].Msgid);
            bytes[2] = char(bytes.size());
            bytes.back() = char(PacketHandlerBase::GetSumCrc(bytes.chopped(1)));
        }
        const QByteArray data = rest.right(255) + bytes;
        rest = m_Module.TryUnpackMsg(data);
        ASSERT_TRUE(data.endsWith(rest));
        if (i % 100 == 0) m_Module.Update();
    }
    m_Module.Update();
    EXPECT_EQ(Take(rest + m_Capacity), "");
    EXPECT_THAT(m_Heard, testing::Contains("capacity 6"));
}

TEST_F(PacketHandlerTest, ReadsTheStateOfTheSystem) {
    QByteArray frame =
        Bytes("aa003d 04 64 07 00000000000000 01 01020304 0000") + Bytes("01 01020000 ff 01 02 0304").repeated(4);
    frame += char(PacketHandlerBase::GetSumCrc(frame));
    UWBSystemInfos infos;
    const PacketListener listener = m_Module.AddListener<UWBSystemInfos>([&](const auto& heard) { infos = heard; });
    Take(frame);
    EXPECT_EQ(infos.CurrentBand, 7);
    ASSERT_EQ(infos.StationInfos.size(), 4u);
    EXPECT_EQ(infos.StationInfos[3].UWBSoftwareVersion, Bytes("01020000"));
    EXPECT_TRUE(infos.StationInfos[3].IsOnline());
    EXPECT_EQ(infos.StationInfos[3].Battery(), 100);

    frame[3] = 5;  // more stations than it has room for
    frame.back() = char(PacketHandlerBase::GetSumCrc(frame.chopped(1)));
    infos = {};
    Take(frame);
    EXPECT_TRUE(infos.StationInfos.empty());
}

TEST_F(PacketHandlerTest, KeepsTheNewestMessageForThoseWhoWait) {
    const QByteArray other = Bytes("aaa00a000801066408cf");
    PacketHandlerBase& handler = *m_Module.GetPackHandler<StationCapicityResponse>();
    StationCapicityResponse reply;
    Take(m_Capacity);
    EXPECT_FALSE(handler.Poll(reply));  // nobody waited
    handler.WaitMsg<StationCapicityResponse>();
    Take(m_Capacity + other);
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(handler.Poll(reply));
        EXPECT_EQ(reply.Capacity, 8);
    }
    handler.UnSubscribe<StationCapicityResponse>();
    EXPECT_FALSE(handler.Poll(reply));
    Take(m_Capacity);
    EXPECT_TRUE(handler.Poll(reply));
    handler.UnWaitMsg<StationCapicityResponse>();
    Take(m_Capacity);
    EXPECT_FALSE(handler.Poll(reply));
}

TEST_F(PacketHandlerTest, AListenerThatFailsCostsNobodyElseAMessage) {
    const LogCapture log;
    m_Listeners.push_back(
        m_Module.AddListener<StationCapicityResponse>([](const auto&) { throw std::runtime_error("lost it"); }));
    m_Listeners.push_back(
        m_Module.AddListener<StationCapicityResponse>([this](const auto&) { m_Heard.push_back("another"); }));
    Take(m_Capacity);
    EXPECT_THAT(m_Heard, ElementsAre("capacity 6", "another"));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "lost it"));
    m_Listeners.clear();
    Take(m_Capacity);
    EXPECT_TRUE(m_Heard.empty());
    EXPECT_THROW(m_Module.AddListener<int>([](int) {}), std::logic_error);  // no station says that
}

TEST(StationParse, ReadsFramesFromAStream) {
    QByteArray bytes = "noise" + StationCalibrate{}.ToBytes() + StationCalibrate{}.ToBytes().first(4);
    QBuffer stream(&bytes);
    stream.open(QBuffer::ReadOnly);
    EXPECT_EQ(StationParse::ReadPacket(stream), StationCalibrate{}.ToBytes());
    EXPECT_FALSE(StationParse::ReadPacket(stream));                      // ends within it
    EXPECT_THROW(StationParse::ReadPacket(stream), std::runtime_error);  // has ended

    struct Pair {
        qint16 first, second;
    };
    EXPECT_EQ(StationParse::StructToBytes(Pair{1, 2}), QByteArray("\x01\x00\x02\x00", 4));
    EXPECT_EQ(StationParse::BytesToStuct<Pair>(QByteArray("\x01\x00\x02\x00", 4))->second, 2);
    EXPECT_FALSE(StationParse::BytesToStuct<Pair>("abc"));
}

}  // namespace
