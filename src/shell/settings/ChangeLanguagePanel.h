#pragma once
#include "engine/frame/EventPool.h"
#include "engine/ui/FormLogic.h"

class Button;
struct LanguageChangedEventArgs;
class Toggle;

// Asks for the language of the application, after a press on the button that names the current one.
class ChangeLanguagePanel : public Panel {
public:
    explicit ChangeLanguagePanel(FormLogic& form);

    void InitializeChangeLanguagePanel();  // when the screen around it opens
    void ShutdownChangeLanguagePanel();    // and when it closes

private:
    void UpdateLanguageToggles();
    void UpdateLanguageButtonText();
    void OnConfirmButtonClickEvent();
    void OnLanguageChanged(const EventSender& sender, const LanguageChangedEventArgs& e);

    Button* m_LanguageButton;
    std::vector<Toggle*> m_LanguageToggles;  // in the order of LanguageUtility::Languages
};
