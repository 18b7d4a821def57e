#pragma once
#include "base/forms/UGuiForm.h"
#include "cloud/account/TipLine.h"
#include "cloud/account/VerificationCode.h"

// Sets a new password: first a code proves whose account it is, then the password is typed twice.
class PasswordForm : public UGuiForm {
public:
    PasswordForm();
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void OnAccountInputFieldEndEdit(const QString& account);
    void ShowResetGroup(bool active);
    void OnConfirmButtonClickEvent();
    void OnResetPasswordResponse(const WebResponsePacketBase& e);
    void Refuse(const QString& text);

    Widget* m_VerifyGroup = nullptr;
    Widget* m_ResetGroup = nullptr;
    InputField* m_PhoneNumberInputField = nullptr;
    InputField* m_NewPasswordInputField = nullptr;
    InputField* m_VerifyPasswordInputField = nullptr;
    Button* m_NextButton = nullptr;
    Button* m_ConfirmButton = nullptr;

    std::unique_ptr<TipLine> m_Tips;
    std::unique_ptr<VerificationCode> m_VerificationCode;
    CloudRequests m_Requests;
};
