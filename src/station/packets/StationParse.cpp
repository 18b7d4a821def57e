/*
 * Reads command frames from a device by blocking until the bytes are there. `ReadPacket` searches
 * for the header byte by byte, then reads the rest of the head and as much as the length tells; it
 * leaves the sum unchecked.
 */
#include "station/packets/StationParse.h"

#include "engine/data/Log.h"

#include <QIODevice>
#include <stdexcept>

namespace StationParse {

// A file must hold all the bytes at once, since waiting brings no more. On a serial line the wait
// starts anew after each piece, so the whole read may take longer than `Silence`.
QByteArray ReadWithTimeout(QIODevice& stream, int count) {
    constexpr int Silence = 500;  // milliseconds
    if (!stream.isSequential() && stream.bytesAvailable() < count) throw std::runtime_error("End of data");
    QByteArray bytes;
    while (bytes.size() < count) {
        if (!stream.bytesAvailable() && !stream.waitForReadyRead(Silence))
            throw std::runtime_error("Timeout waiting for data");
        bytes += stream.read(count - bytes.size());
    }
    return bytes;
}

std::optional<QByteArray> ReadPacket(QIODevice& stream) {
    constexpr int LongestSearch = 255, HeadLength = 3;
    QByteArray frame;
    // Stands outside the `try`, so a file that ends before a header throws.
    for (int i = 0; i < LongestSearch && frame != "\xAA"; ++i) frame = ReadWithTimeout(stream, 1);
    if (frame != "\xAA") return {};
    try {
        frame += ReadWithTimeout(stream, HeadLength - 1);
        // The length includes the head: 7 leaves 4 bytes to read, and anything below 3 leaves
        // none.
        return frame + ReadWithTimeout(stream, std::max(0, quint8(frame[2]) - HeadLength));
    } catch (const std::runtime_error& fault) {
        // Silence on a serial line goes on to the caller as an exception; a file that ends within
        // a frame gives none.
        if (stream.isSequential()) throw;
        Log::Error(fault.what());
        return {};
    }
}

}  // namespace StationParse
