#include "peers/SimulatedDrone.h"

#include "peers/LoopbackAddress.h"
#include "WaitFor.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QCryptographicHash>
#include <QNetworkDatagram>
#include <QTest>

using namespace std::chrono_literals;
using enum DroneCommand;
using testing::ElementsAre;
using testing::IsEmpty;

// An application of bare sockets and bytes written by hand: it shares nothing with the drone but the wire.
namespace {

struct Frame {
    int id = 0;
    QByteArray payload;
};

const std::map<int, quint8> Seeds{{69, 243},  {206, 72}, {207, 165}, {208, 118}, {209, 158}, {213, 216}, {227, 199},
                                  {228, 200}, {229, 46}, {230, 150}, {231, 87},  {232, 32},  {253, 245}};

QByteArray Checksum(const QByteArray& bytes) {
    quint16 checksum = 0xFFFF;
    for (const quint8 byte : bytes) {
        checksum ^= byte;
        for (int bit = 0; bit < 8; ++bit) checksum = checksum & 1 ? checksum >> 1 ^ 0x8408 : checksum >> 1;
    }
    return QByteArray().append(char(checksum)).append(char(checksum >> 8));
}

QByteArray Bytes(const char* hex) { return QByteArray::fromHex(hex); }

QByteArray Pack(quint8 id, const QByteArray& payload) {
    const QByteArray body = char(payload.size()) + Bytes("00 ff 17") + char(id) + payload;
    return '\xFE' + body + Checksum(body + char(Seeds.at(id)));
}

// An empty frame when the bytes don't begin with a whole one.
Frame Unpack(QByteArray& bytes) {
    const int length = bytes.size() > 1 ? quint8(bytes[1]) : 0;
    if (bytes.size() < length + 8) return {};
    const Frame frame{quint8(bytes[5]), bytes.mid(6, length)};
    EXPECT_EQ(bytes[0], '\xFE');
    EXPECT_EQ(bytes.mid(6 + length, 2), Checksum(bytes.mid(1, length + 5) + char(Seeds.at(frame.id))));
    bytes.remove(0, length + 8);
    return frame;
}

int Short(const QByteArray& payload, int offset) { return qFromLittleEndian<qint16>(payload.constData() + offset); }

QByteArray TakeOffFor(const char* firstAndLastDrone) {
    return Pack(208, Bytes("01000000 00000000 6400 0000 0000 0000 0000 0000") + Bytes(firstAndLastDrone) +
                         Bytes("0500 17 00 00"));
}
const QByteArray TakeOffFrame = TakeOffFor("0700 0700");
const QByteArray PhotoFrame = Pack(229, Bytes("0000000000000000 03000000 0000 0700 05 01 00 00"));

struct Upload {
    const char* name;
    QByteArray sent;
    std::vector<int> answers;
};

}  // namespace

class SimulatedDroneTest : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(m_Beacons.bind(LoopbackAddress(1), 0));
        drone.State().announcePort = m_Beacons.localPort();
        ASSERT_TRUE(drone.TurnOn());
    }

    QNetworkDatagram NextBeacon() {
        EXPECT_TRUE(WaitFor([this] { return m_Beacons.hasPendingDatagrams(); }));
        return m_Beacons.receiveDatagram();
    }

    bool Link() {
        link.connectToHost(drone.State().address, 8888);
        return WaitFor([this] { return drone.Linked(); });
    }

    Frame NextFrame() {
        Frame frame;
        EXPECT_TRUE(WaitFor([&] {
            m_Received += link.readAll();
            frame = Unpack(m_Received);
            return frame.id != 0;
        }));
        return frame;
    }
    QByteArray Next(int id) {
        Frame frame = NextFrame();
        while (frame.id != id && frame.id != 0) frame = NextFrame();
        return frame.payload;
    }

    SimulatedDrone drone{{.address = LoopbackAddress(2), .announceTo = LoopbackAddress(1), .id = 7}};
    QTcpSocket link;

private:
    QUdpSocket m_Beacons;
    QByteArray m_Received;
};

