#pragma once
#include <QByteArray>

// The makers of the stations scramble their firmware twice. Done once more, each of these undoes itself. Their numbers
// have to be those of the tool that makes the files and of the stations' own software: whoever has others replaces the
// functions.
namespace UWBScrambling {

constexpr int BodyOffset = 640;  // of a firmware file; the 512 bytes before are its key

void ScrambleFile(QByteArray& file);

// A part of the firmware on its way to the connected station: what follows the head, by which it is scrambled.
void ScrambleFrame(QByteArray& frame, int headLength);

}  // namespace UWBScrambling
