#pragma once
#include "engine/ui/FormLogic.h"

class BalloonPoints;

// How a run went.
class BalloonResultPanel : public Panel {
public:
    explicit BalloonResultPanel(FormLogic& form) : Panel(form, *form.Root()->Find<Widget>("AREnd")) {}
    void Show(const BalloonPoints& points, int reward, bool isRecord);
};
