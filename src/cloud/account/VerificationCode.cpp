#include "cloud/account/VerificationCode.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/timing/TweenUtility.h"
#include "cloud/account/RefusalText.h"
#include "cloud/account/TipLine.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"

static constexpr float SecondsBetweenCodes = 60;

VerificationCode::VerificationCode(const Widget& root, TipLine& tips, Purpose purpose)
    : m_Purpose(std::move(purpose)),
      m_Tips(tips),
      m_VerificationCodeInputField(root.Find<InputField>("m_VerificationCodeInputField")),
      m_SendVerificationCodeButton(root.Find<Button>("m_SendVerificationCodeButton")),
      m_SendVerificationCodeText(root.Find<Label>("m_SendVerificationCodeText")) {
    m_SendVerificationCodeButton->onClick.ListenTo([this] { OnSendVerificationCodeButtonClickEvent(); });
    m_VerificationCodeInputField->onEndEdit.ListenTo(
        [this](const QString& code) { OnVerificationCodeInputFieldEndEdit(code); });
}

void VerificationCode::Reset(const QString& account) {
    m_Sending.Forget();
    m_Checking.Forget();
    StopWaiting();
    EndCountDown();
    m_AccountNumber = account;
    m_VerifyCode.clear();
    m_VerifyCodeSessid.clear();
    m_IsAccepted = false;
    m_VerificationCodeInputField->SetText({});
    m_VerificationCodeInputField->Set("isWrong", false);
}

void VerificationCode::SetAccount(const QString& account) {
    if (account != m_AccountNumber) Reset(account);
}

QString VerificationCode::Fault() const {
    if (const QString fault = m_Purpose.accountFault(m_AccountNumber); !fault.isEmpty()) return fault;
    if (m_VerifyCode.isEmpty()) return Text("10005");
    return m_VerifyCodeSessid.isEmpty() ? Text("10020") : QString();
}

void VerificationCode::Use(Button* button, std::function<void()> use) {
    if (const QString fault = Fault(); !fault.isEmpty()) return m_Tips.Show(fault);
    if (m_IsAccepted) return use();
    m_Use = std::move(use);
    m_WaitingButton = button;
    m_WaitingButton->Set("busy", true);
    if (!m_Checking.IsWaiting()) Check();
}

void VerificationCode::OnSendVerificationCodeButtonClickEvent() {
    const QString fault = m_Purpose.accountFault(m_AccountNumber);
    if (!fault.isEmpty()) return m_Tips.Show(fault);
    StartCountDown();
    m_VerificationCodeInputField->ActivateInputField();
    m_Sending.Add(Within({}, m_Purpose.send(m_AccountNumber)),
                  [this](const WebResponsePacketBase& e) { OnCodeSent(e); });
}

void VerificationCode::OnCodeSent(const WebResponsePacketBase& e) {
    m_VerifyCodeSessid = e.sessid;
    m_IsAccepted = false;
    if (e.status == e.Success) return;
    if (m_Purpose.mayAskAgainAtOnce) EndCountDown();
    m_Tips.Show(RefusalText(e));
}

void VerificationCode::OnSendFailure() {
    EndCountDown();
    m_Tips.Show_L("10029");
}

void VerificationCode::StartCountDown() {
    m_SendVerificationCodeButton->SetInteractable(false);
    const auto show = [this](float seconds) { m_SendVerificationCodeText->SetText(Format("{0:F0}", seconds)); };
    m_CountDownTween.Kill();
    const auto end = [this] { EndCountDown(); };
    m_CountDownTween = TweenUtility::SingleTweenTo(SecondsBetweenCodes, 1, SecondsBetweenCodes, show, end);
    m_CountDownTween.SetRealTime();  // the user may look for the code in another application
}

void VerificationCode::EndCountDown() {
    m_CountDownTween.Kill();
    m_SendVerificationCodeText->SetKeyOrText("10006");
    m_SendVerificationCodeButton->SetInteractable(true);
}

void VerificationCode::OnVerificationCodeInputFieldEndEdit(const QString& code) {
    m_VerifyCode = code;
    m_IsAccepted = false;
    const QString fault = Fault();
    if (fault.isEmpty()) return Check();
    if (!code.isEmpty()) m_Tips.Show(fault);
}

void VerificationCode::Check() {
    m_Checking.Forget();
    m_Checking.Add(Within(m_VerifyCodeSessid, m_Purpose.check(m_AccountNumber, m_VerifyCode)),
                   [this](const WebResponsePacketBase& e) { OnCodeChecked(e); });
}

void VerificationCode::OnCodeChecked(const WebResponsePacketBase& e) {
    m_IsAccepted = e.status == e.Success;
    m_VerificationCodeInputField->Set("isWrong", !m_IsAccepted);
    const std::function<void()> use = m_Use;
    StopWaiting();
    if (!m_IsAccepted) return m_Tips.Show(RefusalText(e, "10020"));
    if (use) use();
}

void VerificationCode::OnCheckFailure() {
    StopWaiting();
    m_Tips.Show_L("10029");
}

void VerificationCode::StopWaiting() {
    if (m_WaitingButton) m_WaitingButton->Set("busy", false);
    m_WaitingButton = nullptr;
    m_Use = {};
}
