#pragma once
#include "engine/data/JsonValue.h"

#include <optional>
#include <QByteArray>
#include <QString>
#include <tuple>

// Records that travel or are stored as JSON name their fields once, in the order in which peers and files have them:
//
//     struct RoomInfo {
//         int roomId = 0;
//         QString roomName;
//         static constexpr auto Fields() {
//             return std::tuple{Field("roomId", &RoomInfo::roomId), Field("roomName", &RoomInfo::roomName)};
//         }
//     };
//
// An absent text is a null QString and JSON null. When reading, a missing member keeps the field's value, and a number
// and its text are taken for each other. Fields may be numbers, bools, QString, enums, records, std::vector, std::map
// and std::optional of these, and OrderedJson itself.
template <class Record, class T>
struct JsonField {
    const char* name;
    T Record::*member;
};
template <class Record, class T>
constexpr JsonField<Record, T> Field(const char* name, T Record::*member) {
    return {name, member};
}

// For records and for whatever a field may be, so that lists of records travel too.
template <class T>
OrderedJson ToJson(const T& value) {
    return JsonValue::Write(value);
}
template <class T>
QString ToJsonText(const T& value) {  // compact
    return QString::fromStdString(ToJson(value).dump());
}

// Throws a JsonError that names the member when one does not fit.
template <class T>
T FromJson(const OrderedJson& json) {
    T value{};
    JsonValue::Read(json, value);
    return value;
}

// Takes only the members that are there; after a JsonError the record is as it was.
template <class Record>
void UpdateByJson(Record& record, const OrderedJson& json) {
    Record updated = record;
    JsonValue::Read(json, updated);
    record = std::move(updated);
}

// None, with the fault in `error`, when the text is no JSON.
std::optional<OrderedJson> ParseJson(const QByteArray& text, QString* error = nullptr);

// What a text holds. Throws a JsonError, also when it is no JSON.
template <class T>
T FromJsonText(const QByteArray& text) {
    QString fault;
    const auto json = ParseJson(text, &fault);
    if (!json) throw JsonError(fault.toStdString());
    return FromJson<T>(*json);
}
