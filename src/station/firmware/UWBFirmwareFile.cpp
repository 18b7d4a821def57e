#include "station/firmware/UWBFirmwareFile.h"

#include "station/firmware/UWBScrambling.h"

#include <QRegularExpression>
#include <QtEndian>
#include <stdexcept>

namespace {

constexpr int AppVersionOffset = 12, AppVersionLength = 17;
constexpr int BootVersionOffset = 29, BootVersionLength = 24;
constexpr int TableLength = 64;

UWBFirmwareFile::Version ReadVersion(QByteArrayView text) {
    static const QRegularExpression other("[^0-9.]");
    const QStringList numbers = QString::fromUtf8(text).remove(other).split('.');
    bool hasMajor = false, hasMinor = false;
    const int major = numbers.value(0).toInt(&hasMajor), minor = numbers.value(1).toInt(&hasMinor);
    if (!hasMajor || !hasMinor) throw std::runtime_error("it has no versions");
    return {quint8(major), quint8(minor)};
}

// The table has two words for each part: its offset in the file, and its length.
QByteArray ReadPart(const QByteArray& data, int part) {
    const char* const entry = data.constData() + UWBScrambling::BodyOffset + 8 * part;
    const qint64 offset = qFromLittleEndian<quint32>(entry), length = qFromLittleEndian<quint32>(entry + 4);
    if (offset + length > data.size()) throw std::runtime_error("an image goes past its end");
    return data.mid(offset, length);
}

}  // namespace

UWBFirmwareFile UWBFirmwareFile::ReadInfo(QByteArray data) {
    if (!data.startsWith("[UWB UPDATA]")) throw std::runtime_error("it is no firmware of base stations");
    if (data.size() < UWBScrambling::BodyOffset + TableLength) throw std::runtime_error("it ends too early");
    UWBScrambling::ScrambleFile(data);
    const auto image = [&](int first) { return Image{ReadPart(data, first), ReadPart(data, first + 1)}; };
    return {.appVersion = ReadVersion(QByteArrayView(data).sliced(AppVersionOffset, AppVersionLength)),
            .bootloaderVersion = ReadVersion(QByteArrayView(data).sliced(BootVersionOffset, BootVersionLength)),
            .bootload = image(0),
            .appTag = image(2),
            .appAnchor = image(4)};
}
