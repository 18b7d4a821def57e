#include "cloud/account/LoginForm.h"

#include "base/BuiltinDataComponent.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Dictionary.h"
#include "base/localization/LanguageChangedEventArgs.h"
#include "base/localization/LanguageUtility.h"
#include "base/localization/Text.h"
#include "base/states/ApplicationState.h"
#include "base/utility/Analytics.h"
#include "base/utility/DeviceUtility.h"
#include "base/utility/LegalPage.h"
#include "cloud/account/LogoffPanel.h"
#include "cloud/account/RefusalText.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "cloud/offers/SoftwareOffer.h"
#include "cloud/offers/UpgradePackage.h"
#include "cloud/packets/AccountPackets.h"
#include "cloud/packets/PackagePackets.h"
#include "cloud/packets/ProfilePackets.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/frame/Now.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/widgets/CustomSlider.h"
#include "link/Choices.h"

#include <algorithm>
#include <QDir>

LoginForm::LoginForm()
    : m_Requests([this] { Refuse(Text("10029")); }), m_PackageRequests([this] { m_Tips->Show_L("10029"); }) {}
LoginForm::~LoginForm() = default;

void LoginForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_LanguageDropdown = Find<Dropdown>("m_LanguageDropdown");
    m_PasswordLoginGroup = Find<Widget>("m_PasswordLoginGroup");
    m_VerifyCodeLoginGroup = Find<Widget>("m_VerifyCodeLoginGroup");
    m_AccountInputField = Find<InputField>("m_AccountInputField");
    m_PasswordInputField = Find<InputField>("m_PasswordInputField");
    m_ManualVerificationSlider = Find<CustomSlider>("m_ManualVerificationSlider");
    m_AgreeToggle = Find<Toggle>("m_AgreeToggle");
    m_RegisterOrLoginButton = Find<Button>("m_RegisterOrLoginButton");
    m_VisitorLoginButton = Find<Widget>("m_VisitorLoginButton");
    m_Tips = std::make_unique<TipLine>(*Root());
    m_VerificationCode = std::make_unique<VerificationCode>(
        *m_VerifyCodeLoginGroup, *m_Tips,
        VerificationCode::Purpose{.send = GetVerifyCodeWhenRegisterOrLoginRequest,
                                  .check = GetVerifyCodeStatusWhenRegisterOrLoginRequest});
    m_LogoffPanel = std::make_unique<LogoffPanel>(*this, *Find<Widget>("m_LogoffPanel"));
    BindButtons();
}

void LoginForm::BindButtons() {
    OnClick("m_RegisterOrLoginButton", [this] { OnRegisterOrLoginButtonClickEvent(); });
    OnClick("m_VisitorLoginButton", [this] { OnVisitorLoginButtonClickEvent(); });
    OnClick("m_ResetPasswordButton",
            [this] { UIExtension::OpenUIForm(UIFormId::LoginPasswordForm, m_AccountInputField->Text()); });
    OnClick("m_LogoffButton", [this] { m_LogoffPanel->SetActive(true); });
    OnClick("m_UserAgreementButton", [] { LegalPage::Open("TOU"); });
    OnClick("m_NormalGuideButton", [] { LegalPage::Open("PP"); });
    OnClick("m_ChildrenGuideButton", [] { LegalPage::Open("CPP"); });
    Find<Toggle>("m_PasswordGroupButton")->onValueChanged.ListenTo([this](bool isOn) {
        ShowOrHidePasswordLoginGroup(isOn);
    });
    Find<Toggle>("m_VerifyGroupButton")->onValueChanged.ListenTo([this](bool isOn) {
        ShowOrHidePasswordLoginGroup(!isOn);
    });
    m_LanguageDropdown->onValueChanged.ListenTo([this](int index) { OnLanguageDropdownValueChanged(index); });
    m_AccountInputField->onEndEdit.ListenTo([this](const QString& text) { OnAccountInputFieldEndEdit(text); });

    // The slider counts for what stands there when it is moved.
    const auto slideBack = [this](const PointerEvent&) { m_ManualVerificationSlider->SetValue(0); };
    for (const char* name : {"m_AccountInputField", "m_PasswordInputField", "m_VerificationCodeInputField",
                             "m_SendVerificationCodeButton", "m_ResetPasswordButton"}) {
        Find<Widget>(name)->AddEventTriggerEvent(PointerTrigger::Down, slideBack);
    }
    m_ManualVerificationSlider->AddPointerUpListener([this, slideBack](const PointerEvent& event) {
        if (!HasSlid()) slideBack(event);
    });
}

void LoginForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    if (DeviceUtility::IsPhone()) GetCanvas()->SetReferenceResolution(DeviceUtility::PhoneResolution);
    m_GotoMenu = UserDataAs<std::function<void()>>(userData).value_or(nullptr);
    Root()->SetInteractable(m_GotoMenu != nullptr);
    if (!m_GotoMenu) return Log::Warning("ProcedureLogin is invalid when open LoginForm.");

    GameEntry::Event().Subscribe(this, &LoginForm::OnLoadDictionarySuccess);
    Find<Label>("m_VersionText")->SetText("V" + GameEntry::BuiltinData().BuildInfo().GameVersion);
    ShowLanguages();
    m_VisitorLoginButton->SetActive(GameEntry::ExternalData().CheckOrCreateAuditStatusFile());
    ShowOrHidePasswordLoginGroup(true);
    ClearInputs();
    AskForInstallPackage();
}

void LoginForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    GameEntry::Event().Unsubscribe(this, &LoginForm::OnLoadDictionarySuccess);
    m_Requests.Forget();
    m_PackageRequests.Forget();
    if (isShutdown) return;
    ClearInputs();
    m_LogoffPanel->Initialize();
    m_LogoffPanel->SetActive(false);
}

void LoginForm::ClearInputs() {
    m_AccountInputField->SetText(StoredLogin::Account(GameEntry::Setting()));
    m_AccountInputField->Set("isWrong", false);
    m_PasswordInputField->SetText({});
    m_VerificationCode->Reset(m_AccountInputField->Text());
    m_ManualVerificationSlider->SetValue(0);
    m_AgreeToggle->SetIsOn(false);
    m_Tips->Clear();
    ShowWaiting(false);
}

void LoginForm::ShowOrHidePasswordLoginGroup(bool active) {
    m_UsingPasswordLoginGroup = active;
    m_PasswordLoginGroup->SetActive(active);
    m_VerifyCodeLoginGroup->SetActive(!active);
    Find<Toggle>("m_PasswordGroupButton")->SetIsOn(active);
    Find<Toggle>("m_VerifyGroupButton")->SetIsOn(!active);
    Find<Label>("m_LoginText")->SetKeyOrText(active ? "Login.SignIn" : "Login.SignUpOrIn");
    m_ManualVerificationSlider->SetValue(0);
}

void LoginForm::OnAccountInputFieldEndEdit(const QString& account) {
    m_VerificationCode->SetAccount(account);
    const QString fault = AccountRules::AccountFault(account);
    m_AccountInputField->Set("isWrong", !fault.isEmpty());
    if (!fault.isEmpty()) m_Tips->Show(fault);
}

void LoginForm::OnRegisterOrLoginButtonClickEvent() {
    if (!m_AgreeToggle->IsOn()) return m_Tips->Show_L("10030");
    GameEntry::Setting().Set(Choice::VisitorLogin, false);
    m_UsingPasswordLoginGroup ? PasswordLogin() : VerifyCodeLogin();
}

bool LoginForm::HasSlid() const { return m_ManualVerificationSlider->Value() >= 1; }

void LoginForm::VerifyCodeLogin() {
    if (const QString fault = m_VerificationCode->Fault(); !fault.isEmpty()) return m_Tips->Show(fault);
    if (!HasSlid()) return m_Tips->Show_L("10007");
    m_VerificationCode->Use(m_RegisterOrLoginButton, [this] {
        Login(Within(m_VerificationCode->Session(),
                     VerifyCodeLoginRequest(m_VerificationCode->AccountNumber(), m_VerificationCode->VerifyCode())));
    });
}

void LoginForm::PasswordLogin() {
    const QString account = m_VerificationCode->AccountNumber(), password = m_PasswordInputField->Text();
    if (const QString fault = AccountRules::AccountFault(account); !fault.isEmpty()) return m_Tips->Show(fault);
    if (const QString fault = AccountRules::PasswordFault(password); !fault.isEmpty()) return m_Tips->Show(fault);
    if (!HasSlid()) return m_Tips->Show_L("10007");
    Login(Within({}, PasswordLoginRequest(account, password)));
}

void LoginForm::Login(const WebRequestPacketBase& request) {
    ShowWaiting(true);
    m_Requests.Add(request, [this](const WebResponsePacketBase& e) { OnLoginResponse(e); });
}

