#include "programming/works/SkillLibrary.h"

#include "Files.h"
#include "FullDisk.h"

#include <gmock/gmock.h>
#include <QDir>
#include <QFile>
#include <QTemporaryDir>

using testing::ElementsAre;

static constexpr const char* Program = R"({"blocks":{}})";

class SkillLibraryTest : public testing::Test {
protected:
    void Put(const QString& path, const QByteArray& text = Program) const { WriteFile(m_Folder.filePath(path), text); }
    QStringList Files() const { return QDir(m_Folder.filePath("SingleProgram")).entryList(QDir::Files, QDir::Name); }
    std::vector<std::string> Names() const {
        std::vector<std::string> names;
        for (const SkillInfo& record : m_Library.LoadSkillInfos()) names.push_back(record.ProgramName.toStdString());
        return names;
    }
    QByteArray Index() const {
        QFile file(m_Folder.filePath("SingleSkillInfos.json"));
        return file.open(QFile::ReadOnly) ? file.readAll() : "none";
    }
    SkillInfo Save(const QString& name, int blockNumber = 5) {
        m_Clock.Advance(60);
        SkillInfo record{.BlockNumber = blockNumber,
                         .BlockJsonFileName = name + "-0@20240101_093015123.json",
                         .ProgramName = name,
                         .CreateTime = m_Clock.Now().toMSecsSinceEpoch()};
        EXPECT_TRUE(m_Library.SaveProgram(record, Program));
        return record;
    }

    QTemporaryDir m_Folder;
    ManualClock m_Clock;
    SkillLibrary m_Library{m_Folder.path(), SkillFormProgramMode::SingleProgram, m_Clock};
};

TEST_F(SkillLibraryTest, FindsProgramsThatOnlyTheFolderKnows) {
    const QDateTime now = m_Clock.Now();
    struct Case {
        const char* file;
        const char* name;
        QDateTime time;
        int locationMode = 0;
    };
    const QDateTime morning({2024, 1, 1}, {9, 30, 15, 123}), wholeSecond({2024, 1, 1}, {9, 30, 15});
    for (const auto& [file, name, time, locationMode] :
         {Case{"abc-0@20240101_093015123.json", "abc", morning},
          Case{"abc-2@20240101_093015123.json", "abc", morning, 2},
          Case{"x@20240101_093015123.json", "Manual addition", morning},
          Case{"abc-20240101_093015123.json", "abc", morning},
          Case{"20240101_093015.json", "Manual addition", wholeSecond},
          Case{"20240101_093015123.json", "Manual addition", morning}, Case{"hello.json", "Manual addition", now},
          Case{"a long name without a time.json", "Manual addition", now}}) {
        Put(QString("SingleProgram/") + file);
        const auto records = m_Library.LoadSkillInfos();
        ASSERT_EQ(records.size(), 1u);
        EXPECT_EQ(records[0].ProgramName, name) << file;
        EXPECT_EQ(records[0].CreateTime, time.toMSecsSinceEpoch()) << file;
        EXPECT_EQ(int(records[0].LocationMode), locationMode) << file;
        QFile::remove(m_Folder.filePath(QString("SingleProgram/") + file));
    }
    EXPECT_TRUE(m_Library.LoadSkillInfos().empty());
    EXPECT_EQ(Index(), "");
}

TEST_F(SkillLibraryTest, NeverGivesACreationTimeTwice) {
    for (const char* file : {"a.json", "b.json", "c-0@20240101_093015123.json", "d-0@20240101_093015123.json"})
        Put(QString("SingleProgram/") + file);
    std::set<qint64> times;
    for (const SkillInfo& record : m_Library.LoadSkillInfos()) times.insert(record.CreateTime);
    EXPECT_EQ(times.size(), 4u);
}

TEST_F(SkillLibraryTest, SavesAProgramInPlaceOfItsLastVersion) {
    Save("one");
    SkillInfo record = Save("two");
    Save("three");
    record.BlockNumber = 9;
    EXPECT_TRUE(m_Library.SaveProgram(record, R"({"new":1})"));
    EXPECT_THAT(Names(), ElementsAre("three", "two", "one"));
    EXPECT_EQ(m_Library.LoadSkillInfos()[1].BlockNumber, 9);
    EXPECT_EQ(m_Library.ReadProgram(record), R"({"new":1})");
}

// Nothing that was built gets lost, whatever happened to the index.
TEST_F(SkillLibraryTest, MakesADamagedIndexAnew) {
    Save("one");
    for (const char* damage : {"[{\"SNCode\":", "{}", "[{\"CreateTime\":[]}]"}) {
        Put("SingleSkillInfos.json", damage);
        EXPECT_THAT(Names(), ElementsAre("one")) << damage;
        Put("SingleSkillInfos.json", damage);
        const SkillInfo two = Save("two");
        EXPECT_THAT(Names(), testing::UnorderedElementsAre("one", "two")) << damage;
        EXPECT_TRUE(m_Library.Delete(two));
    }
}

TEST_F(SkillLibraryTest, LeavesEverythingAsItWasOnAFullDisk) {
    const SkillInfo record = Save("one");
    const QByteArray index = Index();
    {
        const FullDisk disk(5);
        SkillInfo changed = record;
        EXPECT_FALSE(m_Library.SaveProgram(changed, R"({"new":1})"));
        EXPECT_FALSE(m_Library.Copy(record));
    }
    EXPECT_EQ(m_Library.ReadProgram(record), Program);
    EXPECT_EQ(Index(), index);
}

