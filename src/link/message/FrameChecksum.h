#pragma once
#include <cstdint>
#include <QByteArrayView>

// The X.25 checksum of a frame: over `covered`, the bytes from the length to the end of the payload, and then
// `crcExtra` of the frame's message.
uint16_t FrameChecksum(QByteArrayView covered, uint8_t crcExtra);
