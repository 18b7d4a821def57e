#include "programming/single/SceneLook.h"

#include "base/GameEntry.h"
#include "base/scene/SkyboxComponent.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"

SceneLook::SceneLook(FormLogic& form)
    : Panel(form, *form.Root()),
      m_Choices(*form.Root(), *Find<Button>("m_DayNightButton"), *Find<Widget>("m_DayNightPanel")),
      m_DayToggle(Find<Toggle>("m_DayToggle")),
      m_WireframeToggle(Find<Toggle>("m_WireframeToggle")) {
    const auto show = [](bool night) {
        return [night](bool isOn) {
            if (isOn && Sky()) Sky()->SwitchToDayOrNight(night);
        };
    };
    m_DayToggle->onValueChanged.ListenTo(show(false));
    Find<Toggle>("m_NightToggle")->onValueChanged.ListenTo(show(true));
    m_WireframeToggle->onValueChanged.ListenTo([](bool isOn) {
        if (Sky()) Sky()->ShowOrHideGrid(isOn);
    });
}

SkyboxComponent* SceneLook::Sky() { return GameEntry::Scene().FindInScenes<SkyboxComponent>(); }

void SceneLook::Reset() {
    m_Choices.Fold();
    m_DayToggle->SetIsOn(true);
    m_WireframeToggle->SetIsOn(true);  // the camera follows the drone: without a grid nobody sees it move
    if (!Sky()) return;
    Sky()->SwitchToDayOrNight(false);
    Sky()->ShowOrHideGrid(true);
}
