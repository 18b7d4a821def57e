#pragma once
#include <algorithm>
#include <array>
#include <QByteArray>
#include <QString>

// Bytes or text of a fixed length in a payload. Whatever is assigned is cut to that length or filled up with zeros.
template <std::size_t Length>
class ByteField {
public:
    ByteField() = default;
    ByteField(const QByteArray& bytes) {
        std::copy_n(bytes.begin(), std::min<std::size_t>(bytes.size(), Length), m_Bytes.begin());
    }

    QByteArray ToBytes() const { return {m_Bytes.data(), Length}; }
    QString ToText() const { return QString::fromUtf8(ToBytes()).remove(QChar::Null); }
    bool operator==(const ByteField&) const = default;

private:
    std::array<char, Length> m_Bytes{};
};
