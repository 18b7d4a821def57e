/*
 * Reads a frame in two steps: the outer JSON gives the number and the text of "data", and that
 * text is parsed as JSON once more.
 */
#include "battle/arena/client/RoomMessage.h"

// Missing and null data give an empty text, a number becomes text, and an object or a list throws.
static QString TextOfData(const OrderedJson& frame) {
    const auto data = frame.find("data");
    if (data == frame.end() || data->is_null()) return {};
    if (!data->is_string() && !data->is_number()) throw JsonError("no text").Inside("data");
    return JsonValue::ToText(*data);
}

std::optional<RoomMessage> RoomMessage::Read(const QString& frame) {
    const auto json = FromJsonText<OrderedJson>(frame.toUtf8());
    if (!json.is_object()) throw JsonError("no object");
    const auto msgId = json.find("msgId");
    if (msgId == json.end()) return {};

    RoomMessage message;
    JsonValue::ReadMember("msgId", *msgId, message.msgId);
    message.text = TextOfData(json);
    // A clock such as "09:58" isn't JSON, and parsing it would throw the message away.
    if (message.msgId != WS_RoomMsgID::CountDown && !message.text.isEmpty())
        message.body = FromJsonText<OrderedJson>(message.text.toUtf8());
    return message;
}