TEST_F(SimulatedDroneTest, AnnouncesItselfOnceASecondFromTheAddressThatItNames) {
    const QNetworkDatagram datagram = NextBeacon();
    QByteArray bytes = datagram.data();
    const Frame beacon = Unpack(bytes);
    EXPECT_EQ(beacon.id, 232);
    EXPECT_EQ(beacon.payload.left(16), "SIM0007" + QByteArray(9, '\0'));
    EXPECT_EQ(beacon.payload.mid(16, 16).data(), datagram.senderAddress().toString());
    EXPECT_EQ(beacon.payload.mid(32), Bytes("07 02 ff 00"));

    drone.Advance(3s);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(NextBeacon().data().mid(6, 36), beacon.payload) << "beacon " << i;
}

TEST_F(SimulatedDroneTest, BeginsALinkWithItsStatusAndReportsItsFlightTenTimesASecond) {
    ASSERT_TRUE(Link());
    EXPECT_EQ(NextFrame().id, 231);

    drone.State().battery = 42;
    drone.Advance(2s);
    Next(231);
    int flightReports = 0;
    for (Frame frame = NextFrame(); frame.id != 0 && frame.id != 231; frame = NextFrame()) {
        if (frame.id == 206) {
            ++flightReports;
            EXPECT_EQ(frame.payload[31], 42);
        }
    }
    EXPECT_EQ(flightReports, 10);
}

TEST_F(SimulatedDroneTest, AnswersATakeOffAndReportsTheClimb) {
    ASSERT_TRUE(Link());
    link.write(TakeOffFrame);
    EXPECT_EQ(Next(209), Bytes("0700 0500 17 01 00"));

    drone.Advance(3s);
    std::vector<int> heights{0};
    Frame frame = NextFrame();
    for (; frame.id != 0 && frame.id != 209; frame = NextFrame()) {
        if (frame.id != 206) continue;
        const int height = Short(frame.payload, 26);
        EXPECT_GE(height, heights.back());
        EXPECT_LE(height, heights.back() + 10) << "faster than a metre a second";
        heights.push_back(height);
    }
    EXPECT_EQ(frame.payload, Bytes("0700 0500 17 ff 00"));
    EXPECT_EQ(Short(Next(206), 26), 100);
    EXPECT_EQ(Next(207)[95], 1) << "flying";
}

TEST_F(SimulatedDroneTest, FliesAsTheSticksSayUntilTheyFallSilent) {
    ASSERT_TRUE(Link());
    link.write(TakeOffFrame);
    Next(209);
    drone.Advance(3s);

    QUdpSocket sticks;
    sticks.writeDatagram(Pack(69, Bytes("e803 0000 0000 0000 0000 00")), drone.State().address, 8085);
    ASSERT_TRUE(WaitFor([this] { return drone.Heard(DroneMessage::ManualControl).has_value(); }));
    drone.Advance(500ms);
    EXPECT_GT(drone.Flight().Speed().ahead, 50);
    drone.Advance(2s);
    EXPECT_EQ(drone.Flight().Speed().ahead, 0);
    EXPECT_GT(drone.Flight().X(), 20);
    EXPECT_EQ(drone.Flight().Y(), 0);
}

TEST_F(SimulatedDroneTest, ObeysOnlyFlightCommandsForItsNumber) {
    SimulatedDrone other({.address = LoopbackAddress(3), .announceTo = LoopbackAddress(1), .id = 9});
    ASSERT_TRUE(other.TurnOn());
    QUdpSocket everyone;
    everyone.bind(LoopbackAddress(1));
    everyone.writeDatagram(TakeOffFor("0800 0a00"), QHostAddress("127.255.255.255"), 8085);
    ASSERT_TRUE(WaitFor([&] { return drone.Heard(TakeOff) && other.Heard(TakeOff); }));
    EXPECT_EQ(drone.Heard(TakeOff)->param1, 100);
    EXPECT_FALSE(drone.Flight().Airborne());
    EXPECT_TRUE(other.Flight().Airborne());
}

