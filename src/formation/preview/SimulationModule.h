#pragma once
#include "base/entity/EntityManager.h"
#include "cloud/data/DanceStep.h"
#include "engine/frame/EventSubscriptions.h"
#include "formation/preview/SimulationCamera.h"
#include "link/LocationMode.h"
#include "link/StoreMode.h"

#include <QPointF>

// Lets simulated drones dance a show in the world, for as long as it lives. A frame of the screen shows the next one of
// the show, so the screen's rate is the tempo.
class SimulationModule {
public:
    SimulationModule();
    ~SimulationModule();

    // False when the files of the show can't be read; no drone appears then.
    bool ShowSimulationDrones(const QString& danceFolderPath, QPointF danceStepOffset, LocationMode locationMode,
                              StoreMode storeMode);
    void HideSimulationDrones();
    void OnUpdate(bool plays);  // once a frame; after its end the show begins again

    void DraggingSimulationProgress(float progress, bool dragging);
    void UpdateViewMode(ViewMode viewMode);
    void UpdateMinSpace(int centimetres) { m_MinSpace = centimetres; }

    float SimulationPorgress() const { return m_Progress; }                   // 0 to 1
    const std::vector<Ref<Drone>>& DroneList() const { return m_DroneList; }  // in the order of the show

private:
    void OnShowEntitySuccess(const EventSender& sender, const ShowEntitySuccessEventArgs& e);
    int LastFrame() const { return m_DanceStep.FrameCount() - 1; }
    void GoTo(int frame);
    void UpdateDronesDanceStep();
    void UpdateDrone(int drone);
    bool IsOutside(const QVector3D& position) const;
    bool LessThanMinDistance(int drone) const;

    EventSubscriptions m_Events;
    Ref<SimulationCamera> m_SimulationCamera;
    std::vector<int> m_EntityIds;  // of the drones that were asked for; they come with the next frame
    std::vector<Ref<Drone>> m_DroneList;
    DanceStep m_DanceStep;
    std::vector<QVector3D> m_Positions;  // of the drones in the current frame, as the scene has them
    QVector3D m_FlightRange;             // metres
    int m_MinSpace = 0;                  // centimetres

    float m_Progress = 0;
    bool m_DraggingSlider = false;
    float m_WaitTime = 0;  // seconds since the last frame of the show
    int m_Frame = 0;
};
