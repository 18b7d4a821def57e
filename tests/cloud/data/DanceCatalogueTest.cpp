#include "cloud/CloudTest.h"
#include "Files.h"
#include "FullDisk.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class DanceCatalogueTest : public CloudTest {
protected:
    void Touch(const QString& name) { WriteFile(m_Data.UserFolder() + '/' + name, {}); }
    static DanceStepInfo Show(const QString& fileId, const QString& fileFullPath,
                              StoreMode storeMode = StoreMode::Universal) {
        return {.fileId = fileId, .fileFullPath = fileFullPath, .bookType = quint8(storeMode)};
    }
    static std::vector<QString> Ids(const std::vector<DanceStepInfo>& shows) {
        std::vector<QString> ids;
        for (const DanceStepInfo& show : shows) ids.push_back(show.fileId);
        return ids;
    }
};

}  // namespace

TEST_F(DanceCatalogueTest, OffersWhatIsOnTheDevice) {
    for (const char* name : {"DanceStepZip/wave.zip", "DanceStepZip/heart.zip", "ScratchDanceSteps/17/offset.txt"})
        Touch(name);
    const std::vector shows = {Show("1", "dance/wave.zip"), Show("2", "dance/missing.zip"), Show("", "heart.zip"),
                               Show("4", ""), Show("5", "heart.zip")};
    ASSERT_TRUE(m_Data.OverWriteDanceStepInfos(shows, StoreMode::Universal, LocationMode::QR));
    EXPECT_THAT(Ids(m_Data.LoadDanceStepInfos(StoreMode::Universal, LocationMode::QR)), ElementsAre("1", "5"));
    EXPECT_EQ(m_Data.FullDanceStepInfos().size(), 5) << "one that is not downloaded is still known";

    const std::vector own = {Show("17", "17", StoreMode::Program), Show("18", "18", StoreMode::Program)};
    ASSERT_TRUE(m_Data.OverWriteDanceStepInfos(own, StoreMode::Program, LocationMode::UWB));
    EXPECT_THAT(Ids(m_Data.LoadDanceStepInfos(StoreMode::Program, LocationMode::UWB)), ElementsAre("17"));
    EXPECT_EQ(m_Data.FullDanceStepInfos().size(), 1);

    for (const char* name : {"UniversalQRDanceStepInfos.json", "ScratchUWBDanceStepInfos.json"})
        EXPECT_TRUE(QFile::exists(m_Data.UserFolder() + '/' + name)) << name;
    EXPECT_THAT(m_Data.LoadDanceStepInfos(StoreMode::Program, LocationMode::QR), IsEmpty());
    EXPECT_THAT(m_Data.LoadDanceStepInfos(StoreMode::Authorize, LocationMode::QR), IsEmpty());
}

TEST_F(DanceCatalogueTest, ABrokenOneIsNone) {
    m_Data.OverWriteDanceStepInfos({Show("1", "a.zip")}, StoreMode::Universal, LocationMode::QR);
    ASSERT_TRUE(QFile(m_Data.UserFolder() + "/UniversalQRDanceStepInfos.json").resize(20));
    EXPECT_THAT(m_Data.LoadDanceStepInfos(StoreMode::Universal, LocationMode::QR), IsEmpty());
    EXPECT_THAT(m_Data.FullDanceStepInfos(), IsEmpty());
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "舞步信息失败"));
}

TEST_F(DanceCatalogueTest, AFullDiskLeavesTheFormerOne) {
    Touch("DanceStepZip/a.zip");
    m_Data.OverWriteDanceStepInfos({Show("1", "a.zip")}, StoreMode::Universal, LocationMode::QR);
    {
        const FullDisk full;
        EXPECT_FALSE(m_Data.OverWriteDanceStepInfos({Show("2", "a.zip")}, StoreMode::Universal, LocationMode::QR));
    }
    EXPECT_THAT(Ids(m_Data.LoadDanceStepInfos(StoreMode::Universal, LocationMode::QR)), ElementsAre("1"));
}

// Deleting a show deletes what these paths say.
TEST_F(DanceCatalogueTest, NamesOfTheServerStayInTheFolder) {
    const QString zips = m_Data.UserFolder() + "/DanceStepZip/";
    const auto paths =
        m_Data.GetDanceStepPaths({.fileFullPath = "dance/1/wave.v2.zip", .previewImageFullPath = "dance/1/wave.gif"});
    ASSERT_TRUE(paths);
    EXPECT_EQ(paths->zip, zips + "wave.v2.zip");
    EXPECT_EQ(paths->folder, zips + "wave.v2");
    EXPECT_EQ(paths->preview, m_Data.UserFolder() + "/DanceStepGif/wave.gif");
    EXPECT_EQ(m_Data.GetDanceStepPaths({.fileFullPath = "a.zip", .previewImageFullPath = ".."})->preview, QString());

    for (const char* name : {"", ".zip", "..", "dance/..", "a\\b.zip", "dance/", "wave"})
        EXPECT_FALSE(m_Data.GetDanceStepPaths(Show("1", name))) << name;
    for (const char* name : {"", "..", "../7", "1/2"})
        EXPECT_FALSE(m_Data.GetDanceStepPaths(Show("1", name, StoreMode::Program))) << name;
}

TEST_F(DanceCatalogueTest, NamesAShowInTheLanguageOfTheUser) {
    const DanceStepInfo show{.name = "简", .nameEn = "en", .nameJap = "ja", .nameTw = "繁"};
    const DanceStepInfo withoutTraditional{.name = "简", .nameEn = "en"};
    const std::pair<Language, const char*> cases[] = {{Language::ChineseSimplified, "简"},
                                                      {Language::ChineseTraditional, "繁"},
                                                      {Language::English, "en"},
                                                      {Language::Japanese, "en"}};
    for (const auto& [language, name] : cases) {
        m_Localization.SetLanguage(language);
        EXPECT_EQ(m_Data.GetDanceStepName(show), name);
    }
    m_Localization.SetLanguage(Language::ChineseTraditional);
    EXPECT_EQ(m_Data.GetDanceStepName(withoutTraditional), "简");
}