TEST_F(SkillLibraryTest, TellsADamagedProgram) {
    const SkillInfo record = Save("one");
    for (const char* damage : {"", "{\"blocks\":", "[]"}) {
        Put("SingleProgram/" + record.BlockJsonFileName, damage);
        EXPECT_FALSE(m_Library.ReadProgram(record)) << damage;
    }
    EXPECT_FALSE(m_Library.ReadProgram({.BlockJsonFileName = "../SingleSkillInfos.json"}));
    EXPECT_EQ(m_Library.ReadProgram({.BlockJsonFileName = "gone.json", .BlockJsonData = Program}), Program);
}

TEST_F(SkillLibraryTest, ReadsProgramsWhoseApostrophesAreEscaped) {
    const SkillInfo record = Save("one");
    Put("SingleProgram/" + record.BlockJsonFileName, R"({"text":"it\'s"})");
    EXPECT_EQ(m_Library.ReadProgram(record), R"({"text":"its"})");
}

TEST_F(SkillLibraryTest, IgnoresFilesThatWereNeverFinished) {
    Save("one");
    Put("SingleProgram/one-0@20240101_093015123.json.Ab12Cd");
    EXPECT_THAT(Names(), ElementsAre("one"));
}

TEST_F(SkillLibraryTest, RenamesAProgramWithItsFile) {
    const SkillInfo abc = Save("abc");
    Save("other");
    EXPECT_TRUE(m_Library.Rename(abc, "x-y@z/..\\"));
    EXPECT_EQ(Files(), QStringList({"other-0@20240101_093015123.json", "x_y_z_.._-0@20240101_093015123.json"}));
    EXPECT_THAT(Names(), ElementsAre("other", "x-y@z/..\\"));
    EXPECT_EQ(m_Library.LoadSkillInfos()[1].BlockNumber, 5);
}

TEST_F(SkillLibraryTest, RenamesAFileThatTheUserHasPutThere) {
    Put("SingleProgram/my-own-work.json");
    EXPECT_TRUE(m_Library.Rename(m_Library.LoadSkillInfos().at(0), "mine"));
    EXPECT_EQ(Files(), QStringList("mine-0@own-work.json"));
}

TEST_F(SkillLibraryTest, KeepsTheFileWhereAnotherProgramHasTheNewName) {
    const SkillInfo abc = Save("abc", 1);
    Save("other", 2);
    EXPECT_TRUE(m_Library.Rename(abc, "other"));
    EXPECT_THAT(Names(), ElementsAre("other", "other"));
    EXPECT_EQ(Files().size(), 2);
    EXPECT_TRUE(m_Library.Delete(abc));
    EXPECT_EQ(m_Library.LoadSkillInfos().at(0).BlockNumber, 2);
}

TEST_F(SkillLibraryTest, CopiesAProgram) {
    const SkillInfo source = Save("abc");
    EXPECT_TRUE(m_Library.Bind(source, "SN1", ProgramSkillLevel::GoldenSkill, {}));
    EXPECT_TRUE(m_Library.Copy(source));
    EXPECT_TRUE(m_Library.Copy(source));  // in the same moment
    const auto records = m_Library.LoadSkillInfos();
    ASSERT_EQ(records.size(), 3u);
    EXPECT_GT(records[0].CreateTime, records[1].CreateTime);
    EXPECT_EQ(records[0].ProgramSkillLevel, ProgramSkillLevel::None);
    EXPECT_EQ(records[0].SNCode, "SN1");
    EXPECT_EQ(m_Library.ReadProgram(records[0]), Program);
}

TEST_F(SkillLibraryTest, GivesALevelToOneProgramOnly) {
    const SkillInfo first = Save("first"), second = Save("second");
    for (const SkillInfo& record : {first, second})
        EXPECT_TRUE(m_Library.Bind(record, {}, {}, SpecialSkillLevel::Shield));
    const auto records = m_Library.LoadSkillInfos();
    EXPECT_EQ(records[0].SpecialSkillLevel, SpecialSkillLevel::Shield);
    EXPECT_EQ(records[1].SpecialSkillLevel, SpecialSkillLevel::None);
}

TEST_F(SkillLibraryTest, TakesOverWhatEarlierVersionsLeft) {
    Put("Program/old-20200102_030405006.json");
    Put("AllSkillInfos.txt", R"({"SingleSkillInfos": [{"Index": 1, "SNCode": null, "BlockNumber": 7,
        "BlockJsonFileName": "old-20200102_030405006.json", "ProgramName": "Old", "UploadTime": "",
        "CreateTime": "2020/1/2 3:04:05", "MachineType": 1, "Synchronized": false}], "TeamSkillInfos": []})");
    const auto records = m_Library.LoadSkillInfos();
    ASSERT_EQ(records.size(), 1u);
    EXPECT_EQ(records[0].ProgramName, "Old");
    EXPECT_EQ(records[0].BlockNumber, 7);
    EXPECT_EQ(records[0].CreateTime, QDateTime({2020, 1, 2}, {3, 4, 5}).toMSecsSinceEpoch());
    EXPECT_FALSE(QFile::exists(m_Folder.filePath("AllSkillInfos.txt")));
    EXPECT_EQ(m_Library.LoadSkillInfos(), records);
}
