#include "battle/arena/client/RoomMessage.h"

static OrderedJson Parse(const QString& text) {
    QString fault;
    auto json = ParseJson(text.toUtf8(), &fault);
    if (!json) throw JsonError(fault.toStdString());
    return std::move(*json);
}

static QString TextOfData(const OrderedJson& frame) {
    const auto data = frame.find("data");
    if (data == frame.end() || data->is_null()) return {};
    if (!data->is_string() && !data->is_number()) throw JsonError("no text").Inside("data");
    return JsonValue::ToText(*data);
}

std::optional<RoomMessage> RoomMessage::Read(const QString& frame) {
    const OrderedJson json = Parse(frame);
    if (!json.is_object()) throw JsonError("no object");
    const auto msgId = json.find("msgId");
    if (msgId == json.end()) return {};

    RoomMessage message;
    JsonValue::ReadMember("msgId", *msgId, message.msgId);
    message.text = TextOfData(json);
    if (message.msgId != WS_RoomMsgID::CountDown && !message.text.isEmpty()) message.body = Parse(message.text);
    return message;
}
