#pragma once
#include <optional>
#include <QByteArray>
#include <type_traits>

class QIODevice;

// For tools that talk to a station over a serial line or a file, and may wait for it.
namespace StationParse {

// A record as it lies in memory, for records that are packed.
template <class Record>
requires std::is_trivially_copyable_v<Record> QByteArray StructToBytes(const Record& record) {
    return QByteArray(reinterpret_cast<const char*>(&record), sizeof(Record));
}
template <class Record>
requires std::is_trivially_copyable_v<Record> std::optional<Record> BytesToStuct(const QByteArray& bytes) {
    if (bytes.size() < qsizetype(sizeof(Record))) return {};
    Record record;
    std::memcpy(&record, bytes.constData(), sizeof(Record));
    return record;
}

// All of them, or it throws: when the stream has ended, or half a second passes without a byte.
QByteArray ReadWithTimeout(QIODevice& stream, int count);

// The next command frame; none when the stream ends within it, or 255 bytes bring none.
std::optional<QByteArray> ReadPacket(QIODevice& stream);

}  // namespace StationParse
