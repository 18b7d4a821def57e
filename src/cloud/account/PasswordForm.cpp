#include "cloud/account/PasswordForm.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "cloud/account/RefusalText.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/packets/AccountPackets.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"

PasswordForm::PasswordForm() : m_Requests([this] { Refuse(Text("10029")); }) {}

void PasswordForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_VerifyGroup = Find<Widget>("m_VerifyGroup");
    m_ResetGroup = Find<Widget>("m_ResetGroup");
    m_PhoneNumberInputField = Find<InputField>("m_PhoneNumberInputField");
    m_NewPasswordInputField = Find<InputField>("m_NewPasswordInputField");
    m_VerifyPasswordInputField = Find<InputField>("m_VerifyPasswordInputField");
    m_NextButton = Find<Button>("m_NextButton");
    m_ConfirmButton = Find<Button>("m_ConfirmButton");
    m_Tips = std::make_unique<TipLine>(*Root());
    m_VerificationCode = std::make_unique<VerificationCode>(
        *m_VerifyGroup, *m_Tips,
        VerificationCode::Purpose{.send = GetVerifyCodeWhenResetPasswordRequest,
                                  .check = GetVerifyCodeStatusWhenResetPasswordRequest,
                                  .mayAskAgainAtOnce = true});
    m_PhoneNumberInputField->onEndEdit.ListenTo([this](const QString& text) { OnAccountInputFieldEndEdit(text); });
    m_NextButton->onClick.ListenTo([this] { m_VerificationCode->Use(m_NextButton, [this] { ShowResetGroup(true); }); });
    m_ConfirmButton->onClick.ListenTo([this] { OnConfirmButtonClickEvent(); });
}

void PasswordForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    const auto typedAccount = UserDataAs<QString>(userData);  // at the login, where the last user may be another one
    m_PhoneNumberInputField->SetText(typedAccount.value_or(StoredLogin::Account(GameEntry::Setting())));
    m_PhoneNumberInputField->Set("isWrong", false);
    m_VerificationCode->Reset(m_PhoneNumberInputField->Text());
    ShowResetGroup(false);
    m_Tips->Clear();
}

void PasswordForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Requests.Forget();
    if (isShutdown) return;
    m_VerificationCode->Reset();
    m_Tips->Clear();
}

void PasswordForm::OnAccountInputFieldEndEdit(const QString& account) {
    m_VerificationCode->SetAccount(account);
    const QString fault = AccountRules::AccountFault(account);
    m_PhoneNumberInputField->Set("isWrong", !fault.isEmpty());
    if (!fault.isEmpty()) m_Tips->Show(fault);
}

void PasswordForm::ShowResetGroup(bool active) {
    m_VerifyGroup->SetActive(!active);
    m_ResetGroup->SetActive(active);
    m_ConfirmButton->Set("busy", false);
    m_NewPasswordInputField->SetText({});
    m_VerifyPasswordInputField->SetText({});
    if (active) m_NewPasswordInputField->ActivateInputField();
}

void PasswordForm::OnConfirmButtonClickEvent() {
    const QString password = m_NewPasswordInputField->Text(), repetition = m_VerifyPasswordInputField->Text();
    if (const QString fault = AccountRules::PasswordFault(password); !fault.isEmpty()) return m_Tips->Show(fault);
    if (!AccountRules::PasswordFault(repetition).isEmpty()) return m_Tips->Show_L("10034");
    if (password != repetition) return m_Tips->Show_L("10035");
    m_ConfirmButton->Set("busy", true);
    m_Requests.Send(Within(m_VerificationCode->Session(), ResetPasswordRequest(password)),
                    [this](const ResetPasswordResponse& e) { OnResetPasswordResponse(e); });
}

void PasswordForm::OnResetPasswordResponse(const WebResponsePacketBase& e) {
    if (e.status != e.Success) return Refuse(RefusalText(e));
    ShowTip("Password.Changed");
    Close();
}

void PasswordForm::Refuse(const QString& text) {
    m_ConfirmButton->Set("busy", false);
    m_Tips->Show(text);
}
