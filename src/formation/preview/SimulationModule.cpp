#include "formation/preview/SimulationModule.h"

#include "base/entity/Drone.h"
#include "base/entity/EntityExtension.h"
#include "base/GameEntry.h"
#include "base/scene/EmissionComponent.h"
#include "cloud/ExternalDataComponent.h"
#include "formation/generator/ScratchDanceInfo.h"

#include <algorithm>
#include <cmath>

static constexpr int DroneOfShows = 30000;  // its row in the table of drones

SimulationModule::SimulationModule() : m_Events(GameEntry::Event()) {
    m_Events.Subscribe(this, &SimulationModule::OnShowEntitySuccess);
    Camera* mainCamera = GameEntry::Scene().GetWorld().MainCamera();
    if (!mainCamera) return;
    m_SimulationCamera = GameEntry::Scene().AddNode("SimulationCamera").Add<SimulationCamera>();
    m_SimulationCamera->InitTeamCamera(m_DroneList, *mainCamera);
}

SimulationModule::~SimulationModule() {
    HideSimulationDrones();
    if (!m_SimulationCamera) return;
    m_SimulationCamera->DefaultView();
    m_SimulationCamera->GetNode().Destroy();
}

void SimulationModule::UpdateViewMode(ViewMode viewMode) {
    if (m_SimulationCamera) m_SimulationCamera->UpdateViewMode(viewMode);
}

// ---- The drones come and go ----

bool SimulationModule::ShowSimulationDrones(const QString& danceFolderPath, QPointF danceStepOffset,
                                            LocationMode locationMode, StoreMode storeMode) {
    HideSimulationDrones();
    m_FlightRange = locationMode == LocationMode::UWB ? QVector3D(40, 10, 40) : QVector3D(8.5f, 4, 8.5f);
    const QVector3D offset(float(danceStepOffset.x()), float(danceStepOffset.y()), 0);
    auto dance = GameEntry::ExternalData().LoadDanceStepFile(danceFolderPath, storeMode, offset);
    if (!dance || dance->FrameCount() == 0) return false;
    m_DanceStep = std::move(*dance);
    UpdateDronesDanceStep();
    for (int i = 0; i < m_DanceStep.DroneCount(); ++i) {
        auto data = DroneData::Create(DroneOfShows, CampType::Player);
        if (!data) return false;
        data->Position = m_Positions[i];
        data->DanceID = m_DanceStep.DanceStepId[i];
        m_EntityIds.push_back(data->EntityId);
        EntityExtension::ShowDrone(std::move(data));
    }
    return true;
}

void SimulationModule::OnShowEntitySuccess(const EventSender&, const ShowEntitySuccessEventArgs& e) {
    if (!e.Entity || std::ranges::count(m_EntityIds, e.Entity->EntityId()) == 0) return;
    m_DroneList.push_back(static_cast<Drone*>(e.Entity.Get()));
    UpdateDrone(int(m_DroneList.size()) - 1);
}

void SimulationModule::HideSimulationDrones() {
    for (const int id : m_EntityIds) GameEntry::Entity().HideEntity(id);
    m_EntityIds.clear();
    m_DroneList.clear();
    m_DanceStep = {};
    m_Progress = m_WaitTime = 0;
    m_Frame = 0;
}

// ---- They dance ----

void SimulationModule::OnUpdate(bool plays) {
    if (!plays || m_DraggingSlider || m_DroneList.empty()) return;
    const FrameLoop& frames = GameEntry::Base();
    m_WaitTime += frames.Time().deltaTime;
    if (m_WaitTime > 0.5f / frames.Rate()) {
        m_WaitTime = 0;
        GoTo(m_Frame + 1);
        m_Progress = LastFrame() > 0 ? float(m_Frame) / LastFrame() : 0;
    }
    UpdateDronesDanceStep();
}

void SimulationModule::DraggingSimulationProgress(float progress, bool dragging) {
    m_Progress = progress;
    m_DraggingSlider = dragging;
    GoTo(int(std::ceil(progress * LastFrame())));
    UpdateDronesDanceStep();
}

// The last frame is the first one again.
void SimulationModule::GoTo(int frame) { m_Frame = frame < LastFrame() ? frame : 0; }

void SimulationModule::UpdateDronesDanceStep() {
    m_Positions.resize(m_DanceStep.DroneCount());
    for (int i = 0; i < m_DanceStep.DroneCount(); ++i)
        m_Positions[i] = {m_DanceStep.x[i][m_Frame], m_DanceStep.z[i][m_Frame], m_DanceStep.y[i][m_Frame]};
    for (int i = 0; i < int(m_DroneList.size()); ++i) UpdateDrone(i);
}

void SimulationModule::UpdateDrone(int drone) {
    static constexpr float PartOfTheWay = 0.3f;  // a frame, so that they glide at any tempo
    if (!m_DroneList[drone]) return;
    Node& node = m_DroneList[drone]->GetNode();
    const QVector3D& goal = m_Positions[drone];
    const bool glides = m_Progress > 0 && m_Progress < 1 && !m_DraggingSlider;
    node.SetLocalPosition(glides ? node.LocalPosition() + (goal - node.LocalPosition()) * PartOfTheWay : goal);
    node.SetLocalRotation(QQuaternion::fromEulerAngles(0, m_DanceStep.yaw[drone][m_Frame] / 100.f, 0));

    EmissionComponent* light = m_DroneList[drone]->EmissionComponent();
    if (!light) return;
    light->ShowOrHideEmission(
        true, QColor(m_DanceStep.r[drone][m_Frame], m_DanceStep.g[drone][m_Frame], m_DanceStep.b[drone][m_Frame]));
    const bool isUp = m_Frame >= ScratchDanceInfo::TakeOffFrameRate;  // until then all are where people set them down
    light->ShowOrHideSphere(isUp && (IsOutside(goal) || LessThanMinDistance(drone)));
}

bool SimulationModule::IsOutside(const QVector3D& position) const {
    return position.x() >= m_FlightRange.x() || position.y() >= m_FlightRange.y() || position.z() >= m_FlightRange.z();
}

bool SimulationModule::LessThanMinDistance(int drone) const {
    const float least = m_MinSpace / 100.f;
    for (int other = 0; other < int(m_Positions.size()); ++other) {
        const float distance = (m_Positions[other] - m_Positions[drone]).lengthSquared();
        if (other != drone && distance < least * least) return true;
    }
    return false;
}
