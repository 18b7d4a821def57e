#include "shell/menu/UserBadge.h"

#include "base/forms/Ask.h"
#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/panels/TouchedOutside.h"
#include "cloud/account/Avatar.h"
#include "cloud/data/ProfileChangedEventArgs.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/data/PlainFileName.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/net/Downloads.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "link/Choices.h"

#include <QFile>

static bool IsVisitor() { return GameEntry::Setting().Get(Choice::VisitorLogin); }

UserBadge::UserBadge(FormLogic& form, std::function<void()> logout)
    : Panel(form, *form.Root()),
      m_Events(GameEntry::Event()),
      m_Logout(std::move(logout)),
      m_UserButton(Find<Widget>("m_UserButton")),
      m_UserSettingsPanel(Find<Widget>("m_UserSettingsPanel")),
      m_NickNameText(Find<Label>("m_NickNameText")),
      m_UserNickNameText(Find<Label>("m_UserNickNameText")),
      m_UserAccountText(Find<Label>("m_UserAccountText")),
      m_UserSexText(Find<Label>("m_UserSexText")),
      m_UserIconRawImage(Find<RawImage>("m_UserIconRawImage")),
      m_UserIconImage(Find<RawImage>("m_UserIconImage")) {
    OnClick("m_UserButton", [this] { OnUserButtonClickEvent(); });
    OnClick("m_UserInfoButton", [this] { Entrance::Enter(UIFormId::UserInfoForm, m_UserIconSprite); });
    OnClick("m_PasswordButton", [] { Entrance::Enter(UIFormId::UserPasswordForm); });
    OnClick("m_MessageButton", [] { Entrance::Enter(UIFormId::MessageForm); });
    OnClick("m_SupportButton", [] { Entrance::Enter(UIFormId::SupportForm); });
    OnClick("m_LogoutButton", m_Logout);
}

void UserBadge::OnEnable() {
    m_UserSettingsPanel->SetActive(false);
    m_Events.Subscribe(this, &UserBadge::OnProfileChanged);
}

void UserBadge::OnUserButtonClickEvent() {
    if (!IsVisitor()) return m_UserSettingsPanel->SetActive(!m_UserSettingsPanel->Active());
    Ask("90004", "90005", m_Logout);
}

void UserBadge::OnUpdate(float, float) {
    if (TouchedOutside(Root(), {m_UserButton, m_UserSettingsPanel})) m_UserSettingsPanel->SetActive(false);
}

void UserBadge::InitUserInfo() {
    if (IsVisitor()) {
        UpdateUserNickName(Text("11019"), {}, 0);
        return ShowUserIcon({});
    }
    const UserDetailInfo& user = GameEntry::ExternalData().UserDetailInfo();
    if (user.uid.isEmpty()) return;
    const QString account = StoredLogin::Account(GameEntry::Setting());
    UpdateUserNickName(user.nname, Text("11022", account), user.sex);

    const bool hasName = IsPlainFileName(user.photoName);
    const QString path = GameEntry::ExternalData().UserFolder() + "/" + user.photoName + ".png";
    if (hasName && UpdateUserIcon(path)) return;
    if (!hasName || user.avatar.isEmpty()) {
        ShowUserIcon({});
    } else if (GameEntry::Http().NetworkReachable) {
        DownloadUserIcon(user.avatar, path);
    }
}

void UserBadge::DownloadUserIcon(const QString& address, const QString& path) {
    m_UserIconDownloadPath = path;
    const auto onFetched = m_Lifeline.Bind([this, path](const QString& error) {
        const bool isStillWanted = m_UserIconDownloadPath == path;
        if (error.isEmpty() && isStillWanted) UpdateUserIcon(path);
    });
    GameEntry::Download().Fetch(address, path, onFetched, HttpRequest::Kind::Picture);
}

void UserBadge::Clear() {
    m_UserIconDownloadPath.clear();
    ShowUserIcon({});
}

void UserBadge::UpdateUserNickName(const QString& nickName, const QString& account, int sex) {
    m_NickNameText->SetText(nickName);
    m_UserNickNameText->SetText(nickName);
    m_UserButton->Set("server", int(GameEntry::Http().m_ServerLocation));
    m_UserAccountText->SetText(account);
    m_UserSexText->SetText(Text(sex == UserDetailInfo::Female ? "11009" : "11008"));
}

bool UserBadge::UpdateUserIcon(const QString& path) {
    if (path == m_PreviousUserIconDownloadPath) return true;
    const QImage picture(path);
    if (picture.isNull()) {  // the sign-in page of some Wi-Fi may have come in its place
        if (QFile::remove(path)) Log::Error("从路径" + path + "加载头像资源失败!");
        return false;
    }
    ShowUserIcon(picture);
    m_PreviousUserIconDownloadPath = path;
    return true;
}

void UserBadge::ShowUserIcon(const QImage& picture) {
    m_PreviousUserIconDownloadPath.clear();
    m_UserIconSprite = picture;
    const QImage shown = Avatar::CutToCircle(picture);
    m_UserIconRawImage->SetImage(shown);
    m_UserIconImage->SetImage(shown);
}
