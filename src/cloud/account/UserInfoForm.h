#pragma once
#include "base/forms/UGuiForm.h"
#include "cloud/account/Avatar.h"
#include "cloud/account/TipLine.h"
#include "cloud/data/UserDetailInfo.h"
#include "cloud/http/CloudRequests.h"
#include "cloud/storage/OssRelatedInfo.h"
#include "engine/net/Lifeline.h"

class Button;
class InputField;
class Label;
class RawImage;
class Toggle;
class ToggleGroup;

// Changes the nickname, the sex and the picture of the user, on this device and in the cloud.
class UserInfoForm : public UGuiForm {
public:
    UserInfoForm();
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;  // QImage: the picture that the user has
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void ShowSex(bool isFemale);
    void ShowUserIcon(const Avatar& avatar);
    void ShowUserIconPanel(bool active);
    void OnConfirmModifyUserIconButtonClickEvent();
    void PutObjectToCloudStorage();
    void AskForCredentials();
    void Upload();
    void EndUpload(bool hasArrived);

    void OnConfirmButtonClickEvent();
    bool StoreUserIcon();
    void SendUserIcon();
    void SendProfile(bool hasNewUserIcon);
    void AskForUserIconAddress();
    void StoreProfile();
    void Refuse(const QString& text);
    void ShowWaiting(bool isWaiting);

    RawImage* m_UserIconImage = nullptr;
    Widget* m_ModifyUserIconPanel = nullptr;
    ToggleGroup* m_UserIconToggleGroup = nullptr;
    InputField* m_NicknameInputField = nullptr;
    Widget* m_ModifyUserSexPanel = nullptr;
    Toggle* m_MaleToggle = nullptr;
    Toggle* m_FemaleToggle = nullptr;
    Label* m_SexText = nullptr;
    Button* m_ConfirmButton = nullptr;
    std::unique_ptr<TipLine> m_Tips;

    UserDetailInfo m_LocalUserDetailInfo;
    OssRelatedInfo m_OssRelatedInfo;
    Avatar m_UserIcon;
    QString m_PhotoName;      // of the last picture that has reached the cloud; empty: none
    QString m_UploadingName;  // of the one that is on its way
    bool m_IsWaiting = false;
    CloudRequests m_Requests;
    CloudRequests m_CredentialRequests;    // for the storage
    std::unique_ptr<Lifeline> m_Lifeline;  // of one opening
};
