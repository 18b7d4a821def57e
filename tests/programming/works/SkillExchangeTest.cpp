#include "base/StatesTest.h"
#include "engine/ui/Toggle.h"
#include "Files.h"
#include "play/Place.h"
#include "play/ProcedureMenu.h"
#include "programming/works/exchange/SkillFiles.h"
#include "programming/works/SkillForm.h"

#include <gmock/gmock.h>

using testing::Pair;
using testing::UnorderedElementsAre;

// Programs come from a folder, and go there.
class SkillExchangeTest : public StatesTest {
protected:
    SkillExchangeTest() {
        StandInForm::Install("SkillForm", UIFormId::SkillForm,
                             {UIFormId::LabForm, UIFormId::SingleForm, UIFormId::LoadingForm});
    }
    void OpenList() {
        GameEntry::Setting().Set(Place::MenuForm, UIFormId::SkillForm);
        Procedure().Start<ProcedureMenu>();
        m_Application.Frames(0.5);
        LookAt(UIFormId::SkillForm);
    }
    QString Put(const QString& name, const QByteArray& program = "{}") const {
        const QString path = m_Folder.filePath(name);
        WriteFile(path, program);
        return path;
    }
    void ClickLater(const char* button) {
        m_Application.Frames(1.1);  // until the user has noticed what it does by now
        Click(button);
    }
    void Import(const QStringList& files) {
        m_Device.pickedPaths = files;
        Click("m_ImportButton");
    }
    // Names with the location mode that their files tell.
    static std::vector<std::pair<std::string, int>> Here(SkillFormProgramMode mode) {
        std::vector<std::pair<std::string, int>> found;
        for (const SkillInfo& record : SkillLibrary::OfUser(mode).LoadSkillInfos())
            found.emplace_back(record.ProgramName.toStdString(), int(record.LocationMode));
        return found;
    }
    static std::vector<SkillInfo> Single() {
        return SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram).LoadSkillInfos();
    }

    QTemporaryDir m_Folder;
};

TEST_F(SkillExchangeTest, ImportsFilesOfTheSameName) {
    OpenList();
    Import(
        {Put("a/abc-0@20240101_093015123.json", R"({"v":1})"), Put("b/abc-0@20240101_093015123.json", R"({"v":2})")});
    EXPECT_TRUE(Until([] { return Single().size() == 2; }));
    EXPECT_NE(Single()[0].CreateTime, Single()[1].CreateTime);
    EXPECT_TRUE(Until([this] { return !m_Screen->property("isEmpty").toBool(); }));
    EXPECT_TRUE(m_Device.calls.last().startsWith("PickFiles *.json")) << m_Device.calls.last().toStdString();
}

TEST_F(SkillExchangeTest, AsksAgainWhileItsDialogIsHidden) {
    OpenList();
    m_Device.answersPick = false;
    Click("m_ImportButton");
    Click("m_ImportButton");
    EXPECT_EQ(m_Device.calls.filter("PickFiles").size(), 1) << "a double click is one";
    m_Device.answersPick = true;
    m_Application.Frames(1.1);
    Import({Put("abc-0@20240101_093015123.json")});
    EXPECT_TRUE(Until([] { return Single().size() == 1; }));
}

TEST_F(SkillExchangeTest, TakesOnlyTheKindThatIsShown) {
    const QStringList files{Put("first-1@20240101_093015123.json"), Put("a-b-c@20240101_093015123.json"),
                            Put("old-20240101_093015123.json"), Put("single-0@20240101_093015123.json"),
                            Put("as the one before-20240101_093015123.json")};
    for (const auto mode : {SkillFormProgramMode::SingleProgram, SkillFormProgramMode::TeamProgram}) {
        EXPECT_TRUE(Here(mode).empty());
        const auto copies = SkillFiles::ImportFilesAsync(files, SkillLibrary::OfUser(mode), m_Application.clock.Now());
        EXPECT_EQ(copies.result().failed, 0);
    }
    EXPECT_THAT(Here(SkillFormProgramMode::SingleProgram),
                UnorderedElementsAre(Pair("single", 0), Pair("as the one before", 0)));
    EXPECT_THAT(Here(SkillFormProgramMode::TeamProgram),
                UnorderedElementsAre(Pair("first", 1), Pair("a", 1), Pair("old", 1)));
}

TEST_F(SkillExchangeTest, SaysWhatWentWrong) {
    OpenList();
    const QString good = Put("good-0@20240101_093015123.json");
    struct Case {
        QStringList files;
        const char* tip;
    };
    for (const auto& [files, tip] : {Case{{}, "30129"}, Case{{Put("nameless.json")}, "90047"},
                                     Case{{m_Folder.filePath("gone-0@20240101_093015123.json"), good}, "90047"},
                                     Case{{Put("team-2@20240101_093015123.json")}, "90047"}}) {
        Import(files);
        EXPECT_TRUE(Until([tip = tip] { return ShowsTip(tip); })) << files.join(' ').toStdString();
        m_Application.Frames(3);
    }
    EXPECT_EQ(Single().size(), 1u) << "the good one came all the same";
}

TEST_F(SkillExchangeTest, ExportsWhatIsTicked) {
    const SkillLibrary library = SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram);
    for (const char* file : {"abc-0@20240101_093015123.json", "20240101_093015.json"}) {
        SkillInfo record{.BlockJsonFileName = file, .ProgramName = "Eins", .CreateTime = 1};
        ASSERT_TRUE(library.SaveProgram(record, "{}"));
    }
    OpenList();
    ClickLater("m_ExportButton");
    ClickLater("m_ImportButton");
    EXPECT_TRUE(Until([] { return ShowsTip("30129"); })) << "nothing was ticked";
    EXPECT_FALSE(m_Screen->property("isExporting").toBool());

    ClickLater("m_ExportButton");
    for (Toggle* toggle : m_Screen->Descendants<Toggle>())
        if (toggle->objectName() == "m_SkillToggle" && toggle->ActiveInHierarchy()) Click(*toggle);
    m_Application.SavePicture("programming/Export");
    m_Device.pickedPaths = {m_Folder.path()};
    ClickLater("m_ImportButton");
    Click("m_ImportButton");
    EXPECT_TRUE(m_Device.calls.last().startsWith("PickFolder")) << "a double click is one";
    const auto exported = [this] { return QDir(m_Folder.path()).entryList(QDir::Files, QDir::Name); };
    EXPECT_TRUE(Until([&] { return exported().size() == 2; }));
    EXPECT_EQ(exported(), QStringList({"Eins-20240101_093015.json", "abc-0@20240101_093015123.json"}));

    ClickLater("m_ExportButton");
    Click(*m_Screen->Descendants<Toggle>().front());
    m_Device.pickedPaths = {m_Folder.filePath("gone")};
    ClickLater("m_ImportButton");
    EXPECT_TRUE(Until([] { return ShowsTip("30130"); }));
}
