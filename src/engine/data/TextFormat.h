#pragma once
#include <initializer_list>
#include <QDateTime>
#include <QString>
#include <type_traits>
#include <variant>

// One value put into a text.
class FormatArgument {
public:
    template <class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T> FormatArgument(T value);
    FormatArgument(const QString& value) : m_Value(value) {}
    FormatArgument(const char* value) : m_Value(QString::fromUtf8(value)) {}
    FormatArgument(const QDateTime& value) : m_Value(value) {}
    QString ToString(QStringView format) const;

private:
    std::variant<bool, qint64, quint64, float, double, QString, QDateTime> m_Value;
    int m_Size = 8;  // of a number in bytes: {0:X} shows a negative one in as many digits as it has
};

// Composite formats as the dictionaries, log lines and peers use them: {0}, {1:D2}, {0:F2}, {0:X2}, {0:HH:mm:ss:fff},
// {0:yyyy/MM/dd HH:mm:ss}; {{ and }} are braces. Numbers read the same in every language, floats in their shortest
// form. A position without a value stays as it is.
QString FormatText(const QString& format, std::initializer_list<FormatArgument> arguments);

template <class... Arguments>
QString Format(const QString& format, const Arguments&... arguments) {
    return FormatText(format, {FormatArgument(arguments)...});
}

template <class T>
requires std::is_arithmetic_v<T> || std::is_enum_v<T> FormatArgument::FormatArgument(T value) : m_Size(sizeof(T)) {
    if constexpr (std::is_enum_v<T>) {
        *this = FormatArgument(std::underlying_type_t<T>(value));
    } else if constexpr (std::is_same_v<T, bool> || std::is_floating_point_v<T>) {
        m_Value = value;
    } else if constexpr (std::is_signed_v<T>) {
        m_Value = qint64(value);
    } else {
        m_Value = quint64(value);
    }
}
