#pragma once
#include "link/message/MavlinkParse.h"

#include <QStringList>

// The application's one frame writer and reader, and fields of the file header made from texts.
class MavlinkCUtil {
public:
    static ::MavlinkParse& MavlinkParse();

    template <class Record>
    static QByteArray GenerateMAVLinkPacket(const Record& record, uint8_t componentId) {
        return MavlinkParse().GenerateMAVLinkPacket(record, componentId);
    }
    template <class Record>
    static constexpr uint32_t GetMavlinkId() {
        return GetMessageInfo<Record>().msgid;
    }

    // From the first lines of a show's header: its version, four figures and six borders. None when they don't read.
    static std::optional<mavlink_file_heads_t> GenerateHeadInfo(const QStringList& lines);
    // None when the text is anything but pairs of hexadecimal digits.
    static std::optional<QByteArray> ToMD5Bytes(const QString& digest);
};
