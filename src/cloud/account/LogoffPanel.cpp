#include "cloud/account/LogoffPanel.h"

#include "base/tips/ShowTip.h"
#include "cloud/account/RefusalText.h"
#include "cloud/packets/AccountPackets.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"

LogoffPanel::LogoffPanel(FormLogic& form, Widget& root)
    : Panel(form, root),
      m_AccountInputField(Find<InputField>("m_AccountInputField")),
      m_ConfirmButton(Find<Button>("m_ConfirmButton")),
      m_Tips(root),
      m_VerificationCode(root, m_Tips,
                         {.send = GetVerifyCodeWhenLogoffRequest,
                          .check = GetVerifyCodeStatusWhenLogoffRequest,
                          .accountFault = [this](const QString& account) {
                              return account.isEmpty() ? AccountRules::AccountFault(account) : m_AccountFault;
                          }}) {
    OnClick("m_CloseButton", [this] {
        Initialize();
        SetActive(false);
    });
    m_ConfirmButton->onClick.ListenTo([this] { OnConfirmButtonClickEvent(); });
    m_AccountInputField->onEndEdit.ListenTo([this](const QString& account) { OnAccountInputFieldEndEdit(account); });
}

void LogoffPanel::Initialize() {
    m_Requests.Forget();
    m_VerificationCode.Reset();
    m_AccountFault.clear();
    m_AccountInputField->SetText({});
    m_ConfirmButton->Set("busy", false);
    m_Tips.Clear();
}

void LogoffPanel::OnAccountInputFieldEndEdit(const QString& account) {
    m_VerificationCode.SetAccount(account);
    m_AccountFault.clear();
    m_Requests.Forget();
    if (account.isEmpty()) return;
    m_Requests.Send(GetAccountStatusWhenLogoffRequest(account), [this](const GetAccountStatusWhenLogoffResponse& e) {
        if (e.status == e.Success) return;
        m_AccountFault = RefusalText(e);
        m_Tips.Show(m_AccountFault);
    });
}

void LogoffPanel::OnConfirmButtonClickEvent() {
    m_VerificationCode.Use(m_ConfirmButton, [this] {
        m_ConfirmButton->Set("busy", true);
        m_Requests.Send(Within(m_VerificationCode.Session(), LogoffRequest()),
                        [this](const LogoffResponse& e) { OnLogoffResponse(e); });
    });
}

void LogoffPanel::OnLogoffResponse(const WebResponsePacketBase& e) {
    m_ConfirmButton->Set("busy", false);
    if (e.status != e.Success) return m_Tips.Show(RefusalText(e));
    ShowTip("10038");
    Initialize();
}

void LogoffPanel::OnRequestFailure() {
    m_ConfirmButton->Set("busy", false);
    m_Tips.Show_L("10029");
}
