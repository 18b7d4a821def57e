#pragma once
#include "engine/ui/FormLogic.h"

struct CustomSettings;

// Over the whole screen: the pilot drags the controls of the flight screens to where they shall lie.
class CustomStickPanel : public Panel {
public:
    explicit CustomStickPanel(FormLogic& form);

    void Initialize();  // shows it
    void Shutdown() { SetActive(false); }

private:
    void Place(const CustomSettings& places);
    void OnCancelButtonClickEvent();
    void OnResetButtonClickEvent();
    void OnSaveButtonClickEvent();

    Widget* m_LeftLookUpOrDownBgRect;
    Widget* m_RightLookUpOrDownBgRect;
    Widget* m_LeftFireButtonRect;
    Widget* m_RightFireButtonRect;
    Widget* m_LeftStickRect;
    Widget* m_RightStickRect;
};
