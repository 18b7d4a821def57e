#pragma once
#include "piloting/video/VideoPicture.h"

struct AVFrame;
struct SwsContext;

// Turns decoded frames into pictures, whatever their size and format. The memory of pictures that nobody holds any more
// serves again.
class VideoFrameConverter {
public:
    VideoFrameConverter() = default;
    ~VideoFrameConverter();
    VideoFrameConverter(const VideoFrameConverter&) = delete;

    std::shared_ptr<const VideoPicture> Convert(const AVFrame& frame);

private:
    struct Pool {
        std::mutex mutex;
        std::vector<std::unique_ptr<VideoPicture>> free;
    };
    std::shared_ptr<VideoPicture> TakePicture();

    SwsContext* m_ConvertContext = nullptr;
    const std::shared_ptr<Pool> m_Pool = std::make_shared<Pool>();
};
