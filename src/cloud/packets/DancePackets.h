#pragma once
#include "cloud/http/WebRequestPacket.h"

// A show in the catalogue.
struct DanceStepInfo {
    QString fileId, fileFullPath;
    QString fileUrl;  // the archive; empty for shows made on this device
    quint8 bookType = 0;
    quint16 dronenum = 0;
    qint32 duration = 0;
    QString name, nameEn, nameRu, nameJap, nameKr, nameTw;
    quint8 droneEnvEnableFlag = 0;
    QString md5;  // of the archive
    float width = 0, max_height = 0;
    QString previewImageFullPath, previewImageUrl;  // an animated picture
    quint8 positionType = 0;

    static constexpr auto Fields() {
        return std::tuple{Field("fileId", &DanceStepInfo::fileId),
                          Field("fileFullPath", &DanceStepInfo::fileFullPath),
                          Field("fileUrl", &DanceStepInfo::fileUrl),
                          Field("bookType", &DanceStepInfo::bookType),
                          Field("dronenum", &DanceStepInfo::dronenum),
                          Field("duration", &DanceStepInfo::duration),
                          Field("name", &DanceStepInfo::name),
                          Field("nameEn", &DanceStepInfo::nameEn),
                          Field("nameRu", &DanceStepInfo::nameRu),
                          Field("nameJap", &DanceStepInfo::nameJap),
                          Field("nameKr", &DanceStepInfo::nameKr),
                          Field("nameTw", &DanceStepInfo::nameTw),
                          Field("droneEnvEnableFlag", &DanceStepInfo::droneEnvEnableFlag),
                          Field("md5", &DanceStepInfo::md5),
                          Field("width", &DanceStepInfo::width),
                          Field("max_height", &DanceStepInfo::max_height),
                          Field("previewImageFullPath", &DanceStepInfo::previewImageFullPath),
                          Field("previewImageUrl", &DanceStepInfo::previewImageUrl),
                          Field("positionType", &DanceStepInfo::positionType)};
    }
};

struct DanceStepInfos {
    std::vector<DanceStepInfo> dancestep;
    static constexpr auto Fields() { return std::tuple{Field("dancestep", &DanceStepInfos::dancestep)}; }
};

struct GetDanceInfoListResponse : WebResponsePacket<10054, DanceStepInfos> {};
inline auto GetDanceInfoListRequest(quint8 bookType) {
    return PostJson<GetDanceInfoListResponse>(
        "/user/danceTypelist3",
        {{"condition", {{"bookType", bookType}}}, {"pager", {{"currentPage", 1}, {"itemsPerPage", 2147483647}}}});
}
