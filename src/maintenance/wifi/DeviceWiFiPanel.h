#pragma once
#include "base/drone/ChosenDrone.h"
#include "engine/ui/FormLogic.h"
#include "link/command/LinkedManager.h"

class InputField;

// What the linked drone knows of the router, and which network it uses.
class DeviceWiFiPanel : public Panel {
public:
    explicit DeviceWiFiPanel(FormLogic& form);

    void Initialize();  // when the screen around it opens
    void Shutdown();    // and when it closes; answers are no longer heard then
    void ShowRouter(const QString& name, const QString& password);

private:
    void OnGetWiFiButtonClickEvent();
    void OnModifyWiFiButtonClickEvent();
    void SwitchMode(uint8_t mode);

    InputField* m_RouteNameInputField;
    InputField* m_RoutePwdInputField;
    ChosenDrone m_Drone;  // for which the fields were opened; with none, what stands there is for any
    std::optional<CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t>> m_PlaneAckListener;
    std::optional<CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_extend_t>> m_PlaneAckExtendListener;
};
