#include "programming/team/TeamForm.h"

#include "base/forms/Entrance.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/scene/SkyboxComponent.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/frame/StateMachine.h"
#include "engine/scene/SceneManager.h"
#include "formation/generator/GenerateDanceStepsEventArgs.h"
#include "formation/preview/PreviewedShow.h"
#include "link/DroneManager.h"
#include "play/Place.h"
#include "play/ProcedureMain.h"
#include "programming/page/WebForm.h"
#include "programming/team/TeamProgramming.h"

#include <algorithm>

TeamForm::TeamForm() : m_Events(GameEntry::Event()) {}

ProcedureMain& TeamForm::Main() { return *GameEntry::Procedure().GetState<ProcedureMain>(); }

void TeamForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_ProgramSaver = std::make_unique<TeamProgramSaver>(*this);
    m_GenerateDialog = std::make_unique<FormationLargeDialog>(*this);
    OnClick("m_GenerateButton", [this] { OnGenerateButtonClickEvent(); });
    OnClick("m_FormationButton", [this] { OnFormationButtonClickEvent(); });
}

void TeamForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_TeamProgramming = UserDataAs<TeamProgramming*>(userData).value_or(nullptr);
    Root()->SetInteractable(m_TeamProgramming != nullptr);
    if (!m_TeamProgramming) return Log::Warning("ProgrammingGame is invalid when open TeamForm.");
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Formation);
    m_Events.Subscribe(this, &TeamForm::OnGenerateDanceSteps);
    m_IsGenerating = false;
    ChooseLocationMode();
    m_ProgramSaver->Begin(m_TeamProgramming->Generator());
    m_GenerateDialog->CloseDialog();
    if (auto* sky = GameEntry::Scene().FindInScenes<SkyboxComponent>()) sky->SwitchToDayOrNight(false);
}

// A program that the user has put into the folder need not say how its drones find their places.
void TeamForm::ChooseLocationMode() {
    Settings& settings = GameEntry::Setting();
    if (settings.Get(Place::ProgramLocationMode) == LocationMode())
        settings.Set(Place::ProgramLocationMode, LocationMode::QR);
}

void TeamForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Events.Clear();
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Other);
    m_ProgramSaver->End();
    m_TeamProgramming = nullptr;
}

void TeamForm::OnCover() {
    UGuiForm::OnCover();
    FadeOutAlpha(0.3f);
}

void TeamForm::OnReveal() {
    UGuiForm::OnReveal();
    FadeInAlpha(0.3f);
}

// ---- The page ----

void TeamForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    ArrangePage();
}

void TeamForm::ArrangePage() const {
    const bool isCovered = IsCovered() || m_GenerateDialog->Root().Active() || m_ProgramSaver->IsDamaged() ||
                           UIExtension::HasUIForm(UIFormId::DialogForm);
    WebForm::MakeRoom(isCovered, false);
}

// ---- The show ----

void TeamForm::OnGenerateButtonClickEvent() {
    m_TeamProgramming->Generator().SetDanceStepFolderName(quint64(m_ProgramSaver->GetSkillInfo().CreateTime));
    m_GenerateDialog->RefreshLargeDialog(
        {.Title = Text("30243"), .CancelButtonText = Text("90001"), .OnClickCancel = [this] {
             m_IsGenerating = false;
             m_Generation.Stop();
         }});
    m_IsGenerating = true;
    m_Generation = Start(RequestDanceSteps());
}

// The page answers with the programs, and the show is made of them within one frame. Until then the dialog has to be
// drawn.
Routine TeamForm::RequestDanceSteps() {
    co_await RealSeconds(0.1);
    m_TeamProgramming->Generator().SendWebMessage(FunctionReturnData::Request(FunctionReturnType::GenerateDanceStep));
}

void TeamForm::OnGenerateDanceSteps(const EventSender&, const GenerateDanceStepsEventArgs& e) {
    if (!std::exchange(m_IsGenerating, false)) return;
    FormationLargeDialogInfo info{.CancelButtonText = Text("90003")};
    if (e.GenerateSuccess) {
        info.Status = DialogStatus::Success;
        info.Title = Text("30244");
        info.ConfirmButtonText = Text("30238");
        info.OnClickConfirm = [this] { OnGenerateDialogSimulationButtonClickEvent(); };
    } else {
        info.Status = DialogStatus::Failure;
        info.Title = e.FailureTips;
        info.ConfirmButtonText = Text("30246");
        info.OnClickConfirm = [this] { OnGenerateButtonClickEvent(); };
    }
    m_GenerateDialog->RefreshLargeDialog(std::move(info));
}

void TeamForm::OnGenerateDialogSimulationButtonClickEvent() {
    const ExternalDataComponent& data = GameEntry::ExternalData();
    const QString folder = QString::number(m_ProgramSaver->GetSkillInfo().CreateTime);
    const auto& shows = data.FullDanceStepInfos();
    const auto show = std::ranges::find(shows, folder, &DanceStepInfo::fileFullPath);
    Entrance::Enter(UIFormId::SimulationForm,
                    PreviewedShow{.info = show == shows.end() ? DanceStepInfo() : *show,
                                  .folder = Format("{0}/ScratchDanceSteps/{1}/", data.UserFolder(), folder),
                                  .storeMode = StoreMode::Program});
}

// The user chooses a show there, and finds what was made here: "My shows" has those for the console's positioning only.
void TeamForm::OnFormationButtonClickEvent() {
    Main().LocationMode = GameEntry::Setting().Get(Place::ProgramLocationMode);
    Main().DanceStepInfo = {};
    Main().DanceStepFolderPath.clear();
    Main().StoreMode = StoreMode::Universal;
    Entrance::Enter(UIFormId::FormationForm);
}
