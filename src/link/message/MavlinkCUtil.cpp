#include "link/message/MavlinkCUtil.h"

namespace {

constexpr uint8_t ShowFile = 2;

bool ReadNumber(const QString& text, float& number) {
    bool isRead = false;
    number = text.toFloat(&isRead);
    return isRead;
}

bool ReadNumber(const QString& text, uint8_t& number) {
    bool isRead = false;
    const uint value = text.toUInt(&isRead);
    number = static_cast<uint8_t>(value);
    return isRead && value <= 255;
}

template <class Number, std::size_t Count>
bool ReadNumbers(const QStringList& parts, std::array<Number, Count>& numbers) {
    if (static_cast<std::size_t>(parts.size()) < Count) return false;
    for (std::size_t i = 0; i < Count; ++i)
        if (!ReadNumber(parts[i], numbers[i])) return false;
    return true;
}

}  // namespace

::MavlinkParse& MavlinkCUtil::MavlinkParse() {
    static ::MavlinkParse parse;
    return parse;
}

std::optional<mavlink_file_heads_t> MavlinkCUtil::GenerateHeadInfo(const QStringList& lines) {
    mavlink_file_heads_t heads{.file_type = ShowFile};
    const bool isRead = lines.size() >= 3 && ReadNumbers(QString(lines[0]).remove('V').split('.'), heads.version) &&
                        ReadNumbers(lines[1].split(' '), heads.info) && ReadNumbers(lines[2].split(' '), heads.array);
    return isRead ? std::optional(heads) : std::nullopt;
}

std::optional<QByteArray> MavlinkCUtil::ToMD5Bytes(const QString& digest) {
    const QByteArray bytes = QByteArray::fromHex(digest.toLatin1());  // skips whatever is no digit
    return QString::fromLatin1(bytes.toHex()) == digest.toLower() ? std::optional(bytes) : std::nullopt;
}
