/*
 * Writes drones into a temporary folder and checks the files, partly through DanceFolderReader and
 * partly byte by byte. The reader shows that a dance survives the way to disk and back; the direct
 * checks pin the layout, where a mistake shared by writer and reader would stay hidden. Other
 * tests cover the heights from GetHeadInfo, the range of headings and the input that has to end in
 * an exception.
 */
#include "formation/folder/DanceFolderWriter.h"

#include "cloud/data/DanceFolderReader.h"
#include "Files.h"
#include "formation/TestShow.h"

#include <gmock/gmock.h>
#include <QCryptographicHash>
#include <QTemporaryDir>

using testing::ElementsAre;

namespace {

class DanceFolderWriterTest : public testing::Test {
protected:
    QByteArray Read(const QString& name) const { return ReadFile(m_Folder.filePath(name)); }
    QList<QByteArray> Header() const { return Read("dancestep_header.dac").split('\n'); }

    QTemporaryDir m_Folder;
};

// Never takes off, so its place stays fixed and its frames are just the seconds times 30.
ScratchDanceInfo Waiting(int planeId, double x, double y, float seconds) {
    ScratchDanceInfo drone(planeId);
    drone.SetInitialPosition(x, y);
    drone.WaitSeconds(seconds);
    return drone;
}

}  // namespace

TEST_F(DanceFolderWriterTest, WritesWhatIsReadBack) {
    std::vector drones = ShortDance(3);
    drones[1].Rotate(90, ScratchDanceInfo::Turn::Left);
    const HeadInfo head = WriteDanceFolder(drones, m_Folder.path());
    // Take-off, a second in the air, landing, and the turn with one frame for each degree. Only
    // drone 1 turns, so the longest drone sets the length and the others are filled up to it.
    EXPECT_EQ(head.DanceFrame, 180 + 30 + 45 + 90);
    const auto show = DanceFolderReader::LoadDanceStepFile(m_Folder.path(), StoreMode::Program, {});
    ASSERT_TRUE(show);
    EXPECT_THAT(show->DanceStepId, ElementsAre(0, 1, 2));
    EXPECT_EQ(show->x[2][0], 1);
    EXPECT_EQ(show->z[2][179], 1);
    EXPECT_EQ(show->g[2][179], 255);
    EXPECT_EQ(show->ctr[2][10], 1);
    // Hundredths of a degree, with left below zero; 344 is the last of the 345 frames.
    EXPECT_EQ(show->yaw[1][344], -9000);
    EXPECT_EQ(show->x[2][344], 1) << "waits on its place until the others have finished";
    EXPECT_EQ(show->g[2][344], 0);
}

TEST_F(DanceFolderWriterTest, TheHeaderSaysWhatTheFilesHold) {
    // The first drone has 15 frames and the second 95, so the show lasts 95 / 30 = 3.166667
    // seconds.
    const HeadInfo head = WriteDanceFolder({Waiting(2, 1, -2, 0.5), Waiting(10, 3, 0.125, 95 / 30.f)}, m_Folder.path());
    EXPECT_EQ(head.DanceFrame, 95);
    const QList<QByteArray> header = Header();
    ASSERT_EQ(header.size(), 6);
    EXPECT_EQ(header[0], "V2.0.0");
    EXPECT_EQ(header[1], "3.166667 30.0 2 2");
    EXPECT_EQ(header[2], "0.000000 3.000000 -2.000000 0.125000 1.000000 0.000000");
    EXPECT_EQ(header[3], QCryptographicHash::hash(Read("dancestep2.dac"), QCryptographicHash::Md5).toHex());
    EXPECT_EQ(header[4], QCryptographicHash::hash(Read("dancestep10.dac"), QCryptographicHash::Md5).toHex());
    // The smaller x of 1 and 3, and the smaller y of -2 and 0.125.
    EXPECT_EQ(Read("offset.txt"), "xoffset:1\nyoffset:-2");
    EXPECT_TRUE(Read("DanceStepInfo.txt").contains("\nQuads:2,Times:3.166667\n"));

    const QByteArray file = Read("dancestep10.dac");
    EXPECT_EQ(file.size(), 44 + 95 * 12);
    EXPECT_EQ(file.left(44).toHex(' '),
              "02 00 00 01 ab aa 4a 40 00 00 f0 41 02 00 00 00 00 00 00 41 "  // 3.17 s, 30 a second, 2 drones, 8
              "00 00 00 00 00 00 40 40 00 00 00 c0 00 00 00 3e 00 00 80 3f 00 00 00 00");
    // A y of 0.125 m is 12.5 cm, halfway between 12 and 13, and goes to 12.
    EXPECT_EQ(file.mid(44, 12).toHex(' '), "2c 01 0c 00 00 00 00 00 00 00 00 00") << "half a centimetre is even";
}

