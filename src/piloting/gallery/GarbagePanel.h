#pragma once
#include "engine/ui/FormLogic.h"

class Toggle;

// The selection bar: selects all or none, deletes what is selected, or leaves it.
class GarbagePanel : public Panel {
public:
    GarbagePanel(FormLogic& form, Widget& root);

    void ShowOrHideGarbagePanel(bool active);
    void RefreshSelectButtonSprite(bool selectAll);
    void RefreshGarbageButton(bool hasSelection);

    UIEvent<bool> SelectMediaEvent;  // all or none
    UIEvent<> DeleteMediaEvent;
    UIEvent<bool> RefreshToggleEvent;  // shown or hidden

private:
    Toggle* m_SelectButton;
    Widget* m_GarbageButton;
};
