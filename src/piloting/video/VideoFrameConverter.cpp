/*
 * Converts decoded frames to RGB at their own size, into pictures from a pool. TakePicture gives
 * each picture a deleter that puts it back into the pool instead of freeing it, so a later Convert
 * finds its buffer already allocated. Last holders may let go on any thread, hence the pool's
 * lock.
 */
#include "piloting/video/VideoFrameConverter.h"

#include <atomic>
#include <stdexcept>

extern "C" {
#include <libavutil/frame.h>
#include <libswscale/swscale.h>
}

VideoFrameConverter::~VideoFrameConverter() { sws_freeContext(m_ConvertContext); }

std::shared_ptr<const VideoPicture> VideoFrameConverter::Convert(const AVFrame& frame) {
    // Returns the same context while size and format stay as they are. Otherwise it frees the old
    // one and makes another, so the member must take the result.
    m_ConvertContext =
        sws_getCachedContext(m_ConvertContext, frame.width, frame.height, AVPixelFormat(frame.format), frame.width,
                             frame.height, AV_PIX_FMT_RGB24, SWS_POINT, nullptr, nullptr, nullptr);
    if (!m_ConvertContext) throw std::runtime_error("Could not initialize the conversion context.");

    constexpr size_t WrittenBeyond = 64;  // by fast conversions, past the last row
    static std::atomic<qint64> revisions;
    const std::shared_ptr<VideoPicture> picture = TakePicture();
    const int rowBytes = 3 * frame.width;
    picture->width = frame.width;
    picture->height = frame.height;
    picture->revision = ++revisions;
    // The spare bytes are reserved but don't count in the size: a picture of 1920 by 1080 has
    // 6220800 bytes, with room for at least 6220864.
    picture->bytes.reserve(size_t(rowBytes) * frame.height + WrittenBeyond);
    picture->bytes.resize(size_t(rowBytes) * frame.height);
    uint8_t* const planes[] = {picture->bytes.data()};
    sws_scale(m_ConvertContext, frame.data, frame.linesize, 0, frame.height, planes, &rowBytes);
    return picture;
}

std::shared_ptr<VideoPicture> VideoFrameConverter::TakePicture() {
    std::unique_ptr<VideoPicture> picture;
    {
        const std::lock_guard lock(m_Pool->mutex);
        if (!m_Pool->free.empty()) {
            picture = std::move(m_Pool->free.back());
            m_Pool->free.pop_back();
        }
    }
    if (!picture) picture = std::make_unique<VideoPicture>();
    // The deleter shares ownership of the pool, so a picture may outlive the converter and still
    // be returned.
    return {picture.release(), [pool = m_Pool](VideoPicture* returned) {
                const std::lock_guard lock(pool->mutex);
                pool->free.emplace_back(returned);
            }};
}
