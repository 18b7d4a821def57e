#include "base/StatesTest.h"
#include "base/TestCloud.h"
#include "engine/ui/Toggle.h"
#include "Files.h"
#include "FullDisk.h"
#include "play/Place.h"
#include "play/ProcedureMenu.h"
#include "programming/works/cloud/CloudSkills.h"
#include "programming/works/CloudUser.h"
#include "programming/works/SkillFileName.h"

// A user who is logged in looks at their projects.
class CloudSkillsTest : protected WithCloud, public StatesTest {
protected:
    CloudSkillsTest() {
        StandInForm::Install("SkillForm", UIFormId::SkillForm,
                             {UIFormId::LabForm, UIFormId::SingleForm, UIFormId::LoadingForm});
        m_Cloud.State().now = [this] { return m_Application.clock.Now(); };
    }

    static SkillLibrary Library(SkillFormProgramMode mode = SkillFormProgramMode::SingleProgram) {
        return SkillLibrary::OfUser(mode);
    }
    static std::vector<SkillInfo> Here() { return Library().LoadSkillInfos(); }
    static QString ProgramOf(const SkillInfo& skillInfo) { return Library().ReadProgram(skillInfo).value_or("none"); }
    const Json& InCloud() { return m_Cloud.State().json["skills"][Account]; }

    SkillInfo Save(const QString& name, const QString& program) {
        m_Application.clock.Advance(60);
        const QDateTime now = m_Application.clock.Now();
        SkillInfo record{.BlockJsonFileName = SkillFileName::Create(name, {}, now),
                         .ProgramName = name,
                         .CreateTime = now.toMSecsSinceEpoch()};
        EXPECT_TRUE(Library().SaveProgram(record, program));
        return record;
    }
    void OpenList() {
        GameEntry::Setting().Set(Place::MenuForm, UIFormId::SkillForm);
        Procedure().Start<ProcedureMenu>();
        m_Application.Frames(0.5);
        LookAt(UIFormId::SkillForm);
        EXPECT_TRUE(IsAtRest());
    }
    bool IsAtRest() {
        return Until([this] { return !m_Screen->property("isRefreshing").toBool(); }, 0.05);
    }
    void Change(const char* program) {  // in the editor
        SkillInfo changed = Here().at(0);
        changed.Synchronized = false;
        EXPECT_TRUE(Library().SaveProgram(changed, program));
        Click("m_TeamButton");
        Click("m_SingleButton");
        EXPECT_TRUE(IsAtRest());
    }
    std::string ProgramInCloud(const std::string& infoId) { return InCloud().at(infoId)["blockJsonData"]; }
    bool Says(const char* key) {
        const bool says = Until([key] { return ShowsTip(key); });
        if (!says) ADD_FAILURE() << "it says: " << Tip().toStdString();
        return says;
    }
    void Upload() {
        Click("m_SettingButton");
        Click("m_UploadButton");
    }
    void UploadWell() {
        Upload();
        Says("30120");
        EXPECT_TRUE(IsAtRest());
    }
    void SyncTwice(size_t projects) {  // the second one finds nothing new
        for (int time = 0; time < 2; ++time) {
            Click("m_SyncButton");
            EXPECT_TRUE(Says("30119"));
            EXPECT_TRUE(Until([&] { return Here().size() == projects; }));
            EXPECT_TRUE(IsAtRest());
            m_Application.Frames(3);
        }
    }
    void Delete(bool inCloudToo) {
        Click("m_SettingButton");
        Click("m_DeleteButton");
        if (inCloudToo) Click("m_DeleteServerToggle");
        m_Application.SavePicture("programming/DeleteInCloud");
        Click("m_ConfirmButton");
    }

    const CloudUser m_User{m_Cloud.State(), m_Application.clock.Now()};
    const std::string Account = CloudUser::Account;
};

TEST_F(CloudSkillsTest, BringsBackWhatWasDeletedHere) {
    const SkillInfo saved = Save("Eins", R"({"v":1})");
    OpenList();
    Upload();
    EXPECT_TRUE(Says("30120"));
    EXPECT_TRUE(Here().at(0).Synchronized);
    EXPECT_TRUE(IsAtRest());
    m_Application.SavePicture("programming/Synchronized");

    Delete(false);
    EXPECT_TRUE(Here().empty());
    Click("m_SyncButton");
    ASSERT_TRUE(Until([] { return !Here().empty(); }));
    const SkillInfo back = Here().at(0);
    EXPECT_TRUE(back.IsSameAs(saved));
    EXPECT_TRUE(back.Synchronized);
    EXPECT_EQ(ProgramOf(back), R"({"v":1})");
    EXPECT_TRUE(IsAtRest());

    Delete(true);
    EXPECT_TRUE(Says("30122"));
    EXPECT_TRUE(InCloud().empty());
    EXPECT_TRUE(IsAtRest());
    Click("m_SyncButton");
    EXPECT_TRUE(Says("30125"));
}

