/*
 * Creates shows from ready drones and checks what reaches the disk and the catalogue. Each test
 * calls CreateDanceFile with drones and a timestamp, which becomes the folder's name, then reads
 * the result back in two ways: DronesOf counts the drones in the folder and Catalogue loads the
 * list afresh. Asking both shows whether folder and catalogue still agree, also after a call that
 * failed.
 */
#include "formation/folder/CreateDanceFile.h"

#include "base/TestApplication.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "formation/TestShow.h"
#include "FullDisk.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

class CreateDanceFileTest : public testing::Test {
protected:
    CreateDanceFileTest() { GameEntry::Setting().SetString("LabProgramName", "Wave"); }

    ExternalDataComponent& Data() const { return GameEntry::ExternalData(); }
    QDir Shows() const { return Data().UserFolder() + "/ScratchDanceSteps"; }
    int DronesOf(const QString& show) const { return int(Data().GetDanceStepIds(Shows().filePath(show)).size()); }
    std::vector<std::pair<QString, int>> Catalogue() const {
        std::vector<std::pair<QString, int>> shows;
        for (const DanceStepInfo& show : Data().LoadDanceStepInfos(StoreMode::Program, LocationMode::QR))
            shows.emplace_back(show.fileFullPath, show.dronenum);
        return shows;
    }

    TestApplication m_Application;
    LogCapture m_Log;
};

}  // namespace

TEST_F(CreateDanceFileTest, EntersTheShowIntoTheCatalogue) {
    const quint64 first = 1767225600123, second = 1767225700456;
    ASSERT_TRUE(CreateDanceFile(ShortDance(2), first));
    // Whatever was loaded last: the user's own shows stay together.
    Data().LoadDanceStepInfos(StoreMode::Universal, LocationMode::QR);
    ASSERT_TRUE(CreateDanceFile(ShortDance(3), second));
    EXPECT_THAT(Catalogue(), ElementsAre(std::pair("1767225700456", 3), std::pair("1767225600123", 2)));

    // A used timestamp replaces its show: the entry keeps its second place and now counts one
    // drone instead of two.
    ASSERT_TRUE(CreateDanceFile(ShortDance(1), first)) << "the same program again";
    EXPECT_THAT(Catalogue(), ElementsAre(std::pair("1767225700456", 3), std::pair("1767225600123", 1)));
    EXPECT_EQ(DronesOf("1767225600123"), 1);
    // Hidden entries are listed too, so a working folder left behind would show up.
    EXPECT_THAT(Shows().entryList(QDir::AllEntries | QDir::NoDotAndDotDot | QDir::Hidden),
                ElementsAre("1767225600123", "1767225700456"));

    const DanceStepInfo show = Data().FullDanceStepInfos()[1];
    // The last nine digits of 1767225600123. The duration below is 255 frames at 30 a second, 8.5
    // s, in milliseconds.
    EXPECT_EQ(show.fileId, "225600123");
    EXPECT_EQ(show.duration, 8500);
    EXPECT_EQ(show.name, "Wave");
    EXPECT_EQ(show.positionType, 2);
}

TEST_F(CreateDanceFileTest, WhatGoesWrongLeavesTheFormerShow) {
    ASSERT_TRUE(CreateDanceFile(ShortDance(2), 17));
    EXPECT_FALSE(CreateDanceFile({}, 17));
    // A drone file of this show takes 44 + 255 * 12 = 3104 bytes, so 3103 is one byte short. The
    // size that succeeds has to come last, because the failures before it expect the former two
    // drones.
    for (const int bytes : {0, 100, 3103, 10'000}) {
        const FullDisk full(bytes);
        const bool isCreated = CreateDanceFile(ShortDance(3), 17).has_value();
        EXPECT_EQ(isCreated, bytes == 10'000) << bytes;
        EXPECT_EQ(DronesOf("17"), isCreated ? 3 : 2) << bytes;
        EXPECT_THAT(Catalogue(), ElementsAre(std::pair("17", isCreated ? 3 : 2))) << bytes;
    }
    EXPECT_THAT(Shows().entryList(QDir::AllEntries | QDir::NoDotAndDotDot | QDir::Hidden), ElementsAre("17"));
}

TEST_F(CreateDanceFileTest, AShowThatFitsNoMoreIntoTheCatalogueIsNone) {
    for (const quint64 timestamp : {17, 18, 19}) ASSERT_TRUE(CreateDanceFile(ShortDance(2), timestamp));
    // 0.1 s gives three frames and a drone file of 44 + 3 * 12 = 80 bytes, small enough that 700
    // bytes stop the catalogue and not the show itself.
    ScratchDanceInfo shortest(0);
    shortest.SetInitialPosition(0, 0);
    shortest.WaitSeconds(0.1f);
    {
        const FullDisk full(700);
        EXPECT_FALSE(CreateDanceFile({shortest}, 17));
    }
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "the catalogue can't be written"));
    EXPECT_EQ(DronesOf("17"), 2);
    EXPECT_THAT(Catalogue(), ElementsAre(std::pair("19", 2), std::pair("18", 2), std::pair("17", 2)));
}
