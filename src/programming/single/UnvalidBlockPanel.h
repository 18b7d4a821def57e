#pragma once
#include "engine/ui/FormLogic.h"

// Shows the blocks that don't work here, since nothing recognises what they look for. Their picture can be drawn about
// and zoomed.
class UnvalidBlockPanel : public Panel {
public:
    explicit UnvalidBlockPanel(FormLogic& form);

    UIEvent<> onClosed;  // by the user

protected:
    void OnEnable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    Widget* m_UnvalidBlockMask;
    Widget* m_UnvalidBlockImage;
};
