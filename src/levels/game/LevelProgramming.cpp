#include "levels/game/LevelProgramming.h"

#include "base/assets/AssetUtility.h"
#include "base/entity/Drone.h"
#include "base/entity/EntityExtension.h"
#include "base/entity/EntityManager.h"
#include "base/forms/Ask.h"
#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/scene/CameraManager.h"
#include "engine/data/PlainFileName.h"
#include "engine/data/Settings.h"
#include "engine/frame/Now.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/ProcedureLevel.h"
#include "levels/screens/LevelForm.h"
#include "levels/world/BlockManager.h"
#include "levels/world/LevelGameUtility.h"
#include "levels/world/MarkerBlocks.h"
#include "play/Place.h"
#include "programming/page/WebViewHelper.h"
#include "programming/protocol/ProgrammingEvents.h"

LevelProgramming::LevelProgramming() : m_Events(GameEntry::Event()) {}

std::unique_ptr<ProgrammingAdapter> LevelProgramming::InitProgrammingGame() {
    return std::make_unique<LevelGameProgrammingAdapter>(GameEntry::WebView().Channel(), [this] {
        return m_BlockManager ? std::optional(m_BlockManager->BornBlock()->GetNode().WorldPose()) : std::nullopt;
    });
}

void LevelProgramming::Initialize() {
    ProgrammingGame::Initialize();
    m_GameOver = m_LandOnApronPoint = false;
    LevelGameUtility::LevelGameSpeed = 1;
    Camera& camera = GameEntry::CameraManager().InitMainCamera(true, false, false);
    m_LevelCamera = camera.GetNode().Add<LevelCamera>();

    if (!LoadBlockManagerAsset()) return;
    m_Events.Subscribe(this, &LevelProgramming::OnInteractiveComplete);
    m_Events.Subscribe(this, &LevelProgramming::OnAllCommandClear);
    m_Events.Subscribe(this, &LevelProgramming::OnResetLevelGame);
    UIExtension::OpenUIForm(UIFormId::WebForm, ProgrammingMode::Level);
    UIExtension::OpenUIForm(UIFormId::LevelForm, this);
}

void LevelProgramming::Update(float elapseSeconds, float realElapseSeconds) {
    ProgrammingGame::Update(elapseSeconds, realElapseSeconds);
    const bool keepRunning = !m_GameOver && m_BlockManager && m_Drone;
    if (keepRunning) m_BlockManager->OnUpdate(elapseSeconds, realElapseSeconds);
}

void LevelProgramming::Shutdown() {
    m_Events.Clear();
    ProgrammingGame::Shutdown();
    ForgetMap();
    GameEntry::Entity().HideEntity(m_DroneId);
    m_Drone = {};
    UIExtension::CloseUIForms({UIFormId::SettlementForm, UIFormId::LevelForm, UIFormId::WebForm});
}

// ---- The map and the drone ----

// Without its map there is nothing to play: the user is told, and chooses again.
bool LevelProgramming::LoadBlockManagerAsset() {
    ForgetMap();
    const LevelInfo* level = GameEntry::ChapterInfo().CurrentLevel();
    m_BlockManager = CreateMap(level ? level->LevelAssetName : QString());
    if (!m_BlockManager) {
        GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(false));
        Tell("20015", "10039", &ProcedureLevel::ReturnToMap);
        return false;
    }
    m_Drone ? m_BlockManager->Initialize(*m_Drone) : ShowDrone();
    LookAtMap();
    return true;
}

// The name may come from the cloud.
BlockManager* LevelProgramming::CreateMap(const QString& name) const {
    const double start = SteadySeconds();
    const QString asset = AssetUtility::GetLevelMapTemplateAsset(name);
    SceneManager& scene = GameEntry::Scene();
    Node* map = IsPlainFileName(name) ? scene.GetTemplates().Instantiate(asset, scene.GetWorld().Root()) : nullptr;
    BlockManager* blocks = map ? map->Get<BlockManager>() : nullptr;
    if (blocks) blocks->OnEditorUpdateBlockManager();
    if (!blocks || !blocks->BornBlock()) {
        Log::Warning(Format("Load asset failure, asset name '{0}', status '{1}', error message '{2}'.", asset,
                            map ? "AssetError" : "NotExist", "It is no map with a start."));
        if (map) map->Destroy();
        return nullptr;
    }
    map->SetName(name);
    Log::Info(Format("load asset success, asset name '{0}', duration '{1}'.", asset, SteadySeconds() - start));
    return blocks;
}

void LevelProgramming::ForgetMap() {
    if (!m_BlockManager) return;
    m_BlockManager->Shutdown();
    m_BlockManager->GetNode().Destroy();
}

void LevelProgramming::ShowDrone() {
    constexpr int LevelDrone = 30001;
    auto drone = DroneData::Create(LevelDrone, CampType::Player);
    if (!drone) return;
    const Pose& start = m_BlockManager->BornBlock()->GetNode().WorldPose();
    drone->Position = start.position;
    drone->SetRotation(start.rotation);
    drone->LocalScale = LevelGameProgrammingAdapter::DroneScale;
    m_DroneId = drone->EntityId;
    EntityExtension::ShowDrone(std::move(drone));
}

void LevelProgramming::OnShowEntitySuccess(const EventSender&, const ShowEntitySuccessEventArgs& e) {
    const auto* drone = dynamic_cast<Drone*>(e.Entity.Get());
    if (!drone) return;
    m_Drone = drone->GetNode();
    if (!m_BlockManager) return;
    m_BlockManager->Initialize(*m_Drone);
    Adapter()->InitProgrammingAdapter(*m_Drone);
}

void LevelProgramming::LookAtMap() {
    const CenterBlock* center = m_BlockManager->CenterBlock();
    Node& middle = center ? center->GetNode() : m_BlockManager->GetNode();
    m_LevelCamera->InitLevelCamera(middle, *GameEntry::Scene().GetWorld().MainCamera());
}

// ---- The run ----

void LevelProgramming::OnInteractiveComplete(const EventSender&, const InteractiveCompleteEventArgs& e) {
    m_GameOver = e.GameOver;
    m_LandOnApronPoint = e.LandOnApronPoint;
    if (!m_GameOver) return;
    LevelSettlement();
    Log::Info(Format("当无人机降落在降落点地图块上，打开结算界面! {0:HH:mm:ss:fff}", WallTime()));
}

void LevelProgramming::OnAllCommandClear(const EventSender&, const AllCommandClearEventArgs&) {
    if (m_GameOver) return;
    Log::Info(Format("当所有命令执行完后时，打开结算界面! {0:HH:mm:ss:fff}", WallTime()));
    LevelSettlement();
}

// A star for the landing, and up to two from the screen. Who doesn't land on the apron gets none.
void LevelProgramming::LevelSettlement() {
    auto* screen = dynamic_cast<LevelForm*>(UIExtension::GetUIForm(UIFormId::LevelForm));
    const int stars = screen && m_LandOnApronPoint ? screen->GetSettlementStarsNumber() + 1 : 0;
    GameEntry::Setting().Set(Place::Settlement, stars);
    UIExtension::OpenUIForm(UIFormId::SettlementForm, screen);
}

void LevelProgramming::OnResetLevelGame(const EventSender&, const ResetLevelGameEventArgs& e) {
    m_GameOver = m_LandOnApronPoint = false;
    if (e.LoadNextLevel) {
        LoadBlockManagerAsset();
    } else if (m_BlockManager) {
        m_BlockManager->ResetBlocksProperties();
    }
}
