#pragma once
#include "cloud/http/WebRequestPacket.h"
#include "engine/data/TextFormat.h"

// An announcement to the users.
struct NoticeInfo {
    QString noticeId;
    QString title, content;  // in simplified Chinese; the other languages follow below
    quint8 status = 0;
    quint64 createdTime = 0, updateTime = 0;  // Unix milliseconds
    quint8 type = 0;
    quint8 noticeStat = 0;  // 1: not read yet
    quint8 isTop = 0;       // 1: stays above the others
    QString titleEn, contentEn, titleKr, contentKr, titleTw, contentTw, titleRu, contentRu, titleJa, contentJa;

    static constexpr auto Fields() {
        return std::tuple{Field("noticeId", &NoticeInfo::noticeId),
                          Field("title", &NoticeInfo::title),
                          Field("content", &NoticeInfo::content),
                          Field("status", &NoticeInfo::status),
                          Field("createdTime", &NoticeInfo::createdTime),
                          Field("updateTime", &NoticeInfo::updateTime),
                          Field("type", &NoticeInfo::type),
                          Field("noticeStat", &NoticeInfo::noticeStat),
                          Field("isTop", &NoticeInfo::isTop),
                          Field("titleEn", &NoticeInfo::titleEn),
                          Field("contentEn", &NoticeInfo::contentEn),
                          Field("titleKr", &NoticeInfo::titleKr),
                          Field("contentKr", &NoticeInfo::contentKr),
                          Field("titleTw", &NoticeInfo::titleTw),
                          Field("contentTw", &NoticeInfo::contentTw),
                          Field("titleRu", &NoticeInfo::titleRu),
                          Field("contentRu", &NoticeInfo::contentRu),
                          Field("titleJa", &NoticeInfo::titleJa),
                          Field("contentJa", &NoticeInfo::contentJa)};
    }
};

struct GetNoticeListResponse : WebResponsePacket<10032, std::vector<NoticeInfo>> {};
inline auto GetNoticeListRequest(quint8 noticeType, const QDateTime& beginTime, const QDateTime& endTime) {
    return PostJson<GetNoticeListResponse>(
        Format("/api/game/notice/list?noticeType={0}&beginTime={1}&endTime={2}", noticeType,
               beginTime.toMSecsSinceEpoch(), endTime.toMSecsSinceEpoch()),
        {{"condition", OrderedJson::object()}});
}

struct GetNoticeDetailResponse : WebResponsePacket<10034, NoticeInfo> {};  // the notice now counts as read
inline auto GetNoticeDetailRequest(const QString& noticeId) {
    return PostJson<GetNoticeDetailResponse>("/api/game/notice/detail?noticeId=" + noticeId,
                                             {{"data", {{"noticeId", noticeId.toStdString()}}}});
}
