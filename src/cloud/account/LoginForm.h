#pragma once
#include "base/forms/UGuiForm.h"
#include "cloud/account/TipLine.h"
#include "cloud/account/VerificationCode.h"
#include "cloud/http/CloudRequests.h"

class CustomSlider;
class Dropdown;
class LogoffPanel;
class Toggle;
struct GetInstallPackageResponse;
struct GetUserDetailInfoResponse;
struct LanguageChangedEventArgs;

// The door of the application: lets the user in with a code, with a password or as a visitor.
class LoginForm : public UGuiForm {
public:
    LoginForm();
    ~LoginForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;  // std::function<void()>, called once the user is in
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void BindButtons();
    void ClearInputs();
    void ShowOrHidePasswordLoginGroup(bool active);
    void OnAccountInputFieldEndEdit(const QString& account);

    void OnRegisterOrLoginButtonClickEvent();
    bool HasSlid() const;
    void VerifyCodeLogin();
    void PasswordLogin();
    void Login(const WebRequestPacketBase& request);
    void OnLoginResponse(const WebResponsePacketBase& e);
    void OnGetUserDetailInfoResponse(const GetUserDetailInfoResponse& e);
    void OnVisitorLoginButtonClickEvent();
    void GotoProcedureMenu(const QString& uid);
    void Refuse(const QString& text);  // the user stays here and may try again
    void ShowWaiting(bool isWaiting);

    void ShowLanguages();
    void OnLanguageDropdownValueChanged(int index);
    void OnLoadDictionarySuccess(const EventSender& sender, const LanguageChangedEventArgs& e);
    void AskForInstallPackage();
    void OnGetInstallPackageResponse(const GetInstallPackageResponse& e);

    std::function<void()> m_GotoMenu;
    Dropdown* m_LanguageDropdown = nullptr;
    Widget* m_PasswordLoginGroup = nullptr;
    Widget* m_VerifyCodeLoginGroup = nullptr;
    InputField* m_AccountInputField = nullptr;
    InputField* m_PasswordInputField = nullptr;
    CustomSlider* m_ManualVerificationSlider = nullptr;
    Toggle* m_AgreeToggle = nullptr;
    Button* m_RegisterOrLoginButton = nullptr;
    Widget* m_VisitorLoginButton = nullptr;

    bool m_UsingPasswordLoginGroup = true;
    std::unique_ptr<TipLine> m_Tips;
    std::unique_ptr<VerificationCode> m_VerificationCode;  // knows the account for either way in
    std::unique_ptr<LogoffPanel> m_LogoffPanel;
    CloudRequests m_Requests;
    CloudRequests m_PackageRequests;
};
