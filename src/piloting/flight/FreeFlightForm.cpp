#include "piloting/flight/FreeFlightForm.h"

#include "base/forms/Entrance.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/frame/StateMachine.h"
#include "link/DroneManager.h"
#include "piloting/flight/ProcedureDriving.h"

void FreeFlightForm::OnInit(std::any userData) {
    PilotForm::OnInit(userData);
    m_PhotoOrVideo = std::make_unique<PhotoOrVideo>(*this);
    OnClick("m_PhotographButton", [] { Entrance::Enter(UIFormId::PhotographsForm); });
}

void FreeFlightForm::OnOpen(std::any userData) {
    PilotForm::OnOpen(userData);
    GameEntry::DroneMgr().RefreshCurrentAppMode(m_AppMode);
}

void FreeFlightForm::OnClose(bool isShutdown, std::any userData) {
    PilotForm::OnClose(isShutdown, userData);
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Other);
}

// Whoever flies needs the controls before the picture: nothing covers them until that comes.
void FreeFlightForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    PilotForm::OnUpdate(elapseSeconds, realElapseSeconds);
    UGuiForm* cover = Flying() ? UIExtension::GetUIForm(UIFormId::LoadingForm) : nullptr;
    if (cover) cover->Close();
}

void FreeFlightForm::InitPilotForm() {
    PilotForm::InitPilotForm();
    ShowAllButtonsAndSliders();
}

// The screen is there a moment before its state. Who leaves it by then finds the way back, too.
void FreeFlightForm::OnReturnButtonClickEvent() {
    const StateMachine& procedure = GameEntry::Procedure();
    if (!procedure.IsCurrent<ProcedureDriving>()) Log::Error("A screen of free flight was left in another state.");
    procedure.GetState<ProcedureDriving>()->GotoMenu(m_IsFromBattleMenu);
    Close();
}

void FreeFlightForm::Show(std::initializer_list<const char*> controls, bool show) const {
    for (const char* name : controls) Find<Widget>(name)->SetActive(show);
}

void FreeFlightForm::ShowAllButtonsAndSliders() const {
    Show({"m_ReturnButton", "m_PhotoOrVideoBgRect", "m_LeftLoopUpOrDownBgRect", "m_RightLoopUpOrDownBgRect",
          "m_CameraRotationGroup", "m_VerticalLayoutBgRect", "m_TopPanelRectTransform", "m_StickPanelRectTransform"},
         true);
}
