#include "engine/data/JsonValue.h"

#include <charconv>
#include <cmath>
#include <QByteArray>

JsonError::JsonError(const std::string& place, const std::string& fault)
    : std::runtime_error(place.empty() ? fault : place + ": " + fault), m_Place(place), m_Fault(fault) {}

JsonError JsonError::Inside(const std::string& member) const {
    const bool isJoined = m_Place.empty() || m_Place[0] == '[';
    return {member + (isJoined ? "" : ".") + m_Place, m_Fault};
}

static QByteArray Text(const OrderedJson& json) {
    return QByteArray::fromStdString(json.get_ref<const std::string&>()).trimmed();
}

bool JsonValue::ToBool(const OrderedJson& json) {
    if (json.is_boolean()) return json.get<bool>();
    if (json.is_string()) {
        const QByteArray text = Text(json).toLower();
        if (text == "true" || text == "false") return text == "true";
    }
    return ToDouble(json) != 0;
}

double JsonValue::ToDouble(const OrderedJson& json) {
    if (json.is_number()) return json.get<double>();
    if (json.is_boolean()) return json.get<bool>();
    bool isNumber = false;
    const double value = json.is_string() ? Text(json).toDouble(&isNumber) : 0;
    if (!isNumber || !std::isfinite(value)) throw JsonError("no number");
    return value;
}

OrderedJson JsonValue::ToWholeNumber(const OrderedJson& json) {
    if (json.is_number_integer()) return json;
    if (json.is_string()) {
        bool isNumber = false;
        const qint64 number = Text(json).toLongLong(&isNumber);
        if (isNumber) return number;
        const quint64 large = Text(json).toULongLong(&isNumber);
        if (isNumber) return large;
    }
    const double value = ToDouble(json);
    if (value != std::trunc(value)) throw JsonError("no whole number");
    if (std::abs(value) >= 9007199254740992.0) throw JsonError("the number is out of range");  // not exact beyond
    return qint64(value);
}

QString JsonValue::ToText(const OrderedJson& json) {
    if (json.is_structured()) throw JsonError("no text");
    return QString::fromStdString(json.is_string() ? json.get_ref<const std::string&>() : json.dump());
}

double JsonValue::ShortestDouble(float value) {
    char digits[32];
    const auto end = std::to_chars(digits, std::end(digits), value);
    return QByteArray(digits, end.ptr - digits).toDouble();  // clang's library has no std::from_chars for it
}
