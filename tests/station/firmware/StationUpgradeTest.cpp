#include "engine/data/Log.h"
#include "Files.h"
#include "station/firmware/FirmwareFile.h"
#include "station/firmware/FlightCommand.h"
#include "station/StationTest.h"

#include <gmock/gmock.h>
#include <QTemporaryDir>

namespace {

using Target = NyraMiniUWBFirmwareUpdateTool::Target;
using State = StationUpgradeStatus::State;

const std::vector<QByteArray> Parts{QByteArray(600, 'b'), QByteArray(20, 'B'),   QByteArray(700, 't'),
                                    QByteArray(30, 'T'),  QByteArray(1000, 'a'), QByteArray(513, 'A')};

TEST(NyraMiniUWBFirmwareUpdateTool, CutsAFirmwareIntoFrames) {
    std::vector<QByteArray> sent;
    NyraMiniUWBFirmwareUpdateTool tool(UWBFirmwareFile::ReadInfo(MakeFirmwareFile(Parts)), true,
                                       [&](const QByteArray& frame) { sent.push_back(frame); });
    EXPECT_FALSE(tool.SendFirmIndex(0));
    tool.UpdateOnlyNew(Target::OtherStations, NyraMiniUWBFirmwareUpdateTool::App);
    tool.SendUpdateCmdAsync();
    for (int i = 0; tool.SendFirmIndex(i); ++i) {
    }

    ASSERT_EQ(sent.size(), 5u);
    const auto word = [&](int frame, int offset) { return qFromLittleEndian<quint16>(sent[frame].data() + offset); };
    constexpr int Content = 7;  // behind the wrapping
    EXPECT_EQ(sent[0].size(), 73);
    EXPECT_EQ(word(0, 5), 0xFFFF);
    EXPECT_EQ(sent[0].mid(Content + 20, 2), QByteArray("\x02\x01"));  // the application of stations
    EXPECT_EQ(sent[0].mid(Content + 27, 5), QByteArray("\x02\x0a\x00\x01\x02", 5));
    EXPECT_EQ(sent[0][Content + 46], 1);

    const std::vector<int> offsets{0, 512, 0, 512}, lengths{512, 488, 512, 1};
    for (int i = 0; i < 4; ++i) {
        EXPECT_EQ(sent[i + 1].size(), lengths[i] + 66);
        EXPECT_EQ(word(i + 1, 5), i == 3 ? 0xFFFE : i);
        EXPECT_EQ(word(i + 1, Content + 47), offsets[i]);
        EXPECT_EQ(word(i + 1, Content + 51), lengths[i]);
        EXPECT_EQ(sent[i + 1][Content + 55], i < 2 ? 'a' : 'A');
    }

    tool.UpdateOnlyNew(Target::Tags, NyraMiniUWBFirmwareUpdateTool::Both);  // comes before the others
    EXPECT_EQ(tool.FrameCount(), 2 + 1 + 2 + 1);
    tool.UpdateFinishOne();
    EXPECT_EQ(tool.FrameCount(), 4);
    tool.UpdateFinishOne();
    EXPECT_FALSE(tool.IsNeedUpdate());
}

TEST(FlightCommand, WrapsWhatIsPassedOn) {
    const QByteArray frame =
        FlightCommand::SendDataByProtocol(QByteArray(29, 'x'), {.uuids = {"station1", "station2"}});
    EXPECT_EQ(frame.size(), 73);
    EXPECT_EQ(frame.mid(2, 2), QByteArray("\x49\x00", 2));
    EXPECT_EQ(frame.mid(13, 2), QByteArray("\x2a\x00", 2));
    EXPECT_EQ(frame.mid(26, 16), "station1station2");
    EXPECT_EQ(frame.back(), char(PacketHandlerBase::GetSumCrc(frame.chopped(1))));
}

class StationUpgradeTest : public StationTest {
protected:
    QString Save(const QByteArray& file) {
        const QString path = m_Folder.filePath("QZ_UWB.bin");
        WriteFile(path, file);
        m_FirmwareMD5 = MD5Of(file);
        return path;
    }
    State Ended(double frame = 0.02) {
        EXPECT_TRUE(Until([this] { return m_Module.UpgradeStatus().state != State::Running; }, frame));
        return m_Module.UpgradeStatus().state;
    }
    QByteArray VersionOf(int station) const { return m_Station.State().stations[station].version; }

