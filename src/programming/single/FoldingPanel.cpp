#include "programming/single/FoldingPanel.h"

#include "base/utility/InputUtility.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"

FoldingPanel::FoldingPanel(Button& button, Widget& panel) : m_Button(button), m_Panel(panel) {
    m_Button.onClick.ListenTo([this] { m_Panel.SetActive(!m_Panel.Active()); });
    Fold();
}

void FoldingPanel::Fold() { m_Panel.SetActive(false); }

void FoldingPanel::Update() {
    const auto& touches = Input::Current().Touches();
    if (!m_Panel.Active() || touches.empty() || touches.front().phase != TouchPhase::Began) return;
    const quintptr touched = InputUtility::GetClickedObjectHashCode();
    const bool isPart = InputUtility::CheckClickedIsChildren(&m_Panel, touched) ||
                        InputUtility::CheckClickedIsChildren(&m_Button, touched);
    if (!isPart) Fold();
}
