#pragma once
#include "engine/ui/Widget.h"

// Turns the drone's camera up and down: in steps by buttons at both thumbs, and by a strip that is drawn along.
class CameraTilt {
public:
    explicit CameraTilt(const Widget& screen);

    void Step(bool scrollUp) const { UpdateCameraRelativeAngle(2, scrollUp); }
    void Reset() { MoveStripTo(0); }

private:
    static void UpdateCameraRelativeAngle(uint16_t relativeAngle, bool scrollUp);  // degrees
    void MoveStripTo(qreal position);
    qreal Distance(const PointerEvent& event) const;  // upwards, in canvas units

    Widget* m_CameraScrollRect;
    qreal m_Position = 0;       // of the strip, which has no end
    qreal m_StartPosition = 0;  // when the drag began
};
