#pragma once
#include "station/firmware/UWBScrambling.h"

#include <QCryptographicHash>
#include <QtEndian>
#include <vector>

// A firmware file as the makers of the stations produce it: the six parts that it is made of, in the order of its
// table.
inline QByteArray MakeFirmwareFile(const std::vector<QByteArray>& parts, const QByteArray& version = "V1.2.3",
                                   const QByteArray& bootVersion = "boot 2.10") {
    QByteArray file = "[UWB UPDATA]" + version.leftJustified(17, '\0') + bootVersion.leftJustified(24, '\0');
    file = file.leftJustified(128, '\0');
    for (int i = 0; i < 512; ++i) file += char(i * 7 + 3);
    constexpr int Table = 64;
    file += QByteArray(Table, '\0');
    for (size_t i = 0; i < parts.size(); ++i) {
        char* entry = file.data() + UWBScrambling::BodyOffset + 8 * i;
        qToLittleEndian(quint32(file.size()), entry);
        qToLittleEndian(quint32(parts[i].size()), entry + 4);
        file += parts[i];
    }
    UWBScrambling::ScrambleFile(file);
    return file;
}

inline QString MD5Of(const QByteArray& bytes) {
    return QCryptographicHash::hash(bytes, QCryptographicHash::Md5).toHex();
}
