#include "cloud/account/UserInfoForm.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "base/utility/Analytics.h"
#include "cloud/account/RefusalText.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "cloud/packets/ProfilePackets.h"
#include "engine/data/CommitFile.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/ToggleGroup.h"

#include <QDir>
#include <QSaveFile>

// Chinese characters say more.
static int LongestNickname() {
    const Language language = GameEntry::Localization().CurrentLanguage();
    return language == Language::ChineseSimplified || language == Language::ChineseTraditional ? 6 : 12;
}

UserInfoForm::UserInfoForm()
    : m_Requests([this] { Refuse(Text("10029")); }), m_CredentialRequests([this] {
          if (!m_UploadingName.isEmpty()) EndUpload(false);
      }) {}

void UserInfoForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_UserIconImage = Find<RawImage>("m_UserIconImage");
    m_ModifyUserIconPanel = Find<Widget>("m_ModifyUserIconPanel");
    m_UserIconToggleGroup = Find<ToggleGroup>("m_UserIconToggleGroup");
    m_NicknameInputField = Find<InputField>("m_NicknameInputField");
    m_ModifyUserSexPanel = Find<Widget>("m_ModifyUserSexPanel");
    m_MaleToggle = Find<Toggle>("m_MaleToggle");
    m_FemaleToggle = Find<Toggle>("m_FemaleToggle");
    m_SexText = Find<Label>("m_SexText");
    m_ConfirmButton = Find<Button>("m_ConfirmButton");
    m_Tips = std::make_unique<TipLine>(*Root());

    OnClick("m_CloseButton", [this] { Close(); });
    OnClick("m_CancelButton", [this] { Close(); });
    OnClick("m_ConfirmButton", [this] { OnConfirmButtonClickEvent(); });
    OnClick("m_ModifyUserIconButton", [this] { ShowUserIconPanel(true); });
    OnClick("m_CloseModifyUserIconPanelButton", [this] { ShowUserIconPanel(false); });
    OnClick("m_ConfirmModifyUserIconButton", [this] { OnConfirmModifyUserIconButtonClickEvent(); });
    OnClick("m_ModifyUserSexButton", [this] { m_ModifyUserSexPanel->SetActive(true); });
    OnClick("m_CloseModifyUserSexPanelButton", [this] { m_ModifyUserSexPanel->SetActive(false); });
    m_MaleToggle->onValueChanged.ListenTo([this](bool) { ShowSex(false); });  // the chosen one stays on, too
    m_FemaleToggle->onValueChanged.ListenTo([this](bool) { ShowSex(true); });
    m_NicknameInputField->onValidateInput = [](const QString&, int, QChar character) {
        return character.isLetterOrNumber() || character == '_' ? character : QChar();
    };
}

void UserInfoForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_Lifeline = std::make_unique<Lifeline>();
    m_LocalUserDetailInfo = GameEntry::ExternalData().UserDetailInfo();
    ShowUserIcon({"", UserDataAs<QImage>(userData).value_or(QImage())});
    m_NicknameInputField->SetCharacterLimit(LongestNickname());
    m_NicknameInputField->SetText(m_LocalUserDetailInfo.nname);
    m_NicknameInputField->SetPlaceholder(Text("11020"));
    ShowSex(m_LocalUserDetailInfo.sex == UserDetailInfo::Female);
    ShowUserIconPanel(false);
    m_ModifyUserSexPanel->SetActive(false);
    m_Tips->Clear();
    ShowWaiting(false);
    AskForCredentials();
}

void UserInfoForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Lifeline.reset();
    m_Requests.Forget();
    m_CredentialRequests.Forget();
    m_LocalUserDetailInfo = {};
    m_OssRelatedInfo = {};
    m_UserIcon = {};
    m_PhotoName.clear();
    m_UploadingName.clear();
}

void UserInfoForm::ShowSex(bool isFemale) {
    m_MaleToggle->SetIsOn(!isFemale);
    m_FemaleToggle->SetIsOn(isFemale);
    m_SexText->SetText(Text(isFemale ? "11009" : "11008"));
    m_ModifyUserSexPanel->SetActive(false);
}

void UserInfoForm::ShowUserIcon(const Avatar& avatar) {
    m_UserIcon = avatar;
    m_UserIconImage->SetImage(Avatar::CutToCircle(avatar.picture));
}

void UserInfoForm::ShowUserIconPanel(bool active) {
    m_UserIconToggleGroup->Toggles().front()->SetIsOn(true);
    m_ModifyUserIconPanel->SetActive(active);
}

void UserInfoForm::OnConfirmModifyUserIconButtonClickEvent() {
    ShowUserIcon(Avatar::FromAsset(m_UserIconToggleGroup->ActiveToggle()->property("source").toString()));
    ShowUserIconPanel(false);
    PutObjectToCloudStorage();
}

