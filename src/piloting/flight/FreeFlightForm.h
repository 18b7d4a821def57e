#pragma once
#include "link/AppMode.h"
#include "piloting/flight/PhotoOrVideo.h"
#include "piloting/flight/PilotForm.h"

// What both screens of free flight share: the live video of whichever drone is linked, its camera, and the way back to
// the menu that they were opened from.
class FreeFlightForm : public PilotForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

protected:
    FreeFlightForm(AppMode appMode, bool isFromBattleMenu) : m_AppMode(appMode), m_IsFromBattleMenu(isFromBattleMenu) {}

    void OnConnectedDevice(const EventSender& sender, const ConnectedDeviceEventArgs& e) override;
    void OnDisConnectedDevice(const EventSender& sender, const DisConnectedDeviceEventArgs& e) override;
    void InitPilotForm() override;
    void OnReturnButtonClickEvent() override;

    void Show(std::initializer_list<const char*> controls, bool show) const;
    virtual void ShowAllButtonsAndSliders() const;

private:
    const AppMode m_AppMode;
    const bool m_IsFromBattleMenu;
    std::unique_ptr<PhotoOrVideo> m_PhotoOrVideo;
};