// The project of school was changed at home, and the other way round.
TEST_F(CloudSkillsTest, KeepsWhatWasChangedOnBothSides) {
    SkillInfo saved = Save("Eins", R"({"v":"school"})");
    OpenList();
    UploadWell();
    m_Cloud.State().json["skills"][Account]["1"]["blockJsonData"] = R"({"v":"home"})";
    saved.Synchronized = false;
    EXPECT_TRUE(Library().SaveProgram(saved, R"({"v":"school, changed"})"));
    SyncTwice(2);
    ASSERT_EQ(Here().size(), 2u);
    EXPECT_EQ(ProgramOf(Here()[0]), R"({"v":"school, changed"})");
    EXPECT_FALSE(Here()[0].Synchronized);
    EXPECT_EQ(ProgramOf(Here()[1]), R"({"v":"home"})");
    EXPECT_EQ(Here()[1].CreateTime, saved.CreateTime);
}

// A pupil gets another tablet in each lesson, and doesn't think of "sync" before going on.
TEST_F(CloudSkillsTest, ReplacesNothingThatAnotherDeviceHasUploaded) {
    Save("Eins", R"({"v":1})");
    OpenList();
    UploadWell();
    Change(R"({"v":2})");
    UploadWell();
    ASSERT_EQ(InCloud().size(), 1u);
    EXPECT_EQ(ProgramInCloud("1"), R"({"v":2})");

    Change(R"({"v":3})");
    m_Cloud.State().json["skills"][Account]["1"]["blockJsonData"] = R"({"v":"elsewhere"})";
    UploadWell();
    ASSERT_EQ(InCloud().size(), 2u);
    EXPECT_EQ(ProgramInCloud("1"), R"({"v":"elsewhere"})");
    EXPECT_EQ(ProgramInCloud("2"), R"({"v":3})");
    EXPECT_EQ(Here().size(), 1u);
    SyncTwice(2);
    ASSERT_EQ(Here().size(), 2u);
    EXPECT_EQ(ProgramOf(Here()[0]), R"({"v":3})");
    EXPECT_EQ(ProgramOf(Here()[1]), R"({"v":"elsewhere"})");
}

// An earlier version took no fingerprints of what it uploaded.
TEST_F(CloudSkillsTest, ReplacesNothingAfterAnUpdateOfTheApplication) {
    const auto update = [] { ASSERT_TRUE(Library().Update([](auto& records) { records[0].CloudPrograms.clear(); })); };
    Save("Eins", R"({"v":1})");
    OpenList();
    UploadWell();
    update();
    Change(R"({"v":2})");
    UploadWell();
    ASSERT_EQ(InCloud().size(), 1u);

    for (const bool isChangedBefore : {false, true}) {
        SCOPED_TRACE(isChangedBefore);
        const std::string last = std::to_string(InCloud().size());
        m_Cloud.State().json["skills"][Account][last]["blockJsonData"] = R"({"v":"elsewhere"})";
        if (!isChangedBefore) update();
        Change(R"({"v":3})");
        if (isChangedBefore) update();
        UploadWell();
        EXPECT_EQ(ProgramInCloud(last), R"({"v":"elsewhere"})");
        EXPECT_EQ(ProgramInCloud(std::to_string(InCloud().size())), R"({"v":3})");
    }
}

TEST_F(CloudSkillsTest, ChangesAProjectWhoseUploadWasNeverAnswered) {
    Save("Eins", R"({"v":1})");
    OpenList();
    for (const char* program : {R"({"v":2})", R"({"v":3})"}) {
        SCOPED_TRACE(program);
        m_Cloud.AnswerSlowly(60000);
        Upload();
        EXPECT_TRUE(Until([] { return ShowsTip("30133"); }, 0.5));
        m_Cloud.AnswerSlowly(0);
        Change(program);
        UploadWell();
        ASSERT_EQ(InCloud().size(), 1u);
        EXPECT_EQ(ProgramInCloud("1"), program);
        Change(R"({"v":"on its way"})");
    }
}

TEST_F(CloudSkillsTest, ChangesInTheCloudWhatIsThere) {
    const SkillInfo saved = Save("Eins", R"({"v":1})");
    OpenList();
    UploadWell();
    EXPECT_TRUE(Library().Rename(saved, "Zwei"));
    Click("m_TeamButton");
    Click("m_SingleButton");  // neither answer has come yet
    UploadWell();
    ASSERT_EQ(InCloud().size(), 1u);
    EXPECT_EQ(InCloud()["1"]["programName"], "Zwei");
}

TEST_F(CloudSkillsTest, StoresAProjectOnceThatIsUploadedTwice) {
    Save("Eins", "{}");
    OpenList();
    m_Cloud.AnswerSlowly(50);
    Upload();
    UploadWell();
    EXPECT_EQ(InCloud().size(), 1u);
}

TEST_F(CloudSkillsTest, TellsWhoLeavesTooEarlyThatNothingIsUploaded) {
    Save("Eins", "{}");
    m_Cloud.AnswerSlowly(60000);
    GameEntry::Setting().Set(Place::MenuForm, UIFormId::SkillForm);
    Procedure().Start<ProcedureMenu>();
    m_Application.Frames(0.5);
    LookAt(UIFormId::SkillForm);
    Upload();
    Click("m_ReturnButton");
    EXPECT_TRUE(Says("30121"));
}

