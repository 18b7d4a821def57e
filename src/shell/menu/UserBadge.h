#pragma once
#include "engine/frame/EventSubscriptions.h"
#include "engine/net/Lifeline.h"
#include "engine/ui/FormLogic.h"

#include <functional>
#include <QImage>

class Label;
class RawImage;
struct ProfileChangedEventArgs;

// Who is logged in: a badge on the menu and, for all but guests, a panel that drops down from it.
class UserBadge : public Panel {
public:
    UserBadge(FormLogic& form, std::function<void()> logout);

    void InitUserInfo();  // reads the profile again
    void Clear();

private:
    void OnEnable() override;
    void OnDisable() override { m_Events.Clear(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnProfileChanged(const EventSender&, const ProfileChangedEventArgs&) { InitUserInfo(); }
    void OnUserButtonClickEvent();

    void UpdateUserNickName(const QString& nickName, const QString& account, int sex);
    void DownloadUserIcon(const QString& address, const QString& path);
    bool UpdateUserIcon(const QString& path);  // false: there is no picture
    void ShowUserIcon(const QImage& picture);

    EventSubscriptions m_Events;
    const std::function<void()> m_Logout;
    Widget* m_UserButton;
    Widget* m_UserSettingsPanel;
    Label* m_NickNameText;
    Label* m_UserNickNameText;
    Label* m_UserAccountText;
    Label* m_UserSexText;
    RawImage* m_UserIconRawImage;  // on the badge
    RawImage* m_UserIconImage;     // in the panel

    QImage m_UserIconSprite;
    QString m_UserIconDownloadPath;
    QString m_PreviousUserIconDownloadPath;  // of the picture that shows now
    Lifeline m_Lifeline;
};
