#include "formation/preview/ViewModePanel.h"

#include "base/localization/Text.h"
#include "engine/ui/Button.h"
#include "formation/console/TouchedOutside.h"

ViewModePanel::ViewModePanel(FormLogic& form, Widget& root)
    : Panel(form, root), m_List(Find<Widget>("m_ViewModeList")) {
    for (const char* name : {"m_RoamingViewButton", "m_TrackingViewButton", "m_TopViewButton"}) {
        const size_t button = m_Buttons.size();
        m_Buttons.push_back(Find<Button>(name));
        m_Buttons.back()->onClick.ListenTo([this, button] { Choose(button); });
    }
    m_Buttons.push_back(Find<Button>("m_MainViewButton"));
    m_Buttons.back()->onClick.ListenTo([this] { m_List->SetActive(!m_List->Active()); });
}

void ViewModePanel::Initialize() {
    m_ViewModes = {ViewMode::Roaming, ViewMode::Tracking, ViewMode::TopView, ViewMode::Default};
    m_List->SetActive(false);
    ShowNames();
}

void ViewModePanel::Choose(size_t button) {
    std::swap(m_ViewModes[button], m_ViewModes.back());
    m_List->SetActive(false);
    ShowNames();
    onChosen.Invoke(m_ViewModes.back());
}

void ViewModePanel::ShowNames() const {
    static const std::map<ViewMode, QString> names{{ViewMode::Roaming, "30214"},
                                                   {ViewMode::Tracking, "30215"},
                                                   {ViewMode::TopView, "30217"},
                                                   {ViewMode::Default, "30213"}};
    for (size_t i = 0; i < m_Buttons.size(); ++i) m_Buttons[i]->Set("text", names.at(m_ViewModes[i]));
}

void ViewModePanel::OnUpdate(float, float) {
    if (m_List->Active() && TouchedOutside(*Form().Root(), {&Root()})) m_List->SetActive(false);
}
