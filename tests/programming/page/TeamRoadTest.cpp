#include "base/ScreenTest.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/frame/StateMachine.h"
#include "play/Place.h"
#include "play/ProcedureMain.h"
#include "programming/page/WebForm.h"
#include "programming/works/OpenedSkill.h"
#include "programming/works/SkillLibrary.h"
#include "WaitFor.h"

// A class writes a program for its drones on the real page, and gets a show, or reads why there is none.
class TeamRoad : public ScreenTest {
protected:
    bool Soon(const std::function<bool()>& isSo) {
        return WaitFor(isSo, [&] { m_Application.Frame(); });
    }
    // A point of the page, in the units of its design.
    QPoint At(int x, int y) const { return QPoint(x, y + 70); }
    void Touch(QPoint point) {
        Press(point);
        Release(point);
    }
    QColor Pixel(QPoint point) { return m_Application.window.grabWindow().pixelColor(point); }

    void Enter() {
        GameEntry::Setting().SetInt("ProgramLocationMode", int(LocationMode::QR));
        GameEntry::Procedure().SetData("GameMode", GameMode::TeamProgramming);
        GameEntry::Procedure().Start<ProcedureMain>();
        ASSERT_TRUE(Soon([] { return UIExtension::HasUIForm(UIFormId::TeamForm); }));
        LookAt(UIFormId::TeamForm);
        ASSERT_TRUE(Soon([] { return !WebForm::Opened()->HideWebForm(); }));
    }
    void Leave() {
        GameEntry::UI().CloseAllLoadedUIForms();
        m_Application.Open<TipsForm>(UIFormId::TipsForm);
    }
    // With one drone whose blocks these are, one under the other.
    void EnterWith(const std::vector<QString>& blocks) {
        QString chain;
        for (auto block = blocks.rbegin(); block != blocks.rend(); ++block) {
            chain = QString(R"(,"next":{"block":{"type":"%1%2}})").arg(*block, chain);
        }
        const QString program =
            R"({"drones":[{"number":1,"program":{"blocks":{"blocks":[{"type":"Start","x":500,"y":60)" + chain +
            "}]}}}]}";
        SkillInfo skillInfo{.BlockJsonFileName = "a.json", .ProgramName = "A", .LocationMode = LocationMode::QR};
        ASSERT_TRUE(SkillLibrary::OfUser(SkillFormProgramMode::TeamProgram).SaveProgram(skillInfo, program));
        ASSERT_TRUE(OpenedSkill::HandOver(skillInfo));
        GameEntry::Setting().Set(Place::MenuForm, UIFormId::SkillForm);
        Enter();
    }
    // Of the only show: the number of each drone, and where it is set down.
    static std::map<int, QVector3D> Starts() {
        const ExternalDataComponent& data = GameEntry::ExternalData();
        const std::vector<DanceStepInfo>& shows = data.FullDanceStepInfos();
        EXPECT_EQ(shows.size(), 1u);
        return data.GetTakeOffPosition(data.UserFolder() + "/ScratchDanceSteps/" + shows.at(0).fileFullPath);
    }
    // What the user reads in the end.
    QString CreateShow() {
        Click("m_GenerateButton");
        const auto title = [this] { return Find("m_LargeDialog")->property("title").toString(); };
        EXPECT_TRUE(Soon([&] { return title() != Text("30243"); }));
        return title();
    }
};

TEST_F(TeamRoad, TellsWhatAProgramLacks) {
    const QString place = "Place\"", takeOff = "TakeOff\"", land = "Land\"", fly = R"(FlyAtSpeed")";
    const QString tooLong = R"(Repeat","inputs":{"times":{"shadow":{"type":"math_number","fields":{"NUM":100}}},
        "blocks":{"block":{"type":"Hover","inputs":{"seconds":{"shadow":{"type":"math_number","fields":{"NUM":60}}}}}}})";
    struct Case {
        std::vector<QString> blocks;
        const char* reason;
    };
    const Case cases[] = {
        {{}, "30249"},
        {{place, land}, "30250"},
        {{place, takeOff, fly}, "30251"},
        {{takeOff, place, land}, "30252"},
        {{place, takeOff, place, land}, "30252"},
        {{place, fly, takeOff, land}, "30253"},
        {{place, takeOff, land, fly}, "30254"},
        {{place, takeOff, tooLong, land}, "30255"},
    };
    for (const auto& [blocks, reason] : cases) {
        EnterWith(blocks);
        EXPECT_EQ(CreateShow(), Text("30245") + ',' + Text(reason) + " (Drone 1)");
        Leave();
    }
}

TEST_F(TeamRoad, MakesAShowForTwoDrones) {
    Enter();
    const QPoint firstSheet = At(20, 44), secondSheet = At(150, 44), copy = At(1690, 44), remove = At(1850, 44);
    const auto isOpen = [this](QPoint sheet) { return Pixel(sheet) == QColor("#2563eb"); };
    ASSERT_TRUE(Soon([&] { return isOpen(firstSheet); }));
    m_Application.SavePicture("team/New");
    Touch(copy);
    ASSERT_TRUE(Soon([&] { return isOpen(secondSheet); }));
    m_Application.SavePicture("team/Copied");
    ASSERT_EQ(CreateShow(), Text("30244"));
    EXPECT_EQ(Starts(), (std::map<int, QVector3D>{{0, {0.5f, 0, 0.5f}}, {1, {1.5f, 0, 0.5f}}}))
        << "no drone can stand on a base station";
    Click("m_CancelButton");

    Touch(remove);
    ASSERT_TRUE(Soon([&] { return !isOpen(secondSheet); }));  // behind the question
    m_Application.SavePicture("team/Remove");
    Touch({1110, 244});
    EXPECT_TRUE(Soon([&] { return isOpen(firstSheet); }));
}

// Its drones are numbered from 1, and the first stands where the mat begins.
TEST_F(TeamRoad, AnOlderTeamGrowsOnTheMat) {
    const QString zero = R"({"shadow":{"type":"math_number","fields":{"NUM":0}}})";
    EnterWith({QString(R"(Place","inputs":{"x":%1,"y":%1})").arg(zero), "TakeOff\"", "Land\""});
    const auto isOpen = [this](QPoint sheet) { return Pixel(sheet) == QColor("#2563eb"); };
    ASSERT_TRUE(Soon([&] { return isOpen(At(20, 44)); }));
    Touch(At(1690, 44));  // copy
    ASSERT_TRUE(Soon([&] { return isOpen(At(150, 44)); }));
    ASSERT_EQ(CreateShow(), Text("30244"));
    EXPECT_EQ(Starts(), (std::map<int, QVector3D>{{1, {0, 0, 0}}, {2, {1, 0, 0}}}));
}
