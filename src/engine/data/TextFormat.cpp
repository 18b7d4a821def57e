#include "engine/data/TextFormat.h"

#include <algorithm>
#include <charconv>
#include <cmath>

// -0.00 says nothing to anyone.
static QString WithoutMinusZero(QString text) {
    const bool isZero = std::none_of(text.begin(), text.end(), [](QChar c) { return c >= '1' && c <= '9'; });
    return isZero && text.startsWith('-') ? text.mid(1) : text;
}

static QString Shortest(auto value) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    const auto size = std::abs(value);
    const bool isPlain = size == 0 || (size >= 1e-4 && size < 1e15);
    char digits[64];
    const auto end = std::to_chars(digits, std::end(digits), value,
                                   isPlain ? std::chars_format::fixed : std::chars_format::scientific);
    return WithoutMinusZero(QString::fromLatin1(digits, end.ptr - digits).toUpper());
}

static QString Padded(const QString& digits, int count) { return digits.rightJustified(count, '0'); }

static QString ToText(bool value, QStringView, int) { return value ? "True" : "False"; }
static QString ToText(const QString& value, QStringView, int) { return value; }

static QString ToText(const QDateTime& value, QStringView format, int) {
    if (format.isEmpty()) return value.toString("MM/dd/yyyy HH:mm:ss");
    return value.toString(format.toString().replace('f', 'z'));
}

template <class Number>
static QString ToText(Number value, QStringView format, int size) {
    const QChar kind = format.isEmpty() ? QChar() : format[0].toUpper();
    const int digits = format.mid(1).toInt();
    if (kind == 'F' && std::isfinite(double(value))) {
        return WithoutMinusZero(QString::number(double(value), 'f', format.size() > 1 ? digits : 2));
    }
    if constexpr (std::is_floating_point_v<Number>) {
        return Shortest(value);
    } else {
        if (kind == 'X') {
            const quint64 bits = quint64(value) & (~quint64(0) >> (64 - 8 * size));
            return Padded(QString::number(bits, 16).toUpper(), digits);
        }
        const QString text = QString::number(value);
        if (kind != 'D') return text;
        return text.startsWith('-') ? '-' + Padded(text.mid(1), digits) : Padded(text, digits);
    }
}

QString FormatArgument::ToString(QStringView format) const {
    return std::visit([&](const auto& value) { return ToText(value, format, m_Size); }, m_Value);
}

QString FormatText(const QString& format, std::initializer_list<FormatArgument> arguments) {
    QString result;
    for (qsizetype i = 0; i < format.size(); ++i) {
        const QChar c = format[i];
        const bool isBrace = c == '{' || c == '}';
        if (isBrace && i + 1 < format.size() && format[i + 1] == c) {
            result += c;
            ++i;
            continue;
        }
        const qsizetype end = c == '{' ? format.indexOf('}', i) : -1;
        if (end < 0) {
            result += c;
            continue;
        }
        const QStringView place = QStringView(format).mid(i + 1, end - i - 1);
        const qsizetype colon = place.indexOf(':');
        bool isNumber = false;
        const size_t index = (colon < 0 ? place : place.left(colon)).toUInt(&isNumber);
        if (isNumber && index < arguments.size()) {
            result += arguments.begin()[index].ToString(colon < 0 ? QStringView() : place.mid(colon + 1));
            i = end;
        } else {
            result += c;
        }
    }
    return result;
}