// While the user goes on with the rest. Nothing is lost when it fails: the picture is sent again with the profile, and
// after the next start.
void UserInfoForm::PutObjectToCloudStorage() {
    const QString& name = m_UserIcon.name;
    const bool isKnown = name.isEmpty() || name == m_PhotoName || name == m_UploadingName;
    if (isKnown || !GameEntry::Http().NetworkReachable) return;
    m_UploadingName = name;
    m_OssRelatedInfo.kid.isEmpty() ? AskForCredentials() : Upload();
}

void UserInfoForm::AskForCredentials() {
    if (m_CredentialRequests.IsWaiting()) return;
    m_CredentialRequests.Send(GetOssRelatedInfoRequest(), [this](const GetOssRelatedInfoResponse& e) {
        m_OssRelatedInfo = e.data;
        if (!m_UploadingName.isEmpty()) Upload();
    });
}

void UserInfoForm::Upload() {
    const auto done = m_Lifeline->Bind([this, name = m_UploadingName](const QString& error) {
        if (name == m_UploadingName) EndUpload(error.isEmpty());  // else the user has chosen another one since
    });
    GameEntry::ExternalData().PutObjectToCloudStorage(m_OssRelatedInfo, m_UploadingName, m_UserIcon.Png(), done);
}

void UserInfoForm::EndUpload(bool hasArrived) {
    if (hasArrived) {
        m_PhotoName = m_UploadingName;
    } else {
        m_OssRelatedInfo = {};  // may have expired
    }
    m_UploadingName.clear();
    if (m_IsWaiting) SendUserIcon();
}

void UserInfoForm::OnConfirmButtonClickEvent() {
    if (m_NicknameInputField->Text().isEmpty()) return m_Tips->Show_L("11020");
    m_LocalUserDetailInfo.nname = m_NicknameInputField->Text();
    m_LocalUserDetailInfo.sex = m_FemaleToggle->IsOn() ? UserDetailInfo::Female : UserDetailInfo::Male;
    if (!StoreUserIcon()) return m_Tips->Show_L("10039");
    Analytics::OnEvent("Profile", "Sex", QString::number(m_LocalUserDetailInfo.sex));
    if (!GameEntry::Http().NetworkReachable) return StoreProfile();
    PutObjectToCloudStorage();
    ShowWaiting(true);
    SendUserIcon();
}

bool UserInfoForm::StoreUserIcon() {
    if (m_UserIcon.name.isEmpty()) return true;
    const QString folder = GameEntry::ExternalData().UserFolder();
    QDir().mkpath(folder);
    QSaveFile file(folder + '/' + m_UserIcon.name + ".png");
    if (!file.open(QFile::WriteOnly) || !CommitFile(file, m_UserIcon.Png())) {
        Log::Error("The picture of the user can't be stored: " + file.errorString());
        return false;
    }
    m_LocalUserDetailInfo.photoName = m_UserIcon.name;
    return true;
}

// Tells the cloud about a picture only when that has arrived there.
void UserInfoForm::SendUserIcon() {
    if (!m_UploadingName.isEmpty()) return;  // goes on when that has ended
    if (m_UserIcon.name.isEmpty() || m_UserIcon.name != m_PhotoName) return SendProfile(false);
    const QString uid = m_LocalUserDetailInfo.uid;
    m_Requests.Send(GetPersonalAvatarCallbackRequest(uid, m_PhotoName, m_UserIcon.Png().size()),
                    [this](const GetPersonalAvatarCallbackResponse& e) {
                        const bool isKnown = e.status == e.Success;
                        if (!isKnown) m_PhotoName.clear();
                        SendProfile(isKnown);
                    });
}

void UserInfoForm::SendProfile(bool hasNewUserIcon) {
    const UserDetailInfo& user = m_LocalUserDetailInfo;
    m_Requests.Send(ModifyUserInfoRequest(user.uid, user.nname, user.sex, user.address),
                    [this, hasNewUserIcon](const ModifyUserInfoResponse& e) {
                        if (e.status != e.Success) return Refuse(RefusalText(e));
                        hasNewUserIcon ? AskForUserIconAddress() : StoreProfile();
                    });
}

// The cloud knows by now where the new picture lies.
void UserInfoForm::AskForUserIconAddress() {
    m_Requests.Send(GetUserDetailInfoRequest(), [this](const GetUserDetailInfoResponse& e) {
        if (e.status == e.Success) {
            m_LocalUserDetailInfo.photoFullName = e.data.photoFullName;
            m_LocalUserDetailInfo.avatar = e.data.avatar;
        }
        StoreProfile();
    });
}

void UserInfoForm::StoreProfile() {
    if (!GameEntry::ExternalData().OverWriteUserDetailInfo(m_LocalUserDetailInfo)) return Refuse(Text("10039"));
    if (m_UserIcon.name != m_PhotoName) ShowTip("Profile.PictureLater");
    Close();
}

void UserInfoForm::Refuse(const QString& text) {
    ShowWaiting(false);
    m_Tips->Show(text);
}

void UserInfoForm::ShowWaiting(bool isWaiting) {
    m_IsWaiting = isWaiting;
    m_ConfirmButton->Set("busy", isWaiting);
}
