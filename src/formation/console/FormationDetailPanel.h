#pragma once
#include "base/forms/UIFormId.h"
#include "engine/ui/TimeToNotice.h"
#include "formation/console/FormationForm.h"
#include "formation/console/ModifyPlaneIdPanel.h"
#include "piloting/status/BatteryGauge.h"

class FormationItem;

// All about one drone of the swarm, and what can be done with it alone. For most of that it has to stand on the ground.
class FormationDetailPanel : public Panel {
public:
    explicit FormationDetailPanel(FormationForm& form);

    void Initialize(const FormationItem& item);  // opens it for the drone of this tile
    void Refresh(const FormationItem& item);     // once a frame, with the tile on which the drone is now
    void Shutdown();

    UIEvent<> CloseFormationDetailPanelEvent;  // asks to be closed

    const std::shared_ptr<::NetDevice>& NetDevice() const { return m_NetDevice; }  // none while it is closed
    const Widget& Editor() const { return m_ModifyPlaneIdPanel.Root(); }

private:
    void OnLocationButtonClickEvent();
    void OnLightButtonClickEvent();
    void OnTakeOffButtonClickEvent();
    void OnRebootButtonClickEvent();
    void OpenCalibration(UIFormId form) const;
    bool IsOnGround() const;  // or says so

    void ShowVersions(const FormationItem& item) const;
    void ShowDanceName(const FormationItem& item) const;
    void RefreshLocationStatus(const FormationItem& item) const;
    void RefreshTakeOffButton();

    const FormationForm& m_Console;
    std::shared_ptr<::NetDevice> m_NetDevice;
    int m_LocationButtonClickNumbers = 0;  // since it was opened
    double m_RefreshingUntil = 0;          // in steady time: the drone looks for its place again
    TimeToNotice m_TimeToNoticeTakeOff;
    bool m_LightOn = false;
    bool m_IsFlying = false;  // as the button shows, which then lands it

    BatteryGauge m_Battery;
    ModifyPlaneIdPanel m_ModifyPlaneIdPanel;
};
