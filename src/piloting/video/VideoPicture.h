#pragma once
#include <memory>
#include <mutex>
#include <QtGlobal>
#include <utility>
#include <vector>

// One picture of the live video: rows from the top without gaps, red, green and blue a byte each.
struct VideoPicture {
    int width = 0;
    int height = 0;
    std::vector<uchar> bytes;
    qint64 revision = 0;  // differs from that of every other picture
};

// The newest picture on its way to another thread. Older ones that nobody took make room for it.
class NewestPicture {
public:
    // True when the one before was taken, so that the taker wants to know.
    bool Put(std::shared_ptr<const VideoPicture> picture) {
        const std::lock_guard lock(m_Mutex);
        std::swap(m_Picture, picture);
        return !picture;
    }
    std::shared_ptr<const VideoPicture> Take() {
        const std::lock_guard lock(m_Mutex);
        return std::exchange(m_Picture, nullptr);
    }

private:
    std::mutex m_Mutex;
    std::shared_ptr<const VideoPicture> m_Picture;
};
