#pragma once
#include "base/ScreenTest.h"
#include "base/StandInForm.h"
#include "engine/frame/StateMachine.h"
#include "play/ProcedureMain.h"
#include "programming/page/WebViewHelper.h"
#include "programming/protocol/FunctionReturnData.h"
#include "programming/works/OpenedSkill.h"
#include "programming/works/SkillLibrary.h"

#include <QWebSocket>

// The screen around an editor page; a socket of the test's own is the page.
class EditorScreenTest : public ScreenTest {
protected:
    explicit EditorScreenTest(SkillFormProgramMode mode) : m_Mode(mode) {
        QObject::connect(&m_Page, &QWebSocket::textMessageReceived, [this](const QString& text) {
            m_Requests.push_back(FromJson<FunctionReturnData>(*ParseJson(text.toUtf8())));
        });
    }
    virtual void OpenScreen() = 0;  // with the play mode

    void Enter() {
        const bool isForTeam = m_Mode == SkillFormProgramMode::TeamProgram;
        GameEntry::Procedure().SetData("GameMode", isForTeam ? GameMode::TeamProgramming : GameMode::SingleProgramming);
        GameEntry::Procedure().Start<ProcedureMain>();
        m_Main = GameEntry::Procedure().GetState<ProcedureMain>();
        m_Page.abort();
        ASSERT_TRUE(Until([] { return !GameEntry::WebView().IsConnected(); }));
        m_Page.open(GameEntry::WebView().Address());
        ASSERT_TRUE(Until([this] { return m_Page.isValid() && GameEntry::WebView().IsConnected(); }));
        OpenScreen();
        Report(BasicFunctionName::ScratchLoadComplete);
    }
    void EnterNew(const QString& name) {
        GameEntry::Setting().SetString("LabProgramName", name);
        Enter();
    }

    void Report(BasicFunctionName report, FunctionData data = {}) {
        data.ClassType = ProgrammingClassName::BasicFunctions;
        data.FuncType = int(report);
        m_Page.sendTextMessage(ToJsonText(data));
    }
    bool IsAskedFor(FunctionReturnType request, const QString& value = {}) {
        const bool isAsked = Until([&] {
            return !m_Requests.empty() && m_Requests.back().FuncType == int(request) &&
                   m_Requests.back().FuncReturnValue == value;
        });
        m_Requests.clear();
        return isAsked;
    }
    void SendProgram(const QString& program, bool modified = true) {
        Report(BasicFunctionName::BlockJsonData, {.SwitchOn = modified, .BlockJsonData = program});
    }
    bool ShowsTip(const char* key) {
        return Until([key] { return Tip() == Text(key); });
    }
    bool IsLeaving() {
        return Until([] { return GameEntry::Procedure().GetData<int>("NextSceneId", -1) == int(SceneId::Menu); });
    }
    std::vector<SkillInfo> Saved() const { return SkillLibrary::OfUser(m_Mode).LoadSkillInfos(); }
    QString SavedProgram() const { return SkillLibrary::OfUser(m_Mode).ReadProgram(Saved().at(0)).value_or("none"); }

    const SkillFormProgramMode m_Mode;
    ProcedureMain* m_Main = nullptr;
    QWebSocket m_Page;
    std::vector<FunctionReturnData> m_Requests;
};
