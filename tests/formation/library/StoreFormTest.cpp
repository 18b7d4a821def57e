#include "formation/library/StoreForm.h"

#include "base/entity/EntityManager.h"
#include "base/ScreenTest.h"
#include "base/TestCloud.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Settings.h"
#include "engine/ui/RawImage.h"
#include "formation/folder/CreateDanceFile.h"
#include "formation/TestShow.h"
#include "formation/WithProcedure.h"

// The library beside a cloud that offers shows.
class StoreFormTest : protected WithCloud, protected WithProcedure, public ScreenTest {
protected:
    StoreFormTest() {
        GameEntry::Http().NetworkReachable = true;
        GameEntry::Http().RefreshOfficialUrl();
    }
    void OpenLibrary() { m_Form = Open<StoreForm>(UIFormId::StoreForm, &m_Procedure); }

    std::vector<Widget*> Cells() const {
        std::vector<Widget*> cells;
        for (Widget* name : Find("m_StoreScrollView")->Descendants<Label>()) {
            if (name->objectName() == "m_NameText" && name->ActiveInHierarchy())
                cells.push_back(static_cast<Widget*>(name->parentItem()->parentItem()));
        }
        return cells;
    }
    Widget* Cell(const QString& name) const {
        for (Widget* cell : Cells())
            if (cell->Find<Label>("m_NameText")->Text() == name) return cell;
        return nullptr;
    }
    bool Lists(const QString& name) {
        return Until([&] { return Cell(name) != nullptr; });
    }
    void ClickIn(const QString& name, const char* button) { Click(*Cell(name)->Find<Widget>(button)); }
    bool IsHere(const QString& name) { return Cell(name)->property("downloaded").toBool(); }
    bool Download(const QString& name) {
        ClickIn(name, "m_DownloadButton");
        if (!Until([&] { return !Cell(name)->property("downloading").toBool(); }) || !IsHere(name)) return false;
        ClickIn(name, "m_DeleteButton");  // the second of two taps on "Download"
        m_Application.Frames(2);
        return IsHere(name);
    }
    bool Says(const QString& tip) {
        return Until([&] { return Tip() == tip; });
    }
    void MakeOwnShow() {
        GameEntry::Setting().SetString("LabProgramName", "Fountain");
        ASSERT_TRUE(CreateDanceFile(ShortDance(3), 1'700'000'000'123));
    }

    StoreForm* m_Form = nullptr;
};

static const QString Damaged = "The show file is damaged. Please download it again.";

TEST_F(StoreFormTest, FetchesAShowAndChoosesIt) {
    OpenLibrary();
    ASSERT_TRUE(Lists("Dance for two"));
    EXPECT_FALSE(IsHere("Dance for two"));
    ClickIn("Dance for two", "m_SelectButton");
    EXPECT_EQ(Tip(), "Download it first");
    ASSERT_TRUE(Download("Dance for two"));
    m_Application.SavePicture("formation/library");

    ClickIn("Dance for two", "m_PlacementButton");
    EXPECT_TRUE(Find("m_PlacementPanel")->Find<Widget>("PlacementItem@001")->ActiveInHierarchy());
    Click("m_ClosePlacementButton");
    ClickIn("Dance for two", "m_GIFPreviewButton");
    EXPECT_TRUE(Shows("m_GIFPanel"));
    Click("m_CloseGIFPanelButton");

    ClickIn("Dance for two", "m_SelectButton");
    m_Application.Frame();
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::StoreForm));
    EXPECT_EQ(m_Procedure.DanceStepInfo.nameEn, "Dance for two");
    EXPECT_EQ(m_Procedure.StoreMode, StoreMode::Universal);
    EXPECT_EQ(GameEntry::ExternalData()
                  .LoadDanceStepFile(m_Procedure.DanceStepFolderPath, StoreMode::Universal, {})
                  ->DroneCount(),
              2);
}

// As on a slow line, with a long list whose pictures aren't here yet.
TEST_F(StoreFormTest, FetchesAShowBesidePictures) {
    const std::string address = m_Cloud.Address().toStdString();
    for (const std::string name : {"1", "2", "3", "4", "5", "6"})
        m_Cloud.State().json["shows"].push_back({{"fileId", name},
                                                 {"fileFullPath", name + ".zip"},
                                                 {"bookType", 1},
                                                 {"positionType", 2},
                                                 {"nameEn", name},
                                                 {"fileUrl", address + "/show"},
                                                 {"previewImageFullPath", name + ".gif"},
                                                 {"previewImageUrl", address + "/picture"}});
    m_Cloud.AnswerSlowly(1'000'000);
    OpenLibrary();
    ASSERT_TRUE(Until([this] {
        if (Cell("1")) return true;
        m_Cloud.AnswerNow();
        return false;
    }));
    ClickIn("1", "m_DownloadButton");
    EXPECT_TRUE(Until([this] { return m_Cloud.TimesAsked("/show") == 1; }));
}

