#include "programming/works/cloud/SkillMerge.h"

#include "base/TestApplication.h"

#include <gmock/gmock.h>
#include <QDirIterator>

using testing::ElementsAre;
using testing::Pair;
using testing::UnorderedElementsAre;

class SkillMergeTest : public testing::Test {
protected:
    // Of a time in seconds.
    static ProgramInfo InCloud(int time, const char* file, const char* program, const char* name = "cloud") {
        return {.blockJsonFileName = file,
                .programName = name,
                .createTime = 1000 * time,
                .blockJsonData = program,
                .skillType = 1};
    }
    void Save(int time, const char* file, const char* program, bool isSynchronized) {
        SkillInfo record{.BlockJsonFileName = file,
                         .ProgramName = "local",
                         .CreateTime = 1000 * time,
                         .Synchronized = isSynchronized};
        ASSERT_TRUE(m_Library.SaveProgram(record, program));
    }
    void Merge(const std::vector<ProgramInfo>& programInfos) { Merge(m_Library, programInfos); }
    void Merge(const SkillLibrary& library, const std::vector<ProgramInfo>& programInfos) {
        const auto records = SkillMerge(library, programInfos, m_Application.clock.Now()).Run();
        ASSERT_TRUE(records);
        m_Merged = *records;
    }
    // Names and programs of what the next visit finds.
    std::vector<std::pair<std::string, std::string>> Found() const {
        std::vector<std::pair<std::string, std::string>> found;
        for (const SkillInfo& record : m_Library.LoadSkillInfos()) {
            found.emplace_back(record.ProgramName.toStdString(),
                               m_Library.ReadProgram(record).value_or("none").toStdString());
        }
        return found;
    }
    QStringList Everything() const {  // in the data folder
        QStringList files;
        for (QDirIterator all(m_Application.folder.path(), QDir::Files, QDirIterator::Subdirectories); all.hasNext();)
            files += all.next();
        return files;
    }

    TestApplication m_Application;
    const SkillLibrary m_Library = SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram);
    std::vector<SkillInfo> m_Merged;
};

TEST_F(SkillMergeTest, TakesTheVersionOfTheCloud) {
    Save(1, "a.json", R"({"v":1})", true);
    Save(2, "only here.json", R"({"v":2})", false);
    Merge({InCloud(1, "a.json", R"({"v":10})"), InCloud(3, "new.json", R"({"v":3})")});
    EXPECT_THAT(Found(),
                ElementsAre(Pair("cloud", R"({"v":3})"), Pair("local", R"({"v":2})"), Pair("cloud", R"({"v":10})")));
    EXPECT_EQ(m_Library.LoadSkillInfos(), m_Merged);
}

TEST_F(SkillMergeTest, KeepsACopyOfWhatWasChangedHereOnly) {
    Save(1, "same.json", R"({"v":1})", false);  // its upload was never answered
    Save(2, "changed.json", R"({"v":"here"})", false);
    Save(3, "renamed here.json", R"({"v":3})", false);
    Save(4, "renamed at home.json", R"({"v":"old"})", true);
    Merge({InCloud(1, "same.json", R"({"v":1})"), InCloud(2, "changed.json", R"({"v":"there"})"),
           InCloud(3, "before.json", R"({"v":3})"), InCloud(4, "after.json", R"({"v":4})")});
    EXPECT_THAT(Found(), UnorderedElementsAre(Pair("cloud", R"({"v":1})"), Pair("cloud", R"({"v":"there"})"),
                                              Pair("local", R"({"v":"here"})"), Pair("cloud", R"({"v":3})"),
                                              Pair("local", R"({"v":3})"), Pair("cloud", R"({"v":4})")));
}

TEST_F(SkillMergeTest, AMissingProgramReplacesNone) {
    Save(1, "a.json", R"({"v":1})", true);
    Merge({InCloud(1, "other name.json", nullptr)});
    EXPECT_THAT(Found(), ElementsAre(Pair("cloud", R"({"v":1})")));
    EXPECT_FALSE(m_Merged[0].Synchronized) << "an upload can help the cloud out";
}

TEST_F(SkillMergeTest, GivesEachProjectAFileOfItsOwn) {
    const std::vector twins{InCloud(1, "a.json", R"({"v":1})"), InCloud(2, "a.json", R"({"v":2})"),
                            InCloud(2, "a.json", R"({"v":"stored twice"})")};
    for (int time = 0; time < 2; ++time) {
        Merge(twins);
        EXPECT_THAT(Found(), ElementsAre(Pair("cloud", R"({"v":2})"), Pair("cloud", R"({"v":1})")));
    }
}

// Of a project that was uploaded beside the version of another tablet, and has been changed since.
TEST_F(SkillMergeTest, KeepsAllVersionsOfAProject) {
    Save(2, "a.json", R"({"v":"changed"})", false);
    Merge({InCloud(1, "a.json", R"({"v":"other tablet"})", "local"), InCloud(2, "a.json", R"({"v":2})", "local")});
    EXPECT_THAT(Found(), UnorderedElementsAre(Pair("local", R"({"v":"changed"})"), Pair("local", R"({"v":2})"),
                                              Pair("local", R"({"v":"other tablet"})")));
}

// It was uploaded beside the version of another tablet, which has then deleted it in the cloud.
TEST_F(SkillMergeTest, KeepsAProjectThatWasDeletedElsewhere) {
    Save(2, "a.json", R"({"v":"mine"})", true);
    Merge({InCloud(1, "a.json", R"({"v":"theirs"})")});
    EXPECT_THAT(Found(), UnorderedElementsAre(Pair("local", R"({"v":"mine"})"), Pair("cloud", R"({"v":"theirs"})")));
}

TEST_F(SkillMergeTest, KnowsAFileWhoseRecordWasLost) {
    Save(1, "abc-0@20240101_093015123.json", R"({"v":1})", false);  // by the time of its name, not of its record
    Merge({InCloud(5, "abc-0@20240101_093015123.json", R"({"v":1})")});
    EXPECT_THAT(Found(), ElementsAre(Pair("cloud", R"({"v":1})")));
    EXPECT_EQ(m_Merged[0].CreateTime, 5000);
}

TEST_F(SkillMergeTest, WritesNowhereElse) {
    const qsizetype before = Everything().size();
    Merge({InCloud(1, "../../settings.json", R"({"v":1})"), InCloud(2, "/tmp/a.json", R"({"v":2})"),
           InCloud(3, "", R"({"v":3})")});
    EXPECT_EQ(m_Merged.size(), 3u);
    EXPECT_EQ(m_Merged[0].BlockJsonFileName, "") << "it is listed without a program";
    EXPECT_EQ(QDir(m_Library.FolderPath()).entryList(QDir::Files).size(), 2);
    EXPECT_EQ(Everything().size(), before + 3) << "two programs and the index";
}

TEST_F(SkillMergeTest, TeamsFindTheirPlacesByCodesUnlessTheCloudKnowsBetter) {
    ProgramInfo byBaseStations = InCloud(2, "b.json", "{}");
    byBaseStations.positionType = 1;
    Merge(SkillLibrary::OfUser(SkillFormProgramMode::TeamProgram), {InCloud(1, "a.json", "{}"), byBaseStations});
    EXPECT_EQ(m_Merged[0].LocationMode, LocationMode::UWB);
    EXPECT_EQ(m_Merged[1].LocationMode, LocationMode::QR);
}
