#pragma once
#include "base/drone/ChosenDrone.h"
#include "engine/ui/FormLogic.h"
#include "link/command/LinkedManager.h"

class InputField;

// Asks for a new name and password of the linked drone's own network. The drone then restarts with them.
class ModifyAPWiFiPanel : public Panel {
public:
    explicit ModifyAPWiFiPanel(FormLogic& form);

    void ShowOrHide(bool active);  // with empty fields

private:
    void OnConfirmModifyWiFiButtonClickEvent();

    ChosenDrone m_Drone;  // for which it has opened
    InputField* m_APWiFiNameInputField;
    InputField* m_APWiFiPasswordInputField;
    CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t> m_PlaneAckListener{&mavlink_plane_ack_t::cmd, true, true};
};
