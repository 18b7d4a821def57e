#pragma once
#include "base/forms/UGuiForm.h"
#include "piloting/status/BatteryGauge.h"

class ProcedureMenu;

// The ways to battle: drones hunt each other in a room, in an arena, or just in free flight. Opened with the state of
// the menu.
class BattleModeForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnReturnButtonClickEvent();
    void OnBattleRoyaleButtonClickEvent();
    void OnStatusButtonClickEvent();
    void OnOtherButtonClickEvent();
    void OnScuffleButtonClickEvent();

    ProcedureMenu* m_ProcedureMenu = nullptr;
    std::optional<BatteryGauge> m_Battery;
    Widget* m_StatusButton = nullptr;
    Widget* m_WiFiButton = nullptr;
};
