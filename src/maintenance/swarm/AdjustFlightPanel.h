#pragma once
#include "engine/ui/FormLogic.h"
#include "formation/takeoff/OrderedTakeOff.h"
#include "maintenance/swarm/DroneSelection.h"

class ProcedureMain;
struct QuitReason;

// Tries the swarm out: lifts the selected drones, all at one moment as a show does or at once, and lands all drones.
class AdjustFlightPanel : public Panel {
public:
    AdjustFlightPanel(FormLogic& form, const DroneSelection& selection);

    void Initialized(const ProcedureMain* procedureMain) { m_ProcedureMain = procedureMain; }  // may be none
    bool IsAboutToFly() const { return m_Ordered.IsAboutToFly(); }  // they will by themselves, so nobody may leave

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnFlyDanceButtonClickEvent();
    void OnHoverButtonClickEvent();
    void OnAllLandButtonClickEvent();

    bool IsStationReady() const;  // or says why not
    Routine PrepareAndTakeOff();
    void SendToPrepared(DroneSelection::Drones& prepared, const mavlink_formation_cmd_t& command) const;

    const DroneSelection& m_Selection;
    const ProcedureMain* m_ProcedureMain = nullptr;
    Button* m_FlyDanceButton;
    Button* m_HoverButton;
    RoutineHandle m_TakeOffSequence;
    OrderedTakeOff m_Ordered;
    std::shared_ptr<const QuitReason> m_QuitReason;
};
