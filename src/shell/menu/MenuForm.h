#pragma once
#include "base/forms/UGuiForm.h"
#include "base/forms/UIFormId.h"
#include "piloting/status/BatteryGauge.h"
#include "shell/menu/UpgradeOffers.h"
#include "shell/menu/UserBadge.h"

class ProcedureMenu;

// The hub of the application: every play mode and every service is entered from here.
class MenuForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;  // ProcedureMenu*
    void OnClose(bool isShutdown, std::any userData) override;
    void OnReveal() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    bool ClosingForm = false;  // from the moment it moves out until it moves in again
    void MenuFormAnimation(bool active);

private:
    void OnAerialButtonClickEvent();
    void OnLevelButtonClickEvent();
    void OnProgramButtonClickEvent();
    void OnFormationGameButtonClickEvent();
    void OnRaceButtonClickEvent();
    void OnARButtonClickEvent();
    void OnLogoutButtonClickEvent();

    // Closes the menu for what `enter` opens. If there is a 3D set behind the menu, it plays its move first.
    enum class Way { Door, LabTable, Straight };
    void Leave(Way way, std::function<void()> enter);
    void LeaveFor(UIFormId form, Way way);

    void UpdateWiFiButtonSprite();

    ProcedureMenu* m_ProcedureMenu = nullptr;
    std::unique_ptr<UserBadge> m_UserBadge;
    UpgradeOffers m_UpgradeOffers{*this};

    std::optional<BatteryGauge> m_Battery;
    Widget* m_WiFiButton = nullptr;
};
