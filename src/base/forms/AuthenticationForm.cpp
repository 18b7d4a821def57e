#include "base/forms/AuthenticationForm.h"

#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/ui/Button.h"

void AuthenticationForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_RegulationsPanel = Find<Widget>("m_RegulationsPanel");
    m_GuidancePanel = Find<Widget>("m_GuidancePanel");
    Find<Button>("m_CloseButton")->onClick.ListenTo([this] { Close(); });
    Find<Button>("m_GuidanceButton")->onClick.ListenTo([this] { ShowOrHidePanels(false); });
    Find<Button>("m_ReturnButton")->onClick.ListenTo([this] { ShowOrHidePanels(true); });
    for (const char* name : {"m_iOSAppDownloadButton", "m_AndroidAppDownloadButton", "m_VerifyStatusButton"}) {
        Find<Button>(name)->onClick.ListenTo([] { GameEntry::ShowMessageMgr().ShowBlackTip_L("20055"); });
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
