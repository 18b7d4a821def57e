#pragma once
#include "cloud/data/UserDetailInfo.h"
#include "cloud/http/ClientDescription.h"
#include "cloud/http/WebRequestPacket.h"
#include "cloud/storage/OssRelatedInfo.h"
#include "engine/device/Device.h"

struct UserInfo {
    QString uid, nickname;
    qint32 sex = 0;
    QString introduce, thumb_path, photopath, totaltime, photoId, photoFullName, photoName;

    static constexpr auto Fields() {
        return std::tuple{Field("uid", &UserInfo::uid),
                          Field("nickname", &UserInfo::nickname),
                          Field("sex", &UserInfo::sex),
                          Field("introduce", &UserInfo::introduce),
                          Field("thumb_path", &UserInfo::thumb_path),
                          Field("photopath", &UserInfo::photopath),
                          Field("totaltime", &UserInfo::totaltime),
                          Field("photoId", &UserInfo::photoId),
                          Field("photoFullName", &UserInfo::photoFullName),
                          Field("photoName", &UserInfo::photoName)};
    }
};

struct GetUserInfoResponse : WebResponsePacket<10022, UserInfo> {};
inline auto GetUserInfoRequest() { return GetFrom<GetUserInfoResponse>("/user/game/getuser"); }

struct GetUserDetailInfoResponse : WebResponsePacket<10042, UserDetailInfo> {};
inline auto GetUserDetailInfoRequest() { return GetFrom<GetUserDetailInfoResponse>("/usernew/game/getUInfo"); }

struct ModifyUserInfoResponse : WebResponsePacket<10024> {};
inline auto ModifyUserInfoRequest(const QString& userId, const QString& nickname, int sex, const QString& address) {
    return PostForm<ModifyUserInfoResponse>(
        "/usernew/game/editUInfo",
        {{"uid", userId}, {"nname", nickname}, {"sex", QString::number(sex)}, {"address", address}});
}

// A new picture: ask for credentials, put it into the storage, then tell the cloud about it.
struct GetOssRelatedInfoResponse : WebResponsePacket<10038, OssRelatedInfo> {};
inline auto GetOssRelatedInfoRequest() {
    return GetFrom<GetOssRelatedInfoResponse>("/usernew/game/getUploadPicPass?uid&flag&fname");
}

struct GetPersonalAvatarCallbackResponse : WebResponsePacket<10040> {};
inline auto GetPersonalAvatarCallbackRequest(const QString& userId, const QString& photoName, qint64 fileSize) {
    return PostForm<GetPersonalAvatarCallbackResponse>(
        "/usernew/game/uploadPicCallback",
        {{"uid", userId},
         {"flag", "1"},
         {"fname", photoName},
         {"fext", "png"},
         {"fsize", QString::number(fileSize)},
         {"platform", ClientDescription::FileSourcePlatform(Device::Current().Info())}});
}
