#pragma once
#include "engine/frame/Routine.h"

#include <QString>

class RawImage;

namespace GIFDecoderUtility {
// Shows an animated picture for as long as the routine runs; it is decoded one image a frame.
Routine RawImagePlayGIF(QString filePath, RawImage* rawImage);
}  // namespace GIFDecoderUtility
