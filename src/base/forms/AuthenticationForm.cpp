/*
 * Shows one of two panels at a time and lets two buttons switch between them; three further
 * buttons do no more than show a tip. OnInit looks the panels up, so it has to run before OnOpen,
 * which goes back to the regulations at each opening.
 */
#include "base/forms/AuthenticationForm.h"

#include "base/tips/ShowTip.h"

void AuthenticationForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_RegulationsPanel = Find<Widget>("m_RegulationsPanel");
    m_GuidancePanel = Find<Widget>("m_GuidancePanel");
    OnClick("m_CloseButton", [this] { Close(); });
    OnClick("m_GuidanceButton", [this] { ShowOrHidePanels(false); });
    OnClick("m_ReturnButton", [this] { ShowOrHidePanels(true); });
    for (const char* name : {"m_iOSAppDownloadButton", "m_AndroidAppDownloadButton", "m_VerifyStatusButton"}) {
        OnClick(name, [] { ShowTip("20055"); });
    }
}

void AuthenticationForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    ShowOrHidePanels(true);
}

void AuthenticationForm::ShowOrHidePanels(bool regulationsPanelActive) {
    m_RegulationsPanel->SetActive(regulationsPanelActive);
    m_GuidancePanel->SetActive(!regulationsPanelActive);
}
