#pragma once
#include "engine/frame/Routine.h"

#include <QString>

class RawImage;

namespace GIFDecoderUtility {
// Shows an animated picture for as long as the routine runs; each image is read when its time has come.
Routine RawImagePlayGIF(QString filePath, RawImage* rawImage);
}  // namespace GIFDecoderUtility
