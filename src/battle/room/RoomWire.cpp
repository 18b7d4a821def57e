#include "battle/room/RoomAndBattleInfo.h"

namespace {

constexpr qsizetype LongestBytes = 256;  // of a name above all: no screen shows as much

// Straight as text, with no tree of numbers in between: a host writes ten players five times a second.
void Write(QByteArray& text, const QByteArray& bytes) {
    if (bytes.isNull()) {
        text += "null";
        return;
    }
    text += '[';
    for (const char byte : bytes.first(std::min(bytes.size(), LongestBytes)))
        text.append(QByteArray::number(quint8(byte))).append(',');
    if (!bytes.isEmpty()) text.chop(1);
    text += ']';
}

template <class T>
requires std::is_integral_v<T>
void Write(QByteArray& text, T number) { text += QByteArray::number(number); }
void Write(QByteArray& text, BattleStatus status) { Write(text, quint8(status)); }

template <JsonValue::Record T>
void Write(QByteArray& text, const T& record);

void Write(QByteArray& text, const std::vector<RoomGuestInfo>& players) {
    if (players.empty()) {
        text += "null";
        return;
    }
    text += '[';
    for (const RoomGuestInfo& player : players) {
        Write(text, player);
        text += ',';
    }
    text.back() = ']';
}

template <JsonValue::Record T>
void Write(QByteArray& text, const T& record) {
    text += '{';
    const auto write = [&](const auto& field) {
        text.append('"').append(field.name).append("\":");
        Write(text, record.*field.member);
        text += ',';
    };
    std::apply([&](const auto&... fields) { (write(fields), ...); }, T::Fields());
    text.back() = '}';
}

struct NoRoom {};
void Require(bool isSo) {
    if (!isSo) throw NoRoom();
}

template <class T>
requires std::is_integral_v<T>
void Read(const OrderedJson& json, T& number) {
    Require(json.is_number_unsigned() && std::in_range<T>(json.get<quint64>()));
    number = json.get<T>();
}

void Read(const OrderedJson& json, BattleStatus& status) {
    quint8 number = 0;
    Read(json, number);
    Require(number <= quint8(BattleStatus::Complete));
    status = BattleStatus(number);
}

void Read(const OrderedJson& json, QByteArray& bytes) {
    if (json.is_null()) return;
    Require(json.is_array() && json.size() <= size_t(LongestBytes));
    bytes = "";
    for (const OrderedJson& item : json) {
        quint8 byte = 0;
        Read(item, byte);
        bytes += char(byte);
    }
}

template <JsonValue::Record T>
void Read(const OrderedJson& json, T& record);

void Read(const OrderedJson& json, std::vector<RoomGuestInfo>& players) {
    if (json.is_null()) return;
    Require(json.is_array() && json.size() <= RoomWire::MostPlayers);
    for (const OrderedJson& player : json) Read(player, players.emplace_back());
}

template <JsonValue::Record T>
void Read(const OrderedJson& json, T& record) {
    Require(json.is_object());
    const auto read = [&](const auto& field) {
        const auto member = json.find(field.name);
        if (member != json.end()) Read(*member, record.*field.member);
    };
    std::apply([&](const auto&... fields) { (read(fields), ...); }, T::Fields());
}

}  // namespace

QByteArray RoomWire::Write(const RoomAndBattleInfo& room) {
    QByteArray text;
    ::Write(text, room);
    return text;
}

std::optional<RoomAndBattleInfo> RoomWire::Read(const QByteArray& text) {
    const auto json = ParseJson(text);
    if (!json) return {};
    try {
        RoomAndBattleInfo room;
        ::Read(*json, room);
        return room;
    } catch (const NoRoom&) {
        return {};
    }
}
