#include "programming/single/SingleForm.h"

#include "base/drone/DroneInFlight.h"
#include "base/files/FileUtility.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/FormManager.h"
#include "piloting/video/VideoForm.h"
#include "programming/page/WebForm.h"
#include "programming/single/SingleProgramming.h"

void SingleForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_SceneArea = Find<Widget>("m_SceneArea");
    m_FlightInstruments = std::make_unique<FlightInstruments>(*this);
    m_EmergencyStop = std::make_unique<EmergencyStop>(*this);
    m_RunControls = std::make_unique<RunControls>(*this);
    m_ViewChooser = std::make_unique<ViewChooser>(*this, "m_DefaultViewButton", "m_ViewButtonsPanel");
    m_SceneLook = std::make_unique<SceneLook>(*this);
    m_ProgramSaver = std::make_unique<SingleProgramSaver>(*this);
    m_UnvalidBlockPanel = std::make_unique<UnvalidBlockPanel>(*this);

    m_EmergencyStop->onStop.ListenTo([this] {
        // The program's next take-off would start the motors again, in the hand that picks the drone up.
        m_SingleProgramming->Runner().EndRun();
    });
    m_RunControls->onReset.ListenTo([this] { m_ViewChooser->Reset(); });
    m_ViewChooser->onChosen.ListenTo([this](ViewMode view) { m_SingleProgramming->UpdateViewMode(view); });
    m_ProgramSaver->onSavedAsPython.ListenTo([this](const QString& python) { OpenPythonForm(python); });
    m_UnvalidBlockPanel->onClosed.ListenTo([this] { m_HideBlock = false; });
    OnClick("m_VideoButton", [this] { OnVideoButtonClickEvent(); });
    OnClick("m_ShowOrHideBlockButton", [this] {
        m_HideBlock = !m_HideBlock;
        m_UnvalidBlockPanel->SetActive(false);
    });
}

void SingleForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_SingleProgramming = UserDataAs<SingleProgramming*>(userData).value_or(nullptr);
    Root()->SetInteractable(m_SingleProgramming != nullptr);
    if (!m_SingleProgramming) return Log::Warning("ProgrammingGame is invalid when open SingleForm.");
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Program);
    m_SingleProgramming->Runner().onDroneLost.ListenTo([this] { m_ViewChooser->Reset(); });
    m_HideBlock = m_Flying = false;
    m_CurrentFlyingTime = 0;
    m_RunControls->Control(&m_SingleProgramming->Runner());
    m_ProgramSaver->Begin(m_SingleProgramming->Runner());
    m_UnvalidBlockPanel->SetActive(false);
    m_ViewChooser->Reset();
    m_SceneLook->Reset();
}

void SingleForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Other);
    m_ProgramSaver->End();
    m_RunControls->Control(nullptr);
    m_SingleProgramming = nullptr;
}

void SingleForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    if (!m_SingleProgramming) return;
    ArrangePage();
    ShowSceneBesidePage();
    UpdateFlightTime(elapseSeconds);
}

// ---- The page, the scene and the video share the window ----

VideoForm* SingleForm::VideoWindow() { return GameEntry::UI().GetUIForm<VideoForm>(); }

void SingleForm::OnVideoButtonClickEvent() {
    if (VideoForm* video = VideoWindow()) return video->Close();
    UIExtension::OpenUIForm(UIFormId::VideoForm);
}

void SingleForm::ArrangePage() {
    const VideoForm* video = VideoWindow();
    const bool isCovered = m_UnvalidBlockPanel->Root().Active() || m_ProgramSaver->IsDamaged() ||
                           UIExtension::HasUIForm(UIFormId::DialogForm) ||
                           UIExtension::HasUIForm(UIFormId::PythonForm) || (video && video->IsFullScreen());
    Root()->Set("hidesBlocks", m_HideBlock);
    Root()->Set("showsVideo", video != nullptr);
    WebForm::MakeRoom(m_HideBlock || isCovered, video != nullptr);
}

void SingleForm::ShowSceneBesidePage() const {
    if (Camera* camera = GameEntry::Scene().GetWorld().MainCamera())
        camera->SetScreenArea(m_SceneArea->mapRectToScene(m_SceneArea->boundingRect()));
}

// ---- Python ----

// Its file lies beside the projects, not among them.
void SingleForm::OpenPythonForm(const QString& python) {
    const QString path = GameEntry::ExternalData().UserFolder() + "/Program.py";
    if (!FileUtility::FileWriteAllTextAsync(path, python).result()) {
        return ShowTip("90047");
    }
    m_HideBlock = false;
    m_SingleProgramming->RefreshPythonContent(path, m_ProgramSaver->GetSkillInfo().ProgramName + ".py", python);
    UIExtension::OpenUIForm(UIFormId::PythonForm, m_SingleProgramming);
}

// ---- The real drone ----

void SingleForm::UpdateFlightTime(float elapseSeconds) {
    const bool wasFlying = std::exchange(m_Flying, IsDroneInFlight());
    if (m_Flying) m_CurrentFlyingTime = (wasFlying ? m_CurrentFlyingTime : 0) + elapseSeconds;
    if (VideoForm* video = VideoWindow()) video->UpdateFlightTime(m_CurrentFlyingTime);
}
