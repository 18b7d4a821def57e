#include "base/utility/GIFDecoderUtility.h"

#include "engine/data/Log.h"
#include "engine/ui/RawImage.h"

#include <QImageReader>

Routine GIFDecoderUtility::RawImagePlayGIF(QString filePath, RawImage* rawImage) {
    struct Frame {
        QImage image;
        double seconds;
    };
    std::vector<Frame> frames;
    QImageReader reader(filePath);
    for (QImage image; reader.read(&image);) {
        frames.push_back({image, reader.nextImageDelay() / 1000.0});
        co_await NextFrame();
    }
    if (frames.empty()) {
        Log::Error("当前路径下文件不存在,路径:" + filePath);
        co_return;
    }
    for (size_t i = 0;; i = (i + 1) % frames.size()) {
        rawImage->SetImage(frames[i].image);
        const Seconds delay(frames[i].seconds);
        co_await delay;
    }
}
