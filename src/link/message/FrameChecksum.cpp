#include "link/message/FrameChecksum.h"

#include <array>

namespace {

// What each value of the lowest byte does to the rest, with the polynomial x^16 + x^12 + x^5 + 1 in reversed bit order.
constexpr auto Remainders = [] {
    std::array<uint16_t, 256> remainders{};
    for (unsigned value = 0; value < remainders.size(); ++value) {
        unsigned remainder = value;
        for (int bit = 0; bit < 8; ++bit) remainder = remainder & 1 ? remainder >> 1 ^ 0x8408 : remainder >> 1;
        remainders[value] = static_cast<uint16_t>(remainder);
    }
    return remainders;
}();

uint16_t Accumulate(uint16_t checksum, uint8_t byte) {
    return static_cast<uint16_t>(checksum >> 8 ^ Remainders[(checksum ^ byte) & 0xFF]);
}

}  // namespace

uint16_t FrameChecksum(QByteArrayView covered, uint8_t crcExtra) {
    uint16_t checksum = 0xFFFF;
    for (const char byte : covered) checksum = Accumulate(checksum, static_cast<uint8_t>(byte));
    return Accumulate(checksum, crcExtra);
}
