#pragma once
#include "base/forms/UGuiForm.h"

class Button;
class InputField;
class Label;

// Tells a base station the name and the password of the router that it shall join. This device is in the station's own
// Wi-Fi for that.
class StationWiFiForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void OnModifyButtonClickEvent();
    void ClearFields() const;

    std::vector<Label*> m_WiFiTexts;  // examples
    Widget* m_ResetStationDialog = nullptr;
    InputField* m_RouterNameInputField = nullptr;
    InputField* m_RouterPasswordInputField = nullptr;
    Widget* m_ModifyButton = nullptr;
    RoutineHandle m_Sending;
};