TEST_F(StoreFormTest, KeepsEachCatalogueToItself) {
    MakeOwnShow();
    OpenLibrary();
    Click("m_ProgramButton");  // before the cloud has answered
    ASSERT_TRUE(Lists("Fountain"));
    m_Application.Frames(2);
    EXPECT_EQ(Cells().size(), 1);

    Click("m_AuthorizeButton");
    EXPECT_FALSE(Cell("Fountain")) << "it would be chosen as one that was made to order";
    ASSERT_TRUE(Lists("School birthday"));
    EXPECT_FALSE(Cell("Fountain"));
    Click("m_ProgramButton");
    ASSERT_TRUE(Lists("Fountain"));
    EXPECT_FALSE(Cell("School birthday"));

    ClickIn("Fountain", "m_SelectButton");
    m_Application.Frame();
    EXPECT_EQ(m_Procedure.StoreMode, StoreMode::Program);
    ASSERT_EQ(GameEntry::ExternalData().FullDanceStepInfos().size(), 1) << "the console asks for its catalogue";
    EXPECT_EQ(GameEntry::ExternalData().FullDanceStepInfos()[0].name, "Fountain");
}

TEST_F(StoreFormTest, TakesNoDamagedShow) {
    const QByteArray path = "/shows/";
    OpenLibrary();
    ASSERT_TRUE(Lists("Dance for two"));
    const auto expectRefusal = [&](const SimulatedCloudServer::Answer& answer, const QString& tip) {
        m_Cloud.AnswerAlways(answer, path);
        EXPECT_FALSE(Download("Dance for two"));
        EXPECT_TRUE(Says(tip));
    };
    expectRefusal({.body = "no archive"}, Damaged);
    expectRefusal({.status = 404}, "That did not work. Please try again.");
    m_Cloud.AnswerAsUsual();
    EXPECT_TRUE(Download("Dance for two"));

    QFile archive(GameEntry::ExternalData().UserFolder() + "/DanceStepZip/duet.zip");
    ASSERT_TRUE(archive.open(QFile::Append));
    archive.write("x");
    archive.close();
    ClickIn("Dance for two", "m_SelectButton");
    EXPECT_TRUE(Says(Damaged));
    EXPECT_TRUE(m_Procedure.DanceStepFolderPath.isEmpty());
}

TEST_F(StoreFormTest, AsksAgainForPicturesThatDidNotCome) {
    const QString picture = GameEntry::ExternalData().UserFolder() + "/DanceStepGif/duet.gif";
    const auto expectNone = [&](const SimulatedCloudServer::Answer& answer, const std::function<void()>& ask) {
        const LogCapture log;
        m_Cloud.AnswerAlways(answer, "/shows/");
        ask();
        EXPECT_TRUE(Until([&] { return log.Contains(LogLevel::Error, "No picture has come for " + picture); }));
        m_Application.Frame();
        EXPECT_FALSE(QFile::exists(picture));
    };
    const auto refresh = [this] { Click("m_RefreshButton"); };
    expectNone({.status = 404}, [this] { OpenLibrary(); });
    expectNone({.body = "<h1>Please log in to this network</h1>"}, refresh);
    m_Cloud.AnswerAsUsual();
    refresh();
    EXPECT_TRUE(Until([&] { return QFile::exists(picture); }));
}

TEST_F(StoreFormTest, ReadsAPictureAnewThatItsClosingInterrupted) {
    const auto hasPicture = [this] {
        const Widget* cell = Cell("Dance for two");
        return cell && cell->Find<RawImage>("m_PreviewRawImage")->HasImage();
    };
    MakeOwnShow();
    OpenLibrary();
    ASSERT_TRUE(Until(hasPicture));
    Click("m_ProgramButton");
    ASSERT_TRUE(Lists("Fountain"));
    Click("m_UniversalButton");
    ASSERT_TRUE(Lists("Dance for two"));  // its picture is being read
    m_Form->Close();
    m_Application.Frame();
    OpenLibrary();
    EXPECT_TRUE(Until(hasPicture));
}

