#pragma once
#include "link/AppMode.h"
#include "piloting/flight/PhotoOrVideo.h"
#include "piloting/flight/PilotForm.h"

// What both screens of free flight share: the drone's camera, and the way back to the menu that they were opened from.
class FreeFlightForm : public PilotForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

protected:
    FreeFlightForm(AppMode appMode, bool isFromBattleMenu) : m_AppMode(appMode), m_IsFromBattleMenu(isFromBattleMenu) {}

    void InitPilotForm() override;
    void OnReturnButtonClickEvent() override;

    void Show(std::initializer_list<const char*> controls, bool show) const;
    void ShowAllButtonsAndSliders() const;

private:
    const AppMode m_AppMode;
    const bool m_IsFromBattleMenu;
    std::unique_ptr<PhotoOrVideo> m_PhotoOrVideo;
};
