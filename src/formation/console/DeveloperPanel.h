#pragma once
#include "formation/console/FormationForm.h"

// For those who build drones: skips steps, switches the positioning of all drones, and lists what is heard and linked.
class DeveloperPanel : public Panel {
public:
    explicit DeveloperPanel(FormationForm& form);

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnSkipButtonClickEvent();
    void OnTestQRButtonClickEvent();

    FormationForm& m_Form;
    bool m_TestQRSwitchOn = true;
};
