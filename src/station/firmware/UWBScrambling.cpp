#include "station/firmware/UWBScrambling.h"

namespace UWBScrambling {

void ScrambleFile(QByteArray& file) {
    constexpr int KeyLength = 512, KeyOffset = BodyOffset - KeyLength;
    constexpr quint8 CounterStart = 0x5A, CounterStep = 7;
    char* const bytes = file.data();
    quint8 counter = CounterStart;
    for (qsizetype offset = BodyOffset; offset < file.size(); ++offset, counter += CounterStep) {
        const auto multiplier = quint8(offset ^ counter);
        bytes[offset] ^= char(multiplier * quint8(bytes[KeyOffset + (offset - BodyOffset) % KeyLength]));
    }
}

void ScrambleFrame(QByteArray& frame, int headLength) {
    constexpr int PlaceFactor = 13, HeadFactor = 31, Addend = 0x3C;
    char* const bytes = frame.data();
    for (int i = 0; headLength + i < frame.size(); ++i)
        bytes[headLength + i] ^= char(i * PlaceFactor + quint8(bytes[i % headLength]) * HeadFactor + Addend);
}

}  // namespace UWBScrambling