    QTemporaryDir m_Folder;
    const QByteArray m_File = MakeFirmwareFile(Parts);
};

TEST_F(StationUpgradeTest, BringsANewFirmwareToAllStations) {
    m_Station.State().stations[1].version = m_Station.State().stations[0].version = QByteArray(4, '\x01');
    ASSERT_TRUE(Connect());
    const QString path = Save(m_File);
    EXPECT_TRUE(m_Module.SendUpgradeStation(path, true));
    EXPECT_FALSE(m_Module.SendUpgradeStation(path, true));  // one at a time
    EXPECT_EQ(Ended(), State::Succeeded);
    EXPECT_EQ(m_Module.UpgradeStatus().progress, 1);
    const QByteArray version("\x01\x02\x00\x00", 4);
    ASSERT_TRUE(Until([&] { return VersionOf(0) == version && VersionOf(1) == version; }));
    ASSERT_TRUE(Until([this] { return m_Station.PositionsDrones(); }));
}

TEST_F(StationUpgradeTest, ABadFileIsNoticedBeforeTheStationsHearOfIt) {
    ASSERT_TRUE(Connect());
    QByteArray damaged = m_File, other = m_File;
    damaged[900] = char(damaged[900] + 1);
    other[0] = 'X';
    const struct {
        const char* name;
        QByteArray file;
    } cases[] = {{"another kind of file", other},
                 {"cut off", m_File.first(690)},
                 {"an image is missing", m_File.chopped(100)},
                 {"no versions", MakeFirmwareFile(Parts, "new")},
                 {"nothing for stations", MakeFirmwareFile({"b", "B", "t", "T"})}};
    for (const auto& [name, file] : cases) {
        EXPECT_TRUE(m_Module.SendUpgradeStation(Save(file), false));
        EXPECT_EQ(m_Module.UpgradeStatus().state, State::BadFile) << name;
    }
    const QString path = Save(damaged);
    m_FirmwareMD5 = MD5Of(m_File);
    m_Module.SendUpgradeStation(path, false);
    EXPECT_EQ(m_Module.UpgradeStatus().state, State::BadFile);
    m_Module.SendUpgradeStation(m_Folder.filePath("nowhere"), false);
    EXPECT_EQ(m_Module.UpgradeStatus().state, State::BadFile);

    ASSERT_TRUE(m_Module.SendBytes(StationMessage::StationCalibrate{}.ToBytes()));
    ASSERT_TRUE(Until([this] { return m_Station.TimesHeard(StationCommand::Calibrate) == 1; }));
    EXPECT_EQ(m_Station.TimesHeard(StationCommand::SetMode), 0);
}

TEST_F(StationUpgradeTest, NoStationAnswersConsoleMessages) {
    const LogCapture log;
    float result = 0;
    RunFree(m_Module.UpgradeStation(result));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "handler:无订阅对象"));
    EXPECT_EQ(result, 0);
}

TEST_F(StationUpgradeTest, StationsThatGoAwayPositionAgainWhenTheyComeBack) {
    ASSERT_TRUE(Connect());
    m_Module.SendUpgradeStation(Save(m_File), false);
    ASSERT_TRUE(Until([this] { return m_Station.TimesHeard(StationCommand::Firmware) > 1; }, 0.02));
    EXPECT_FALSE(m_Station.PositionsDrones());
    m_Station.GoSilent();
    EXPECT_EQ(Ended(1), State::StationLost);
    const int heard = m_Station.TimesHeard(StationCommand::Firmware);
    m_Station.SpeakAgain();
    ASSERT_TRUE(Until([this] { return m_Station.PositionsDrones(); }));
    EXPECT_LE(m_Station.TimesHeard(StationCommand::Firmware), heard);
}

}  // namespace