TEST_F(CloudSkillsTest, SyncsTheKindThatWasAskedFor) {
    Save("Eins", "{}");
    OpenList();
    UploadWell();
    Delete(false);
    m_Cloud.AnswerSlowly(50);
    Click("m_SyncButton");
    Click("m_TeamButton");
    ASSERT_TRUE(Until([] { return !Here().empty(); }));
    EXPECT_TRUE(Library(SkillFormProgramMode::TeamProgram).LoadSkillInfos().empty());
    EXPECT_TRUE(m_Screen->property("isEmpty").toBool()) << "it is no project of a team";
    Click("m_SingleButton");
    EXPECT_FALSE(m_Screen->property("isEmpty").toBool());
}

TEST_F(CloudSkillsTest, WhatIsRenamedOnItsWayIsNotSynchronized) {
    Save("Eins", "{}");
    OpenList();
    m_Cloud.AnswerSlowly(50);
    Upload();
    ASSERT_TRUE(Until([this] { return m_Cloud.TimesAsked("/sign/game/skill/add") == 1; }));
    Click("m_SettingButton");
    Click("m_RenameButton");
    Type("m_NewNameInputField", "Zwei");
    Click("m_ConfirmButton");
    EXPECT_TRUE(Says("30120"));
    EXPECT_EQ(Here().at(0).ProgramName, "Zwei");
    EXPECT_FALSE(Here().at(0).Synchronized);
}

TEST_F(CloudSkillsTest, SendsNoProgramThatCanNotBeRead) {
    const SkillInfo saved = Save("Eins", R"({"v":1})");
    OpenList();
    UploadWell();
    EXPECT_TRUE(Library().Rename(saved, "Eins"));  // to be uploaded again
    WriteFile(Library().FolderPath() + '/' + saved.BlockJsonFileName, {});
    Click("m_TeamButton");
    Click("m_SingleButton");
    EXPECT_TRUE(IsAtRest());
    Upload();
    EXPECT_TRUE(Says("30121"));
    EXPECT_EQ(InCloud()["1"]["blockJsonData"], R"({"v":1})");
}

// One clear message each time, and nothing is lost.
TEST_F(CloudSkillsTest, GetsOverBadDays) {
    Save("Eins", R"({"v":1})");
    OpenList();
    UploadWell();
    Save("Zwei", R"({"v":2})");
    Click("m_TeamButton");
    Click("m_SingleButton");
    EXPECT_TRUE(IsAtRest());
    const auto here = [] {
        auto records = Here();
        for (SkillInfo& record : records) record.CloudPrograms.clear();  // an upload may have arrived all the same
        return records;
    };
    const auto before = here();
    const auto sync = [this] { Click("m_SyncButton"); };
    const auto upload = [this] { Upload(); };
    const auto refuse = [this](const QByteArray& path) {
        return [this, path] { m_Cloud.AnswerAlways({.body = R"({"status":0,"tips":"No"})"}, path); };
    };

    struct BadDay {
        const char* name;
        std::function<void()> begin, act;
        const char* tip;
    };
    const BadDay badDays[] = {
        {"no network", [] { GameEntry::Http().NetworkReachable = false; }, sync, "30124"},
        {"no cloud: sync", [this] { m_Cloud.TurnOff(); }, sync, "30133"},
        {"no cloud: upload", [this] { m_Cloud.TurnOff(); }, upload, "30133"},
        {"refused list", refuse("/sign/game/skill/list"), sync, "30134"},
        {"refused upload", refuse("/sign/game/skill/add"), upload, "30121"},
        {"an error page", [this] { m_Cloud.AnswerAlways({.status = 502}); }, sync, "30133"},
    };
    for (const auto& [name, begin, act, tip] : badDays) {
        SCOPED_TRACE(name);
        m_Application.Frames(3);
        begin();
        act();
        EXPECT_TRUE(Says(tip));
        EXPECT_TRUE(IsAtRest());
        EXPECT_EQ(here(), before);
        GameEntry::Http().NetworkReachable = true;
        m_Cloud.AnswerAsUsual();
        m_Cloud.TurnOff();
        EXPECT_TRUE(m_Cloud.TurnOn());
    }

    m_Cloud.AnswerSlowly(60000);
    sync();
    EXPECT_TRUE(Until([] { return ShowsTip("30133"); }, 0.5)) << "the user needn't wait for ever";
    EXPECT_TRUE(IsAtRest());
}

TEST_F(CloudSkillsTest, SaysThatADiskIsFull) {
    Save("Eins", "{}");
    OpenList();
    UploadWell();
    Delete(false);
    {
        const FullDisk disk;
        Click("m_SyncButton");
        EXPECT_TRUE(Says("90047"));
    }
    EXPECT_TRUE(Here().empty());
    EXPECT_TRUE(IsAtRest());
    Click("m_SyncButton");
    EXPECT_TRUE(Until([] { return Here().size() == 1; }));
}
