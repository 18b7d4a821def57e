#pragma once
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"

#include <optional>

class InputField;
class Label;
class NetDevice;

// Gives a drone another number, one that no other drone has.
class ModifyPlaneIdPanel : public Panel {
public:
    explicit ModifyPlaneIdPanel(FormLogic& form);

    void Open(std::shared_ptr<NetDevice> netDevice);
    void Close();

    UIEvent<> onNumberSent;

private:
    void OnNewIdInputFieldEndEdit(const QString& text);
    void OnConfirmButtonClickEvent();
    void Forget();
    void Refuse(const QString& tip);

    std::shared_ptr<NetDevice> m_NetDevice;
    std::optional<int16_t> m_NewPlaneId;  // the accepted one
    QString m_Obstacle;                   // why there is none
    InputField* m_NewIdInputField;
    Label* m_TipsText;
    Tween m_TipsTween;
};
