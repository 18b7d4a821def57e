#pragma once
#include "base/ScreenTest.h"
#include "base/StandInForm.h"
#include "engine/frame/StateMachine.h"
#include "play/ProcedureMain.h"
#include "programming/page/WebViewHelper.h"
#include "programming/single/SingleForm.h"
#include "programming/single/SingleProgramming.h"
#include "programming/works/OpenedSkill.h"
#include "programming/works/SkillLibrary.h"

#include <QWebSocket>

// The screen around an editor page; a socket of the test's own is the page.
class SingleScreenTest : public ScreenTest {
protected:
    SingleScreenTest() {
        StandInForm::Install("SingleForm", UIFormId::SingleForm, {});
        QObject::connect(&m_Page, &QWebSocket::textMessageReceived, [this](const QString& text) {
            m_Requests.push_back(FromJson<FunctionReturnData>(*ParseJson(text.toUtf8())));
        });
    }

    void Enter() {
        GameEntry::Procedure().SetData("GameMode", GameMode::SingleProgramming);
        GameEntry::Procedure().Start<ProcedureMain>();
        m_Main = GameEntry::Procedure().GetState<ProcedureMain>();
        m_Page.abort();
        ASSERT_TRUE(Until([] { return !GameEntry::WebView().IsConnected(); }));
        m_Page.open(GameEntry::WebView().Address());
        ASSERT_TRUE(Until([] { return GameEntry::WebView().IsConnected(); }));
        Open<SingleForm>(UIFormId::SingleForm, static_cast<SingleProgramming*>(m_Main->CurrentGame()));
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
    static std::vector<SkillInfo> Saved() {
        return SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram).LoadSkillInfos();
    }
    static QString SavedProgram() {
        return SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram).ReadProgram(Saved().at(0)).value_or("none");
    }

    ProcedureMain* m_Main = nullptr;
    QWebSocket m_Page;
    std::vector<FunctionReturnData> m_Requests;
};
