#include "engine/data/ParseUtility.h"

#include <cmath>
#include <optional>
#include <stdexcept>

static std::optional<float> Parse(QString text) {
    text = text.trimmed().remove(',').remove(QChar(0xA4));  // groups, and the currency of no country
    const bool isInBrackets = text.startsWith('(') && text.endsWith(')');
    if (isInBrackets) text = text.mid(1, text.size() - 2);
    if (text.endsWith('-') || text.endsWith('+')) text = text.back() + text.chopped(1);
    bool isNumber = false;
    const float number = text.toFloat(&isNumber);
    if (!isNumber || !std::isfinite(number)) return {};  // Qt takes "nan" and "inf", too
    return isInBrackets ? -number : number;
}

float ParseUtility::ParseFloat(const QString& value) {
    const auto number = Parse(value);
    if (!number) throw std::invalid_argument("'" + value.toStdString() + "' is no number");
    return *number;
}

float ParseUtility::TryParseFloat(const QString& value, float defaultResult) {
    return Parse(value).value_or(defaultResult);
}
