#pragma once
#include "engine/ui/FormLogic.h"
#include "engine/ui/UIEvent.h"
#include "piloting/motions/MavlinkCommandType.h"

// The menu of special motions. It explains the chosen one first; on confirmation the drone flies it, or the screen
// opens the mode for it.
class OptionsPanel : public Panel {
public:
    explicit OptionsPanel(FormLogic& form);

    UIEvent<MavlinkCommandType> ConfirmButtonClickEvent;
    UIEvent<MavlinkCommandType> SpecialMotionsEvent;  // for all but the figures that the drone flies by itself

protected:
    void OnEnable() override { m_IntroducePanel->SetActive(false); }

private:
    struct Motion;
    static const Motion Motions[];
    void OnMotionButtonClickEvent(const Motion& motion);
    void OnIntroducePanelConfirmButtonClickEvent();

    Widget* m_IntroducePanel;
    const Motion* m_Motion = nullptr;  // that it explains
};
