#pragma once
#include "base/forms/UGuiForm.h"
#include "station/placement/StationCalibratePanel.h"
#include "station/placement/StationPlacement.h"

class Dropdown;
class InputField;
class ProcedureMain;

// Prepares the base stations for a show: how many there are, where they stand, how high they hang, and how far they
// find themselves apart.
class StationForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void OnStationCapacityChanged(int dropDownIndex);
    Routine ChangeStationCapacity(int stationCapacity);
    void OnStationHeightInputFieldEndEdit(const QString& value);
    void OnStationSetUpButtonClickEvent();
    void OnCalibrateButtonClickEvent();
    void OnCourseButtonClickEvent();
    void RefreshStationSwitchButtonSprite(bool switchOff);
    void RefreshStationForm();
    void ShowContacts();

    ProcedureMain* m_ProcedureMain = nullptr;
    int m_StationCapacity = 4;
    RoutineHandle m_ChangeCapacity;
    bool m_StationSwitchOff = false;
    double m_LongestTime = 0;  // seconds between two contacts, since the application started

    Dropdown* m_StationCapacityDropdown = nullptr;
    InputField* m_StationHeightInputField = nullptr;
    Widget* m_GuidelinePanel = nullptr;
    std::unique_ptr<StationPlacement> m_Placement;
    std::unique_ptr<StationCalibratePanel> m_StationCalibratePanel;
};