TEST(SimulatedDroneFlightTest, MovesAndTurnsFromWhereItLooks) {
    SimulatedDroneFlight flight;
    EXPECT_FALSE(flight.Move(100, 0, 0, 60)) << "on the ground";
    flight.TakeOff(100);
    flight.Step(5s);
    EXPECT_TRUE(flight.Turn(90, 60));
    flight.Step(5s);
    EXPECT_TRUE(flight.Move(200, 50, 30, 100));
    flight.Step(1s);
    EXPECT_TRUE(flight.Busy());
    flight.Step(5s);
    EXPECT_FALSE(flight.Busy());
    EXPECT_NEAR(flight.X(), -50, 0.01);
    EXPECT_NEAR(flight.Y(), 200, 0.01);
    EXPECT_EQ(flight.Height(), 130);
    EXPECT_FALSE(flight.Move(0, 0, 5000, 60)) << "above its ceiling";

    flight.Disarm();
    flight.Step(1s);
    EXPECT_EQ(flight.Height(), 0);
    EXPECT_FALSE(flight.Airborne());
}

TEST(SimulatedDroneFlightTest, CountsItsWayFromWhereItTookOffAndLookedThen) {
    SimulatedDroneFlight flight;
    flight.TakeOff(100);
    flight.Step(5s);
    flight.Turn(90, 60);
    flight.Step(5s);
    flight.Move(200, 0, 0, 100);
    flight.Step(5s);
    EXPECT_NEAR(flight.SinceTakeOff().right, -200, 1);
    flight.Land();
    flight.Step(5s);

    flight.TakeOff(100);
    flight.SetStickSpeed(33);
    flight.Step(5s);
    flight.Move(100, -40, 0, 100);
    flight.Step(5s);
    EXPECT_NEAR(flight.SinceTakeOff().ahead, 100, 1);
    EXPECT_NEAR(flight.SinceTakeOff().right, 40, 1);
    flight.Steer({.right = 1000});
    flight.Step(400ms);
    EXPECT_NEAR(flight.Speed().right, 33, 0.1);
    EXPECT_NEAR(flight.Speed().ahead, 0, 0.1);
}

TEST_F(SimulatedDroneTest, AnswersAsATestTellsIt) {
    ASSERT_TRUE(Link());
    const auto answer = [](const char* result) { return Bytes("03000000 0700 05") + Bytes(result) + '\0'; };

    link.write(PhotoFrame);
    EXPECT_EQ(Next(230).left(9), answer("01"));

    drone.Answer(TakePhoto, 3, "no card");
    link.write(PhotoFrame);
    EXPECT_EQ(Next(230), answer("03") + "no card" + QByteArray(57, '\0'));

    drone.Ignore(TakePhoto);
    const auto photosAskedFor = [this] { return drone.TimesHeard(DroneMessage::SystemCommand); };
    link.write(PhotoFrame);
    ASSERT_TRUE(WaitFor([&] { return photosAskedFor() == 3; }));
    drone.Acknowledge(TakePhoto, 2);
    EXPECT_EQ(Next(230).left(9), answer("02"));

    drone.AnswerAsUsual(TakePhoto);
    drone.Delay(TakePhoto, 30s);
    link.write(PhotoFrame);
    ASSERT_TRUE(WaitFor([&] { return photosAskedFor() == 4; }));
    drone.Advance(29s);
    drone.Warn(135);
    drone.Advance(1s);
    Next(253);
    EXPECT_EQ(Next(230).left(9), answer("01"));
}

class SimulatedDroneUploadTest : public SimulatedDroneTest, public testing::WithParamInterface<Upload> {};

TEST_P(SimulatedDroneUploadTest, AnswersTheHeaderAndThenTheContent) {
    const QByteArray program = "print('fly')";
    const QByteArray header = Bytes("00000000 0c000000") + QByteArray(40, '\0') + Bytes("0700 03 000000") +
                              QCryptographicHash::hash(program, QCryptographicHash::Md5) +
                              QByteArray("fly.py").leftJustified(50, '\0');
    ASSERT_TRUE(Link());
    link.write(Pack(227, header));
    std::vector<int> answers{Next(213)[8]};

    QTcpSocket file;
    file.connectToHost(drone.State().address, 8866);
    ASSERT_TRUE(WaitFor([&] { return file.state() == QTcpSocket::ConnectedState; }));
    file.write(GetParam().sent);
    file.disconnectFromHost();
    answers.push_back(Next(213)[8]);
    EXPECT_EQ(answers, GetParam().answers);

    if (answers.back() != 3) {
        EXPECT_THAT(drone.Files(), IsEmpty());
        return;
    }
    EXPECT_EQ(drone.Files().at(0).name, "fly.py");
    EXPECT_EQ(drone.Files().at(0).content, program);
    link.write(Pack(227, header));
    EXPECT_EQ(Next(213)[8], 3) << "already there";
}

