#pragma once
#include <concepts>
#include <nlohmann/json.hpp>
#include <QString>
#include <stdexcept>
#include <tuple>
#include <type_traits>
#include <utility>

using OrderedJson = nlohmann::ordered_json;

// Says which member does not fit ("players[2].planeId: no number"), but not what it holds: that may be a password.
class JsonError : public std::runtime_error {
public:
    explicit JsonError(const std::string& fault) : JsonError({}, fault) {}
    JsonError Inside(const std::string& member) const;

private:
    JsonError(const std::string& place, const std::string& fault);
    std::string m_Place;
    std::string m_Fault;
};

// How the fields of records turn into JSON and back. JsonRecord.h has the operations for everyone.
namespace JsonValue {

// These take a number, its text and a bool for each other.
bool ToBool(const OrderedJson& json);
double ToDouble(const OrderedJson& json);
OrderedJson ToWholeNumber(const OrderedJson& json);  // keeps all 64 bits
QString ToText(const OrderedJson& json);

double ShortestDouble(float value);  // 0.1f is written as 0.1, not as 0.10000000149011612

template <class T>
concept Record = requires {
    T::Fields();
};
template <class T>
concept Optional = requires(T value) {
    value.has_value();
};
template <class T>
concept Map = requires {
    typename T::mapped_type;
};

template <class T>
T ToInteger(const OrderedJson& json) {
    const OrderedJson number = ToWholeNumber(json);
    const bool fits =
        number.is_number_unsigned() ? std::in_range<T>(number.get<quint64>()) : std::in_range<T>(number.get<qint64>());
    if (!fits) throw JsonError("the number is out of range");
    return number.get<T>();
}

template <class T>
void Read(const OrderedJson& json, T& value);

template <class T>
void ReadMember(const std::string& name, const OrderedJson& json, T& value) {
    try {
        Read(json, value);
    } catch (const JsonError& error) {
        throw error.Inside(name);
    }
}

template <Record T>
void ReadRecord(const OrderedJson& json, T& record) {
    if (!json.is_object()) throw JsonError("no object");
    const auto read = [&](const auto& field) {
        const auto member = json.find(field.name);
        if (member != json.end()) ReadMember(field.name, *member, record.*field.member);
    };
    std::apply([&](const auto&... fields) { (read(fields), ...); }, T::Fields());
}

template <Map T>
T ToMap(const OrderedJson& json) {
    if (!json.is_object()) throw JsonError("no object");
    T map;
    for (const auto& [name, member] : json.items()) {
        typename T::key_type key{};
        ReadMember(name, name, key);
        ReadMember(name, member, map[key]);
    }
    return map;
}

template <class T>
T ToList(const OrderedJson& json) {
    if (!json.is_array()) throw JsonError("no list");
    T list;
    for (size_t i = 0; i < json.size(); ++i) {
        typename T::value_type item{};
        ReadMember("[" + std::to_string(i) + "]", json[i], item);
        list.push_back(std::move(item));
    }
    return list;
}

template <class T>
void Read(const OrderedJson& json, T& value) {
    constexpr bool isAlwaysThere = std::is_arithmetic_v<T> || std::is_enum_v<T> || Record<T>;
    if constexpr (std::is_same_v<T, OrderedJson>) {
        value = json;
    } else if (json.is_null()) {
        if constexpr (!isAlwaysThere) value = T();
    } else if constexpr (std::is_same_v<T, QString>) {
        value = ToText(json);
    } else if constexpr (std::is_same_v<T, bool>) {
        value = ToBool(json);
    } else if constexpr (std::is_enum_v<T>) {
        value = T(ToInteger<std::underlying_type_t<T>>(json));
    } else if constexpr (std::is_integral_v<T>) {
        value = ToInteger<T>(json);
    } else if constexpr (std::is_floating_point_v<T>) {
        value = T(ToDouble(json));
    } else if constexpr (Record<T>) {
        ReadRecord(json, value);
    } else if constexpr (Optional<T>) {
        if (!value) value.emplace();
        Read(json, *value);
    } else if constexpr (Map<T>) {
        value = ToMap<T>(json);
    } else {
        value = ToList<T>(json);
    }
}

template <class T>
OrderedJson Write(const T& value) {
    if constexpr (std::is_same_v<T, QString>) {
        return value.isNull() ? OrderedJson() : OrderedJson(value.toStdString());
    } else if constexpr (std::is_same_v<T, float>) {
        return ShortestDouble(value);
    } else if constexpr (std::is_enum_v<T>) {
        return std::underlying_type_t<T>(value);
    } else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, OrderedJson>) {
        return value;
    } else if constexpr (Record<T>) {
        OrderedJson json = OrderedJson::object();
        const auto write = [&](const auto& field) { json[field.name] = Write(value.*field.member); };
        std::apply([&](const auto&... fields) { (write(fields), ...); }, T::Fields());
        return json;
    } else if constexpr (Optional<T>) {
        return value ? Write(*value) : OrderedJson();
    } else if constexpr (Map<T>) {
        OrderedJson json = OrderedJson::object();
        for (const auto& [key, member] : value) json[ToText(Write(key)).toStdString()] = Write(member);
        return json;
    } else {
        OrderedJson json = OrderedJson::array();
        for (const auto& item : value) json.push_back(Write<typename T::value_type>(item));
        return json;
    }
}

}  // namespace JsonValue
