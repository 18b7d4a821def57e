#include "cloud/data/ProfileSync.h"

#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <QFileInfo>

static auto Identity(const UserDetailInfo& profile) { return std::tie(profile.nname, profile.sex, profile.photoName); }

ProfileSync::ProfileSync(EventPool& event, HttpComponent& http, ExternalDataComponent& data)
    : m_Http(http), m_Data(data), m_Events(event) {
    m_Events.Subscribe(this, &ProfileSync::OnGetUserDetailInfoResponse);
    m_Events.Subscribe(this, &ProfileSync::OnGetOssRelatedInfoResponse);
    m_Events.Subscribe(this, &ProfileSync::OnGetPersonalAvatarCallbackResponse);
}

void ProfileSync::Update() {
    if (!m_IsDue || !m_Http.NetworkReachable) return;
    m_IsDue = false;
    Ask(GetUserDetailInfoRequest());
}

void ProfileSync::Ask(const WebRequestPacketBase& packet) {
    const Errand errand{m_Data.UserId()};
    m_Http.AddWebRequest(packet, errand);
}

bool ProfileSync::IsOurs(const WebResponsePacketBase& answer) const {
    const auto* errand = std::any_cast<Errand>(&answer.UserData);
    return errand && errand->uid == m_Data.UserId();
}

void ProfileSync::OnGetUserDetailInfoResponse(const EventSender&, const GetUserDetailInfoResponse& e) {
    if (!IsOurs(e)) return;
    Log::Info(Format("用户信息: 获取用户详细信息的网络反馈! status: {0}, tips: {1}, modifiedTime: {2}", e.status,
                     e.tips, e.data.modifiedTime));
    if (e.status != WebResponsePacketBase::Success) return;
    UserDetailInfo cloud = e.data;
    const UserDetailInfo& local = m_Data.UserDetailInfo();
    const QFileInfo file(m_Data.ProfilePath());
    if (cloud.uid != m_Data.UserId() || !file.exists()) {
        Log::Warning("用户信息: 找不到用户文件夹，不能进行数据同步!");
        return;
    }

    cloud.photoName = PhotoNameOf(cloud.photoFullName);
    if (Identity(cloud) == Identity(local)) return;
    if (local.uid.isEmpty() || cloud.modifiedTime >= file.lastModified().toMSecsSinceEpoch()) {
        return TakeProfile(cloud);
    }
    Log::Info("用户信息: 本地用户详细信息是最新数据时, 本地头像名称: " + local.photoName + ", " + cloud.photoName);
    HasNewPicture(cloud) ? Ask(GetOssRelatedInfoRequest()) : SendProfile();
}

// The cloud may have got the name that was chosen together with a picture, but not the picture: that is still to go.
void ProfileSync::TakeProfile(UserDetailInfo cloud) {
    const UserDetailInfo& local = m_Data.UserDetailInfo();
    const bool owesPicture = cloud.photoFullName == local.photoFullName && HasNewPicture(cloud);
    if (owesPicture) cloud.photoName = local.photoName;
    const bool isComplete = !cloud.nname.isEmpty() && !cloud.photoName.isEmpty();
    if (isComplete || local.uid.isEmpty()) {
        Log::Info("用户信息: 服务器用户详细信息是最新数据，使用服务器数据覆盖本地数据!");
        m_Data.OverWriteUserDetailInfo(cloud);
    }
    if (owesPicture) Ask(GetOssRelatedInfoRequest());
}

bool ProfileSync::HasNewPicture(const UserDetailInfo& cloud) const {
    return m_Data.UserDetailInfo().photoName != cloud.photoName && QFileInfo::exists(PicturePath());
}

// The picture goes first. The profile counts as the newer one from the moment it has been sent.
void ProfileSync::OnGetOssRelatedInfoResponse(const EventSender&, const GetOssRelatedInfoResponse& e) {
    QFile picture(PicturePath());
    if (!IsOurs(e) || !picture.open(QFile::ReadOnly)) return;
    Log::Info("用户信息: 本地是最新数据是最新数据时, 上传本地头像数据到服务器!");
    const UserDetailInfo& local = m_Data.UserDetailInfo();
    const auto request = GetPersonalAvatarCallbackRequest(local.uid, local.photoName, picture.size());
    const auto report = m_Lifeline.Bind([this, request](const QString& error) {
        if (error.isEmpty()) Ask(request);
    });
    m_Data.PutObjectToCloudStorage(e.data, local.photoName, picture.readAll(), report);
}

void ProfileSync::OnGetPersonalAvatarCallbackResponse(const EventSender&, const GetPersonalAvatarCallbackResponse& e) {
    if (IsOurs(e) && e.status == WebResponsePacketBase::Success) SendProfile();
}

void ProfileSync::SendProfile() {
    const UserDetailInfo& local = m_Data.UserDetailInfo();
    m_Http.AddWebRequest(ModifyUserInfoRequest(local.uid, local.nname, local.sex, local.address));
}

QString ProfileSync::PicturePath() const {
    return m_Data.UserFolder() + '/' + m_Data.UserDetailInfo().photoName + ".png";
}
