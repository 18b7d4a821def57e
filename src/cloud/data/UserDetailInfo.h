#pragma once
#include "engine/data/JsonRecord.h"

// The profile of a user, as the cloud serves it and as it is kept on this device. All empty: nobody is logged in.
struct UserDetailInfo {
    static constexpr qint32 Male = 1, Female = 2;

    QString uid;    // names the folder of the user
    QString nname;  // nickname
    qint32 sex = 0;
    QString mobile, email, rname, address, backgroundImageId, photoId;
    QString photoFullName;  // where the picture lies in the cloud
    QString bkFullName;
    QString avatar;  // address of the picture
    QString bg_url, userAuth;
    qint64 modifiedTime = 0;  // when the cloud last changed it, in Unix milliseconds
    QString photoName;        // the picture on this device, without ".png"

    static constexpr auto Fields() {
        return std::tuple{Field("uid", &UserDetailInfo::uid),
                          Field("nname", &UserDetailInfo::nname),
                          Field("sex", &UserDetailInfo::sex),
                          Field("mobile", &UserDetailInfo::mobile),
                          Field("email", &UserDetailInfo::email),
                          Field("rname", &UserDetailInfo::rname),
                          Field("address", &UserDetailInfo::address),
                          Field("backgroundImageId", &UserDetailInfo::backgroundImageId),
                          Field("photoId", &UserDetailInfo::photoId),
                          Field("photoFullName", &UserDetailInfo::photoFullName),
                          Field("bkFullName", &UserDetailInfo::bkFullName),
                          Field("avatar", &UserDetailInfo::avatar),
                          Field("bg_url", &UserDetailInfo::bg_url),
                          Field("userAuth", &UserDetailInfo::userAuth),
                          Field("modifiedTime", &UserDetailInfo::modifiedTime),
                          Field("photoName", &UserDetailInfo::photoName)};
    }
};

// The name that a picture of the cloud has on this device; null when it could lead out of the folder of the user.
QString PhotoNameOf(const QString& photoFullName);
