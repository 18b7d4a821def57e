/*
 * Keeps a list that pairs buttons with views, the present one at its end. Choosing swaps the views
 * of two entries while the buttons stay, then folds the panel, renames the buttons and reports the
 * view.
 */
#include "base/panels/ViewChooser.h"

#include "engine/ui/Button.h"

#include <algorithm>

struct NamedView {
    ViewMode view;
    const char* button;
    const char* name;
};
static constexpr NamedView Views[] = {{ViewMode::Roaming, "m_RoamingViewButton", "30214"},
                                      {ViewMode::Tracking, "m_TrackingViewButton", "30215"},
                                      {ViewMode::FPVView, "m_FPVViewButton", "30216"},
                                      {ViewMode::TopView, "m_TopViewButton", "30217"},
                                      {ViewMode::Default, "", "30213"}};

ViewChooser::ViewChooser(FormLogic& form, const char* presentButton, const char* otherButtons)
    : Panel(form, *form.Root()), m_Others(*form.Root(), *Find<Button>(presentButton), *Find<Widget>(otherButtons)) {
    for (Button* button : Find<Widget>(otherButtons)->Descendants<Button>()) {
        const auto* named = std::ranges::find(Views, button->objectName(), &NamedView::button);
        if (named == std::end(Views)) continue;
        // The size before push_back is the index of the entry that the next line adds.
        button->onClick.ListenTo([this, choice = m_Choices.size()] { Choose(choice); });
        m_Choices.push_back({button, named->view});
    }
    // Must be added last, since Choose takes the back for the present view.
    m_Choices.push_back({Find<Widget>(presentButton), ViewMode::Default});
}

void ViewChooser::Reset() {
    for (Choice& choice : m_Choices) choice.view = choice.atFirst;
    m_Others.Fold();
    ShowNames();
    onChosen.Invoke(ViewMode::Default);
}

void ViewChooser::Choose(size_t choice) {
    // If Roaming is tapped while Default is present, the present button becomes Roaming and the
    // tapped one offers Default.
    std::swap(m_Choices[choice].view, m_Choices.back().view);
    m_Others.Fold();
    ShowNames();
    onChosen.Invoke(m_Choices.back().view);
}

void ViewChooser::ShowNames() const {
    for (const Choice& choice : m_Choices) {
        // Relies on Views having an entry for each view in use.
        choice.button->Set("text", std::ranges::find(Views, choice.view, &NamedView::view)->name);
    }
}
