#include "piloting/gallery/GarbagePanel.h"

#include "engine/ui/Toggle.h"

GarbagePanel::GarbagePanel(FormLogic& form, Widget& root)
    : Panel(form, root),
      m_SelectButton(Find<Toggle>("m_SelectButton")),
      m_GarbageButton(Find<Widget>("m_GarbageButton")) {
    m_SelectButton->onValueChanged.ListenTo([this](bool isOn) { SelectMediaEvent.Invoke(isOn); });
    OnClick("m_CancelButton", [this] { ShowOrHideGarbagePanel(false); });
    OnClick("m_GarbageButton", [this] {
        DeleteMediaEvent.Invoke();
        ShowOrHideGarbagePanel(false);
    });
}

void GarbagePanel::ShowOrHideGarbagePanel(bool active) {
    SetActive(active);
    RefreshSelectButtonSprite(false);
    RefreshToggleEvent.Invoke(active);
}

void GarbagePanel::RefreshSelectButtonSprite(bool selectAll) { m_SelectButton->SetIsOn(selectAll); }
void GarbagePanel::RefreshGarbageButton(bool hasSelection) { m_GarbageButton->SetInteractable(hasSelection); }
