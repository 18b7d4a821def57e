#include "base/utility/GIFDecoderUtility.h"

#include "engine/data/Log.h"
#include "engine/ui/RawImage.h"

#include <QImageReader>

Routine GIFDecoderUtility::RawImagePlayGIF(QString filePath, RawImage* rawImage) {
    int images;
    do {
        images = 0;
        QImageReader reader(filePath);  // anew in every round: all images of a long film would fill the memory
        for (QImage image; reader.read(&image); ++images) {
            rawImage->SetImage(image);
            const Seconds delay(reader.nextImageDelay() / 1000.0);
            co_await delay;
        }
    } while (images > 1);
    if (images == 0) Log::Error("当前路径下文件不存在,路径:" + filePath);
}
