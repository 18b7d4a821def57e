#pragma once
#include "engine/ui/FormLogic.h"

class Picture;
struct PointerEvent;

// The user drags the cross-hair of the screen to where the drone's camera really looks, at most a centimetre from the
// middle.
class CalibrationPanel : public Panel {
public:
    explicit CalibrationPanel(FormLogic& form);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void MoveCross(const PointerEvent& event);

    Picture* m_CrossImage;    // of the screen; one without it has nothing to calibrate
    double m_Centimetre = 0;  // canvas units
};
