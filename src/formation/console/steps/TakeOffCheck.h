#pragma once
#include "engine/frame/Routine.h"
#include "formation/dialogs/FormationLargeDialog.h"
#include "formation/placement/PlacementPanel.h"
#include "formation/takeoff/SwarmReadiness.h"

class FormationForm;

// The console's check before a show: the user places the drones as the plan says, each shows its number with its light,
// and a list tells what is in order.
class TakeOffCheck {
public:
    explicit TakeOffCheck(FormationForm& form);

    void OnOpen();
    void OnClose();
    void OnUpdate();  // once a frame, after the tiles

    void OnTakeOffCheckButtonClickEvent();  // the buttons for check and re-check
    void StopLinkedPlanesReportNumber();

    bool IsSwarmReady() const;
    bool CheckAllDevicesInNormalStatusWhenTakeOff();  // or tells the user what is wrong
    const std::set<uint16_t>& LowBatteryOrUnReadyStatusPlaneIds() const {
        return m_Readiness.LowBatteryOrUnReadyStatusPlaneIds;
    }

private:
    bool IsUWB() const;
    bool CheckStations();  // or tells the user what is wrong
    void OnConfirmPlacementButtonClickEvent();
    Routine LinkedPlanesReportNumber();
    void OpenCheckResultDialog();
    std::vector<CheckResult> CheckResults() const;
    void OnConfirmCheckResult();
    void CheckPlaces();
    QString DanceFault(const char* usual) const;
    QString PlaceFault() const;
    bool IsFit() const;  // enough to get past the check

    FormationForm& m_Form;
    Widget* m_TakeOffCheckPanel;
    PlacementPanel m_PlacementPanel;
    RoutineHandle m_ReportNumberSequence;

    SwarmReadiness m_Readiness;  // as of this frame
    // These matter to shows with base stations only, and are found out when the user checks.
    std::set<int> m_DronesOutOfPlace;
    bool m_AllPlaceAndDirectionNormal = false;
    bool m_DanceRangeNormal = false;
};
