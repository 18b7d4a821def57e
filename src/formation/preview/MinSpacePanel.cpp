#include "formation/preview/MinSpacePanel.h"

#include "engine/ui/InputField.h"

#include <algorithm>

MinSpacePanel::MinSpacePanel(FormLogic& form, Widget& root)
    : Panel(form, root), m_InputField(Find<InputField>("m_MinSpaceInputField")) {
    m_InputField->onEndEdit.ListenTo([this](const QString&) { m_InputField->SetText(QString::number(Typed())); });
    OnClick("m_CancelMinSpaceButton", [this] { SetActive(false); });
    OnClick("m_ConfirmMinSpaceButton", [this] {
        MinSpace = Typed();
        SetActive(false);
        onChosen.Invoke(MinSpace);
    });
}

void MinSpacePanel::Initialize() {
    MinSpace = Usual;
    SetActive(false);
    onChosen.Invoke(MinSpace);
}

void MinSpacePanel::Open() {
    m_InputField->SetText(QString::number(MinSpace));
    SetActive(true);
}

int MinSpacePanel::Typed() const {
    bool isNumber = false;
    const int typed = m_InputField->Text().toInt(&isNumber);
    return isNumber ? std::clamp(typed, 0, Greatest) : MinSpace;
}