TEST_F(DanceFolderWriterTest, TellsHowLowAndHighDronesFly) {
    const auto flight = [](float secondsUp, double up) {
        std::vector drones = ShortDance(1, secondsUp);
        ScratchDanceInfo high(1);
        high.SetInitialPosition(0, 0);
        high.TakeOff();
        high.Move(ScratchDanceInfo::Direction::Up, up, 1);
        high.WaitSeconds(secondsUp);
        drones.push_back(high);
        return GetHeadInfo(drones);
    };
    // The second drone climbs 1 m above the 1 m of its take-off.
    EXPECT_NEAR(flight(1, 1).MaxZ, 2, 1e-6);
    // From the 90th frame in the air on; the take-off is still under way by then.
    EXPECT_NEAR(flight(1, 1).MinZ, 0.022, 0.03);
    EXPECT_EQ(GetHeadInfo({Waiting(0, 0, 0, 1)}).MinZ, 1) << "it doesn't rise";
}

TEST_F(DanceFolderWriterTest, RefusesWhatFilesCanNotTell) {
    // 327.67 m is 32767 cm, the most a signed 16-bit number holds; one centimetre more no longer
    // fits.
    EXPECT_NO_THROW(WriteDanceFolder({Waiting(0, 327.67, -327.67, 1)}, m_Folder.path()));
    EXPECT_THROW(WriteDanceFolder({Waiting(0, 327.68, 0, 1)}, m_Folder.path()), std::runtime_error);
    EXPECT_THROW(WriteDanceFolder({Waiting(0, 0, -1e9, 1)}, m_Folder.path()), std::runtime_error);
    EXPECT_THROW(WriteDanceFolder({ScratchDanceInfo(0)}, m_Folder.path()), std::runtime_error) << "it does nothing";
    EXPECT_THROW(WriteDanceFolder({}, m_Folder.path()), std::runtime_error);
    EXPECT_THROW(WriteDanceFolder(ShortDance(257), m_Folder.path()), std::runtime_error);
}

TEST_F(DanceFolderWriterTest, HeadingsStayWithinHalfATurn) {
    const std::pair<int, int> cases[] = {{180, 18000}, {-180, -18000}, {270, -9000}, {-270, 9000}, {1, 100}};
    for (const auto& [degrees, stored] : cases) {
        ScratchDanceInfo drone = Waiting(0, 0, 0, 1);
        // Rotate takes the size and the side apart. A turn of 270 to the right ends where 90 to
        // the left does, so -9000 is stored, while half a turn keeps the sign of its side.
        drone.Rotate(float(std::abs(degrees)),
                     degrees > 0 ? ScratchDanceInfo::Turn::Right : ScratchDanceInfo::Turn::Left);
        WriteDanceFolder({drone}, m_Folder.path());
        const auto show = DanceFolderReader::LoadDanceStepFile(m_Folder.path(), StoreMode::Program, {});
        EXPECT_NEAR(show->yaw[0][show->FrameCount() - 1], stored, 1) << degrees;
    }
}
