#include "programming/single/ViewChooser.h"

#include "engine/ui/Button.h"

static constexpr int Present = 4;  // its place among the buttons and views

static QString NameOf(ViewMode viewMode) {
    switch (viewMode) {
        case ViewMode::Roaming:
            return "30214";
        case ViewMode::Tracking:
            return "30215";
        case ViewMode::FPVView:
            return "30216";
        case ViewMode::TopView:
            return "30217";
        default:
            return "30213";
    }
}

ViewChooser::ViewChooser(FormLogic& form)
    : Panel(form, *form.Root()), m_Others(*Find<Button>("m_DefaultViewButton"), *Find<Widget>("m_ViewButtonsPanel")) {
    for (const char* name : {"m_RoamingViewButton", "m_TrackingViewButton", "m_FPVViewButton", "m_TopViewButton"}) {
        const int index = int(m_Buttons.size());
        OnClick(name, [this, index] { SwapButtonText(index); });
        m_Buttons.push_back(Find<Widget>(name));
    }
    m_Buttons.push_back(Find<Widget>("m_DefaultViewButton"));
}

void ViewChooser::Reset() {
    m_Others.Fold();
    m_ViewModes = {ViewMode::Roaming, ViewMode::Tracking, ViewMode::FPVView, ViewMode::TopView, ViewMode::Default};
    ShowNames();
    onChosen.Invoke(m_ViewModes[Present]);
}

void ViewChooser::SwapButtonText(int index) {
    std::swap(m_ViewModes[index], m_ViewModes[Present]);
    ShowNames();
    m_Others.Fold();
    onChosen.Invoke(m_ViewModes[Present]);
}

void ViewChooser::ShowNames() {
    for (size_t i = 0; i < m_Buttons.size(); ++i) m_Buttons[i]->Set("text", NameOf(m_ViewModes[i]));
}
