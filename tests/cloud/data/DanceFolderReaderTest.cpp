#include "cloud/data/DanceFolderReader.h"

#include "engine/data/Log.h"
#include "Files.h"

#include <gmock/gmock.h>
#include <QTemporaryDir>

using testing::ElementsAre;

namespace {

class DanceFolderReaderTest : public testing::Test {
protected:
    void Write(const QString& name, const QByteArray& contents) { WriteFile(m_Folder.filePath(name), contents); }
    // The drone stands at 1, 2 and 0.5 metres of height; x grows by a centimetre a frame.
    void WriteDrone(const QString& number, char row, int frames) {
        QByteArray bytes(44, 0);
        bytes[3] = row;
        for (int i = 0; i < frames; ++i)
            bytes +=
                QByteArray::fromHex("64 00 c8 00 32 00 01 02 03 04 18 fc").replace(0, 1, QByteArray(1, char(100 + i)));
        Write("dancestep" + number + ".dac", bytes);
    }
    void WriteHeader(const QByteArray& numbers, const QByteArray& room = "0 0 0 0 0 0") {
        Write("dancestep_header.dac", "V2.0.0\n" + numbers + '\n' + room + '\n');
    }
    auto Load(StoreMode storeMode = StoreMode::Universal, QVector3D offset = {}) {
        return DanceFolderReader::LoadDanceStepFile(m_Folder.path(), storeMode, offset);
    }

    QTemporaryDir m_Folder;
    LogCapture m_Log;
};

}  // namespace

TEST_F(DanceFolderReaderTest, ListsTheDronesByTheirNumbers) {
    for (const char* name : {"dancestep10.dac", "dancestep2.dac", "dancestep1.dac", "dancestepA.dac", "notes.dac",
                             "dancestep99999999999.dac", "dancestep3.dac.bak"}) {
        Write(name, {});
    }
    EXPECT_THAT(DanceFolderReader::GetDanceStepIds(m_Folder.path()), ElementsAre(1, 2, 10));
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "将dancestep99999999999.dac内的非负整数提取失败!"));
}

TEST_F(DanceFolderReaderTest, ReadsEveryFrame) {
    WriteHeader("0.100000 30.0 2 2");
    WriteDrone("4", 0, 3);
    WriteDrone("12", 1, 3);
    const auto show = Load(StoreMode::Universal, {0.5f, -1, 0});
    ASSERT_TRUE(show);
    EXPECT_EQ(show->DroneCount(), 2);
    EXPECT_EQ(show->FrameCount(), 3);
    EXPECT_THAT(show->DanceStepId, ElementsAre(4, 12));
    EXPECT_FLOAT_EQ(show->x[1][0], 1.5);
    EXPECT_FLOAT_EQ(show->x[1][2], 1.52);
    EXPECT_FLOAT_EQ(show->y[1][2], 1);
    EXPECT_FLOAT_EQ(show->z[1][2], 0.5);
    EXPECT_THAT(std::tuple(show->r[1][2], show->g[1][2], show->b[1][2], show->ctr[1][2]),
                testing::FieldsAre(1, 2, 3, 4));
    EXPECT_EQ(show->yaw[1][2], -1000);

    EXPECT_FLOAT_EQ(Load(StoreMode::Program, {0.5f, -1, 0})->x[1][0], 1) << "it knows its place";
    EXPECT_THAT(DanceFolderReader::GetTakeOffPosition(m_Folder.path()),
                ElementsAre(testing::Pair(4, QVector3D(1, 0.5f, 2)), testing::Pair(12, QVector3D(1, 0.5f, 2))));
}

TEST_F(DanceFolderReaderTest, ADamagedDroneCostsOnlyItself) {
    WriteHeader("0.100000 30.0 4 4");
    WriteDrone("0", 0, 3);
    WriteDrone("1", 1, 1);   // short
    WriteDrone("2", 17, 3);  // not in this show
    WriteDrone("3", 3, 3);
    QFile(m_Folder.filePath("dancestep3.dac")).resize(44 + 12 + 5);
    const auto show = Load();
    ASSERT_TRUE(show);
    EXPECT_THAT(show->y[0], ElementsAre(2, 2, 2));
    EXPECT_THAT(show->y[1], ElementsAre(2, 0, 0));
    EXPECT_THAT(show->y[2], ElementsAre(0, 0, 0));
    EXPECT_THAT(show->y[3], ElementsAre(2, 0, 0));
    EXPECT_EQ(m_Log.Lines().size(), 2);
}

TEST_F(DanceFolderReaderTest, BelievesAHeaderOnlyWhatTheFilesHold) {
    EXPECT_FALSE(Load()) << "no header";
    WriteDrone("0", 0, 30);
    struct Case {
        const char* header;
        bool isRight;
    };
    const Case cases[] = {{"1.000000 30.0 1 1", true},
                          {"1.100000 30.0 1 1", true},  // as some are
                          {"2.100000 30.0 1 1", false},
                          {"1e30 30.0 1 1", false},
                          {"-1 30.0 1 1", false},
                          {"1.000000 30.0 2 2", false},
                          {"1.000000 30.0 2000000000 1", false},
                          {"1.000000 30.0 -1 -1", false},
                          {"1.000000 30.0", false},
                          {"", false}};
    for (const auto& [header, isRight] : cases) {
        WriteHeader(header);
        const auto show = Load();
        EXPECT_EQ(show.has_value(), isRight) << header;
        if (show) {
            EXPECT_EQ(show->FrameCount(), 30) << header;
        }
    }
}

TEST_F(DanceFolderReaderTest, KnowsWhereTheFirstDroneIsSetDown) {
    const auto offset = [&](StoreMode storeMode = StoreMode::Universal) {
        return DanceFolderReader::GetDanceStepOffset(storeMode, m_Folder.path());
    };
    EXPECT_EQ(offset(), QPointF());
    EXPECT_TRUE(m_Log.Contains(LogLevel::Warning, "offset.txt"));
    Write("offset.txt", "xoffset:0.5\nyoffset:-1.25");
    EXPECT_EQ(offset(), QPointF(0.5, -1.25));
    EXPECT_EQ(offset(StoreMode::Program), QPointF());
    Write("offset.txt", "xoffset:0.5\nyoffset");
    EXPECT_EQ(offset(), QPointF(0.5, 0));
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "偏移值失败"));
}

TEST_F(DanceFolderReaderTest, TellsTheRoomOfAShow) {
    struct Case {
        const char* numbers;
        const char* room;
        float frameRate, length, width, height;
    };
    const Case cases[] = {
        {"10 30.0 4 4", "-1.200000 1.300000 -0.500000 0.500000 0.000000 2.000000", 30, 300, 100, 200},
        {"10 24.9 4 4", "0 0 0 0 0 0", 24, 50, 50, 0},
        {"10 30.0 4 4", "-1.2 1.3 -0.5 wide 0 2", 30, 300, 50, 0},
    };
    const auto range = [&] { return DanceFolderReader::GetDanceStepFlightRange(m_Folder.path(), {0.5, 0}); };
    EXPECT_EQ(range().maxLength, 50) << "without a header";
    for (const auto& [numbers, room, frameRate, length, width, height] : cases) {
        WriteHeader(numbers, room);
        EXPECT_EQ(range().targetFrameRate, frameRate) << room;
        EXPECT_FLOAT_EQ(range().maxLength, length) << room;
        EXPECT_FLOAT_EQ(range().maxWidth, width) << room;
        EXPECT_FLOAT_EQ(range().maxHeight, height) << room;
    }
}
