#include "programming/single/SingleProgramming.h"

#include "base/entity/Drone.h"
#include "base/entity/EntityExtension.h"
#include "base/entity/EntityManager.h"
#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/scene/CameraManager.h"
#include "engine/scene/Camera.h"
#include "engine/ui/FormManager.h"
#include "programming/page/WebForm.h"
#include "programming/page/WebViewHelper.h"
#include "programming/works/OpenedSkill.h"

std::unique_ptr<ProgrammingAdapter> SingleProgramming::InitProgrammingGame() {
    return std::make_unique<SingleGameProgrammingAdapter>(GameEntry::WebView().Channel(), [] {
        return OpenedSkill::ProgramForPage(SkillFormProgramMode::SingleProgram);
    });
}

void SingleProgramming::Initialize() {
    ProgrammingGame::Initialize();
    GameEntry::Event().Subscribe(this, &SingleProgramming::OpenUIFormSuccess);
    Camera& camera = GameEntry::CameraManager().InitMainCamera(true, false, false);
    m_SingleCamera = camera.GetNode().Add<SingleCamera>();

    constexpr int ProgrammedDrone = 30000;
    if (auto drone = DroneData::Create(ProgrammedDrone, CampType::Player)) {
        m_DroneId = drone->EntityId;
        drone->LocalScale = {2, 2, 2};  // or it would be a dot, five metres away
        EntityExtension::ShowDrone(std::move(drone));
    }
    UIExtension::OpenUIForm(UIFormId::WebForm, ProgrammingMode::Single);
}

void SingleProgramming::OnShowEntitySuccess(const EventSender&, const ShowEntitySuccessEventArgs& e) {
    const auto* drone = dynamic_cast<Drone*>(e.Entity.Get());
    if (!drone) return;
    m_SingleCamera->InitSingleCamera(drone->GetNode(), *GameEntry::Scene().GetWorld().MainCamera());
    Adapter()->InitProgrammingAdapter(drone->GetNode());
}

// The screen comes over the page.
void SingleProgramming::OpenUIFormSuccess(const EventSender&, const OpenUIFormSuccessEventArgs& e) {
    if (dynamic_cast<WebForm*>(e.UIForm)) UIExtension::OpenUIForm(UIFormId::SingleForm, this);
}

void SingleProgramming::UpdateViewMode(ViewMode viewMode) {
    if (m_SingleCamera) m_SingleCamera->UpdateViewMode(viewMode);
}

void SingleProgramming::RefreshPythonContent(const QString& pythonFilePath, const QString& pythonName,
                                             const QString& pythonContent) {
    PythonFilePath = pythonFilePath;
    PythonName = pythonName;
    PythonContent = pythonContent;
}

void SingleProgramming::Shutdown() {
    GameEntry::Event().Unsubscribe(this, &SingleProgramming::OpenUIFormSuccess);
    UIExtension::CloseUIForms({UIFormId::PythonForm, UIFormId::SingleForm, UIFormId::VideoForm, UIFormId::WebForm});
    GameEntry::Entity().HideEntity(m_DroneId);
    RefreshPythonContent({}, {}, {});
    ProgrammingGame::Shutdown();
}