TEST_F(StoreFormTest, DeletesNothingButTheShow) {
    MakeOwnShow();
    OpenLibrary();
    ASSERT_TRUE(Lists("Dance for two") && Download("Dance for two"));
    ClickIn("Dance for two", "m_DeleteButton");
    EXPECT_FALSE(IsHere("Dance for two"));
    ClickIn("Dance for two", "m_DownloadButton");
    EXPECT_FALSE(Cell("Dance for two")->property("downloading").toBool()) << "that was a double tap on the bin";
    m_Application.Frames(1);

    ASSERT_TRUE(Download("Dance for two"));
    GameEntry::Http().NetworkReachable = false;
    m_Application.Frames(1);
    ClickIn("Dance for two", "m_DeleteButton");
    Answer(false);
    EXPECT_TRUE(IsHere("Dance for two")) << "it couldn't be fetched again";

    Click("m_ProgramButton");
    ASSERT_TRUE(Lists("Fountain"));
    ClickIn("Fountain", "m_DeleteButton");
    Answer(false);
    EXPECT_TRUE(Cell("Fountain"));
    ClickIn("Fountain", "m_DeleteButton");
    Answer(true);
    m_Application.Frame();
    EXPECT_FALSE(Cell("Fountain"));
    EXPECT_TRUE(Shows("m_NoticePanel"));
}

TEST_F(StoreFormTest, StaysInItsPlaceWhenAShowIsDeleted) {
    for (int show = 0; show < 20; ++show) ASSERT_TRUE(CreateDanceFile(ShortDance(1), 1'700'000'000'123 + show));
    OpenLibrary();
    Click("m_ProgramButton");
    Click(*Cells().back()->Find<Widget>("m_DeleteButton"));  // scrolls there
    const auto* list = Find<ScrollView>("m_StoreScrollView");
    const QPointF place = list->Offset();
    ASSERT_GT(place.y(), 0);
    Answer(true);
    m_Application.Frame();
    EXPECT_EQ(GameEntry::ExternalData().FullDanceStepInfos().size(), 19);
    EXPECT_EQ(list->Offset(), place);
    Click("m_ProgramButton");
    EXPECT_EQ(list->Offset(), QPointF());
}

// A name from the cloud would otherwise decide what is deleted.
TEST_F(StoreFormTest, OffersNothingForAShowWithAStrangeName) {
    for (const char* name : {"..", "a/..", ".zip", "show", "a/.."})
        m_Cloud.State().json["shows"].push_back({{"fileId", "1"},
                                                 {"fileFullPath", name},
                                                 {"bookType", 1},
                                                 {"positionType", 2},
                                                 {"nameEn", name},
                                                 {"fileUrl", "x"}});
    OpenLibrary();
    ASSERT_TRUE(Lists(".."));
    for (Widget* cell : Cells()) {
        EXPECT_FALSE(cell->property("downloaded").toBool());
        Click(*cell->Find<Widget>("m_DownloadButton"));
        EXPECT_FALSE(cell->property("downloading").toBool());
    }
}

TEST_F(StoreFormTest, ShowsWhatIsHereWithoutTheCloud) {
    OpenLibrary();
    ASSERT_TRUE(Lists("Dance for two") && Download("Dance for two"));
    GameEntry::Http().NetworkReachable = false;
    Click("m_RefreshButton");
    EXPECT_EQ(Cells().size(), 1);
    m_Application.Frames(0.8);
    EXPECT_TRUE(Shows("m_RefreshingPanel")) << "for a second, so that one sees it";
    m_Application.Frames(0.4);
    EXPECT_FALSE(Shows("m_RefreshingPanel"));
    EXPECT_FALSE(Shows("m_NetworkText"));
    GameEntry::DroneMgr().SetDeveloperMode(true);
    m_Application.Frame();
    EXPECT_TRUE(Shows("m_NetworkText"));
    EXPECT_TRUE(TextOf("m_NetworkText").startsWith("NetworkReachable=False@"));

    GameEntry::Http().NetworkReachable = true;
    m_Cloud.AnswerAlways({.body = R"({"status": 2, "tips": "no"})"}, "/user/danceTypelist3");
    Click("m_RefreshButton");
    EXPECT_TRUE(Until([this] { return Shows("m_RetryButton"); }));
    m_Cloud.AnswerAsUsual();
    Click("m_RetryButton");
    EXPECT_TRUE(Lists("Dance for two"));
}

TEST_F(StoreFormTest, MakesWayForThePreviewWhichChoosesNothing) {
    m_Procedure.DanceStepInfo.fileId = "chosen";
    OpenLibrary();
    ASSERT_TRUE(Lists("Dance for two") && Download("Dance for two"));
    ClickIn("Dance for two", "m_3DPreviewButton");
    m_Application.Frames(0.5);
    EXPECT_EQ(Find("m_StoreScrollView")->window(), &m_Application.window);
    EXPECT_EQ(m_Form->Root()->Alpha(), 0);
    EXPECT_EQ(GameEntry::Entity().GetEntities("Drone").size(), 2);
    EXPECT_EQ(m_Procedure.DanceStepInfo.fileId, "chosen") << "the console goes on comparing its drones with it";
    UIExtension::GetUIForm(UIFormId::SimulationForm)->Close();
    m_Application.Frames(0.5);
    EXPECT_EQ(m_Form->Root()->Alpha(), 1);
    EXPECT_EQ(m_Procedure.DanceStepInfo.fileId, "chosen");
}