void LoginForm::OnLoginResponse(const WebResponsePacketBase& e) {
    if (e.status != e.Success) return Refuse(RefusalText(e));
    const QString account = m_VerificationCode->AccountNumber();
    if (account.isEmpty() || e.sessid.isEmpty()) {
        Log::Error("手机号、邮箱或头信息不存在");
        return Refuse(Text("10039"));
    }
    StoredLogin::Save(GameEntry::Setting(), account, e.sessid, WallTime());
    GameEntry::Http().AddRequestHeader(HttpComponent::SessionHeader, e.sessid);
    m_Requests.Send(GetUserDetailInfoRequest(),
                    [this](const GetUserDetailInfoResponse& e) { OnGetUserDetailInfoResponse(e); });
}

void LoginForm::OnGetUserDetailInfoResponse(const GetUserDetailInfoResponse& e) {
    if (e.status != e.Success) return Refuse(RefusalText(e));
    UserDetailInfo user = e.data;
    if (!user.photoFullName.isEmpty()) user.photoName = PhotoNameOf(user.photoFullName);
    const bool isStored = !user.uid.isEmpty() && GameEntry::ExternalData().OverWriteUserDetailInfo(user);
    isStored ? GotoProcedureMenu(user.uid) : Refuse(Text("10039"));
}

void LoginForm::OnVisitorLoginButtonClickEvent() {
    StoredLogin::Forget(GameEntry::Setting());
    GameEntry::Http().RemoveRequestHeader(HttpComponent::SessionHeader);  // of a login that got no profile
    GameEntry::Setting().Set(Choice::VisitorLogin, true);
    GotoProcedureMenu({});
}

void LoginForm::GotoProcedureMenu(const QString& uid) {
    StoredLogin::SaveUser(GameEntry::Setting(), uid);
    QDir(GameEntry::DataFolder()).mkpath(uid.isEmpty() ? "NullValue" : uid);
    if (ApplicationState::CurrentScene() == SceneId::Login) m_GotoMenu();
    Analytics::OnEvent("Login", "User", uid.isEmpty() ? "Visitor" : "Registered");
    Close();
}

void LoginForm::Refuse(const QString& text) {
    ShowWaiting(false);
    m_ManualVerificationSlider->SetValue(0);
    m_Tips->Show(text);
}

void LoginForm::ShowWaiting(bool isWaiting) { m_RegisterOrLoginButton->Set("busy", isWaiting); }

void LoginForm::ShowLanguages() {
    const auto& languages = LanguageUtility::Languages;
    QStringList names;
    for (size_t i = 0; i < languages.size(); ++i) names += LanguageUtility::GetLanguageStringValue(int(i));
    const auto current = std::ranges::find(languages, GameEntry::Localization().CurrentLanguage());
    m_LanguageDropdown->SetOptions(names);
    m_LanguageDropdown->SetValue(current == languages.end() ? 0 : int(current - languages.begin()));
    m_LanguageDropdown->SetActive(GameEntry::Http().CurrentUrlVersion() == HttpComponent::UrlVersion::Official);
}

void LoginForm::OnLanguageDropdownValueChanged(int index) { Dictionary::SwitchTo(LanguageUtility::Languages[index]); }

void LoginForm::OnLoadDictionarySuccess(const EventSender&, const LanguageChangedEventArgs&) {
    ShowLanguages();
    HttpComponent& http = GameEntry::Http();
    const auto server = http.m_ServerLocation;
    GameEntry::Setting().RemoveSetting(StoredLogin::IsOnMainland);
    http.RefreshOfficialUrl();
    // The session of a code is known to its own server only.
    if (http.m_ServerLocation != server) m_VerificationCode->Reset(m_VerificationCode->AccountNumber());
    AskForInstallPackage();
}

void LoginForm::AskForInstallPackage() {
    m_PackageRequests.Send(GetInstallPackageRequest(),
                           [this](const GetInstallPackageResponse& e) { OnGetInstallPackageResponse(e); });
}

void LoginForm::OnGetInstallPackageResponse(const GetInstallPackageResponse& e) {
    GameEntry::ExternalData().OverWriteAuditStatusFile(e.status == e.Success && e.data.overReview == 1);
    m_VisitorLoginButton->SetActive(GameEntry::ExternalData().CheckOrCreateAuditStatusFile());
    if (e.status != e.Success || GameEntry::Http().IgnoreUpgradeSoftware) return;
    if (!SoftwareOffer::IsNeeded(e.data) || !UIExtension::IsBuilt(UIFormId::UpgradeForm)) return;
    UIExtension::OpenUIForm(UIFormId::UpgradeForm, UpgradePackage{e.data, PackageMode::UpgradeSoftware, this});
}