INSTANTIATE_TEST_SUITE_P(Files, SimulatedDroneUploadTest,
                         testing::Values(Upload{"Whole", "print('fly')", {2, 3}}, Upload{"Short", "print('fl", {2, 1}},
                                         Upload{"Long", "print('fly')\n\n", {2, 1}}, Upload{"Empty", "", {2, 1}},
                                         Upload{"Changed", "print('FLY')", {2, 2}}),
                         [](const auto& info) { return info.param.name; });

TEST_F(SimulatedDroneTest, MisbehavesOnDemand) {
    const auto linkEnded = [this] { return link.state() == QTcpSocket::UnconnectedState; };
    ASSERT_TRUE(Link());
    Next(207);

    drone.GoSilent();
    drone.Advance(10s);
    drone.SpeakAgain();
    drone.SendHalfFrame();
    drone.EndLink();
    ASSERT_TRUE(WaitFor(linkEnded));
    EXPECT_EQ(link.readAll().size(), 52) << "half of the statistics and nothing else";

    drone.RefuseLinks();
    link.connectToHost(drone.State().address, 8888);
    ASSERT_TRUE(WaitFor(linkEnded));
    EXPECT_EQ(link.error(), QTcpSocket::ConnectionRefusedError);
}

TEST_F(SimulatedDroneTest, KeepsItsLinkWhenItMovesToAnotherAddress) {
    ASSERT_TRUE(Link());
    const QHostAddress newAddress = LoopbackAddress(4);
    ASSERT_TRUE(drone.ChangeAddress(newAddress));
    NextBeacon();
    drone.Advance(1s);
    const QNetworkDatagram beacon = NextBeacon();
    EXPECT_EQ(beacon.senderAddress(), newAddress);
    EXPECT_EQ(beacon.data().mid(22, 16).data(), newAddress.toString());
    link.write(PhotoFrame);
    EXPECT_EQ(Next(230)[7], 1);
}

TEST_F(SimulatedDroneTest, NoticesWhatIsNoMessage) {
    ASSERT_TRUE(Link());
    QByteArray broken = PhotoFrame;
    broken[20] = 0x55;
    link.write(broken + PhotoFrame);
    EXPECT_EQ(Next(230)[7], 1);
    EXPECT_EQ(drone.NoiseBytes(), broken.size());
    EXPECT_EQ(drone.Commands().size(), 1);
}

TEST(SimulatedDroneFlightTest, FliesFigures) {
    const struct {
        const char* name;
        std::function<bool(SimulatedDroneFlight&)> fly;
        std::chrono::milliseconds time;
        std::array<double, 3> halfway, end;
    } cases[] = {
        {"circle", [](auto& flight) { return flight.Circle(100); }, 6284ms, {200, 0, 100}, {0, 0, 100}},
        {"loop", [](auto& flight) { return flight.VerticalCircle(100); }, 6284ms, {0, 0, 300}, {0, 0, 100}},
        {"bounce", [](auto& flight) { return flight.Bounce(50, 1); }, 2000ms, {0, 0, 150}, {0, 0, 100}},
        {"curve",
         [](auto& flight) { return flight.Curve(200, 0, 0, 100, true); },
         2571ms,
         {100, 50, 100},
         {200, 0, 100}},
    };
    for (const auto& [name, fly, time, halfway, end] : cases) {
        SimulatedDroneFlight flight;
        EXPECT_FALSE(fly(flight)) << name << " on the ground";
        flight.TakeOff(100);
        flight.Step(5s);
        ASSERT_TRUE(fly(flight)) << name;
        const auto expectAt = [&](const std::array<double, 3>& place) {
            EXPECT_NEAR(flight.X(), place[0], 3) << name;
            EXPECT_NEAR(flight.Y(), place[1], 3) << name;
            EXPECT_NEAR(flight.Height(), place[2], 3) << name;
        };
        flight.Step(time / 2);
        expectAt(halfway);
        EXPECT_TRUE(flight.Busy()) << name;
        flight.Step(time / 2 + 20ms);
        expectAt(end);
        EXPECT_FALSE(flight.Busy()) << name;
    }
}
