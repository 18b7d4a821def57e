#pragma once
#include "base/forms/UGuiForm.h"

// What a drone's owner has to know before the first flight, and how to register as its owner.
class AuthenticationForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;

private:
    void ShowOrHidePanels(bool regulationsPanelActive);

    Widget* m_RegulationsPanel = nullptr;
    Widget* m_GuidancePanel = nullptr;
};
