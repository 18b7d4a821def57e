#include "formation/preview/SceneryPanel.h"

#include "base/entity/Drone.h"
#include "base/entity/EntityManager.h"
#include "base/GameEntry.h"
#include "base/panels/TouchedOutside.h"
#include "base/scene/SkyboxComponent.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"

static void SwitchToDayOrNight(bool night) {
    if (auto* skybox = GameEntry::Scene().FindInScenes<SkyboxComponent>()) skybox->SwitchToDayOrNight(night);
}

static void ShowOrHideGrid(bool active) {
    if (auto* skybox = GameEntry::Scene().FindInScenes<SkyboxComponent>()) skybox->ShowOrHideGrid(active);
}

static void ShowOrHideDanceIDs(bool active) {
    for (Entity* entity : GameEntry::Entity().GetEntities("Drone")) {
        if (auto* drone = dynamic_cast<Drone*>(entity)) drone->ShowOrHideDanceID(active);
    }
}

SceneryPanel::SceneryPanel(FormLogic& form, Widget& root) : Panel(form, root) {
    const auto shows = [&form](const char* part) {
        return [widget = form.Root()->Find<Widget>(part)](bool active) { widget->SetActive(active); };
    };
    Add("m_NightToggle", false, SwitchToDayOrNight);
    Add("m_DayToggle", true, [](bool day) { SwitchToDayOrNight(!day); });
    Add("m_GridToggle", false, ShowOrHideGrid);
    Add("m_DanceIDToggle", true, ShowOrHideDanceIDs);
    Add("m_FlightRangeToggle", true, shows("m_FlightRangePanel"));
    Add("m_DancePositionToggle", true, shows("m_DancePositionPanel"));
    m_Button = form.Root()->Find<Button>("m_SceneryButton");
    m_Button->onClick.ListenTo([this] { SetActive(!Root().Active()); });
}

void SceneryPanel::Add(const char* toggle, bool isOnAtFirst, std::function<void(bool)> apply) {
    m_Switches.push_back({Find<Toggle>(toggle), isOnAtFirst, apply});
    m_Switches.back().toggle->onValueChanged.ListenTo(apply);
}

void SceneryPanel::Initialize() {
    SetActive(false);
    for (const Switch& entry : m_Switches) {
        entry.toggle->SetIsOn(entry.isOnAtFirst);
        entry.apply(entry.isOnAtFirst);
    }
}

void SceneryPanel::OnUpdate(float, float) {
    if (TouchedOutside(*Form().Root(), {&Root(), m_Button})) SetActive(false);
}
