#pragma once
#include "engine/frame/FrameLoop.h"
#include "engine/ui/Button.h"

// Tells a tap from a press that lasts: the one clicks, the other says so in every frame until the finger lifts.
class CustomButton : public Button {
    Q_OBJECT
    QML_NAMED_ELEMENT(CustomButtonBase)
    Q_PROPERTY(float pressDurationTime MEMBER m_PressDurationTime NOTIFY PressDurationTimeChanged)
public:
    using Button::Button;

    bool Pressing() const { return m_Pressing; }  // held long enough to be no tap

    UIEvent<> onPress;

signals:
    void PressDurationTimeChanged();

protected:
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;

private:
    bool IsHeldLong() const;
    void Update();  // once a frame while it is held

    float m_PressDurationTime = 0.2f;
    double m_PressDownTime = 0;
    bool m_Pressing = false;
    bool m_WasLongPress = false;
    FrameLoop::Connection m_Frame;
};
