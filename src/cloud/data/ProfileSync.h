#pragma once
#include "cloud/packets/ProfilePackets.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/net/Lifeline.h"

class ExternalDataComponent;
class HttpComponent;

// Brings the profile on this device and the one in the cloud together after a login: the newer one wins, and one that
// can't be read here is older than any. What can't be finished is tried again after the next start.
class ProfileSync {
public:
    ProfileSync(EventPool& event, HttpComponent& http, ExternalDataComponent& data);

    void Start() { m_IsDue = true; }
    void Cancel() { m_IsDue = false; }
    void Update();  // asks the cloud as soon as it can be reached

private:
    // Comes back with the answers to what was asked here. The user may be another one by then.
    struct Errand {
        QString uid;
    };
    void Ask(const WebRequestPacketBase& packet);
    bool IsOurs(const WebResponsePacketBase& answer) const;

    void OnGetUserDetailInfoResponse(const EventSender& sender, const GetUserDetailInfoResponse& e);
    void OnGetOssRelatedInfoResponse(const EventSender& sender, const GetOssRelatedInfoResponse& e);
    void OnGetPersonalAvatarCallbackResponse(const EventSender& sender, const GetPersonalAvatarCallbackResponse& e);
    void TakeProfile(UserDetailInfo cloud);
    void SendProfile();
    bool HasNewPicture(const UserDetailInfo& cloud) const;
    QString PicturePath() const;

    HttpComponent& m_Http;
    ExternalDataComponent& m_Data;
    bool m_IsDue = false;
    EventSubscriptions m_Events;
    Lifeline m_Lifeline;
};
