#pragma once
#include "base/forms/UGuiForm.h"

// How far the drone keeps from obstacles on each side. It avoids them for as long as this screen is open.
class AvoidanceForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void SaveDistances() const;
    bool m_AutoAvoidance = false;  // it avoids them anyway
};
