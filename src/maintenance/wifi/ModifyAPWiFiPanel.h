#pragma once
#include "engine/ui/FormLogic.h"
#include "maintenance/ChosenDrone.h"
#include "maintenance/wifi/DroneAnswers.h"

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
    DroneAnswers<mavlink_plane_ack_t> m_PlaneAckListener;
};
