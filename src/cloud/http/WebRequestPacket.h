#pragma once
#include "cloud/http/WebResponsePacket.h"

#include <memory>
#include <utility>
#include <vector>

// A request as HttpComponent sends it. It holds all of its own body, and knows what its answer looks like.
struct WebRequestPacketBase {
    QByteArray method;
    QString address;  // path and query on the cloud's server, as they stand; or all of it, on the local network
    QByteArray contentType;
    QByteArray body;
    int responseId = 0;  // the event that its answer becomes
    std::unique_ptr<WebResponsePacketBase> (*readResponse)(const OrderedJson& json) = nullptr;
    std::optional<QString> session = {};  // in place of the login's; empty: none

    int Id() const { return responseId - 1; }
    QString Path() const { return address.section('?', 0, 0); }  // fit for the log: queries hold codes and accounts
};

template <class Response>
struct WebRequestPacket : WebRequestPacketBase {
    WebRequestPacket(const QByteArray& method, const QString& address, const QByteArray& contentType = {},
                     const QByteArray& body = {})
        : WebRequestPacketBase{method, address, contentType, body, Response::EventId(), &Read} {}

private:
    static std::unique_ptr<WebResponsePacketBase> Read(const OrderedJson& json) {
        try {
            return std::make_unique<Response>(FromJson<Response>(json));
        } catch (const JsonError&) {  // a refusal may have anything as its `data`
            OrderedJson head = json;
            head.erase("data");
            auto refusal = std::make_unique<Response>(FromJson<Response>(head));
            if (refusal->status == Response::Success) throw;
            return refusal;
        }
    }
};

// The same request within another session than that of the login; an empty one is none.
template <class Packet>
Packet Within(const QString& session, Packet packet) {
    packet.session = session;
    return packet;
}

using FormFields = std::vector<std::pair<QString, QString>>;
QByteArray FormText(const FormFields& fields);  // as web pages send them

// The three kinds of requests. An endpoint is one line for its answer and one for its request:
//
//     struct LogoffResponse : WebResponsePacket<10052> {};
//     inline auto LogoffRequest() { return GetFrom<LogoffResponse>("/sign/game/logoff"); }
template <class Response>
WebRequestPacket<Response> GetFrom(const QString& address) {
    return {"GET", address};
}
template <class Response>
WebRequestPacket<Response> PostForm(const QString& address, const FormFields& fields) {
    return {"POST", address, "application/x-www-form-urlencoded", FormText(fields)};
}
template <class Response>
WebRequestPacket<Response> PostJson(const QString& address, const OrderedJson& json) {
    return {"POST", address, "application/json", QByteArray::fromStdString(json.dump())};
}
