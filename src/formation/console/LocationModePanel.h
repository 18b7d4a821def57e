#pragma once
#include "engine/ui/FormLogic.h"
#include "link/LocationMode.h"

class ProcedureMain;

// Chooses how the drones find their places: by the codes on a mat or by base stations. What is chosen holds, and all
// drones are told, once it is confirmed.
class LocationModePanel : public Panel {
public:
    explicit LocationModePanel(FormLogic& form);

    void Reset();  // hides it, with the mode in force chosen

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void Choose(LocationMode mode);
    void OnConfirmLocationModePanelButtonClickEvent();

    ProcedureMain& m_ProcedureMain;
    Widget* m_LocationModeButton;
    LocationMode m_TempModeInLocationPanel = LocationMode::QR;  // not confirmed yet
};
