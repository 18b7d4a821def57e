/*
 * The panel's active state is the only record of whether it is unfolded: clicks toggle it, and
 * Update polls the touches.
 */
#include "base/panels/FoldingPanel.h"

#include "base/panels/TouchedOutside.h"
#include "engine/ui/Button.h"

FoldingPanel::FoldingPanel(const Widget& screen, Button& button, Widget& panel)
    : m_Screen(screen), m_Button(button), m_Panel(panel) {
    m_Button.onClick.ListenTo([this] { m_Panel.SetActive(!m_Panel.Active()); });
    Fold();
}

void FoldingPanel::Fold() { m_Panel.SetActive(false); }

void FoldingPanel::Update() {
    // Without the button here, a press on it would fold the panel and its click unfold it again.
    if (m_Panel.Active() && TouchedOutside(m_Screen, {&m_Panel, &m_Button})) Fold();
}
