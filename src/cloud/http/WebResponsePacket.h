#pragma once
#include "engine/data/JsonRecord.h"
#include "engine/frame/EventArgs.h"

#include <any>

// What every answer of the cloud begins with. An answer is an event: handlers copy what they keep.
struct WebResponsePacketBase : GameEventArgs {
    static constexpr qint32 Success = 1;
    static constexpr qint32 SessionEnded = 107;

    qint32 status = 0;  // any other value is a refusal; `tips` tells the user why
    QString tips;
    QString uploadTimes;
    QString sessid;     // the session that came with this answer; null without one
    std::any UserData;  // that was given with the request

    // Whether the request was added with `asker` as its user data. Others may have asked the same.
    template <class Asker>
    bool IsFor(Asker* asker) const {
        Asker* const* given = std::any_cast<Asker*>(&UserData);
        return given && *given == asker;
    }

    static constexpr auto Fields() {
        return std::tuple{Field("status", &WebResponsePacketBase::status), Field("tips", &WebResponsePacketBase::tips),
                          Field("uploadTimes", &WebResponsePacketBase::uploadTimes)};
    }
};

// The answer with an event number of its own, and with `data` of whatever kind it brings:
//
//     struct GetNoticeListResponse : WebResponsePacket<10032, std::vector<NoticeInfo>> {};
template <int Number, class Content = QString>
struct WebResponsePacket : WebResponsePacketBase {
    Content data{};

    static int EventId() { return Number; }
    int Id() const override { return Number; }

    static constexpr auto Fields() {
        return std::tuple_cat(WebResponsePacketBase::Fields(), std::tuple{Field("data", &WebResponsePacket::data)});
    }
};
