#include "piloting/gallery/GarbagePanel.h"

#include "base/forms/Ask.h"
#include "engine/ui/Toggle.h"

GarbagePanel::GarbagePanel(FormLogic& form, Widget& root)
    : Panel(form, root),
      m_SelectButton(Find<Toggle>("m_SelectButton")),
      m_GarbageButton(Find<Widget>("m_GarbageButton")) {
    m_SelectButton->onValueChanged.ListenTo([this](bool isOn) { SelectMediaEvent.Invoke(isOn); });
    OnClick("m_CancelButton", [this] { ShowOrHideGarbagePanel(false); });
    const auto remove = [this] {
        DeleteMediaEvent.Invoke();
        ShowOrHideGarbagePanel(false);
    };
    OnClick("m_GarbageButton", [remove] { Ask("Gallery.Delete", "Gallery.DeleteQuestion", remove); });
}

void GarbagePanel::ShowOrHideGarbagePanel(bool active) {
    SetActive(active);
    RefreshSelectButtonSprite(false);
    RefreshToggleEvent.Invoke(active);
}

void GarbagePanel::RefreshSelectButtonSprite(bool selectAll) { m_SelectButton->SetIsOn(selectAll); }
void GarbagePanel::RefreshGarbageButton(bool hasSelection) { m_GarbageButton->SetInteractable(hasSelection); }
