/*
 * Hands pictures to a worker thread and results back through two slots guarded by m_Mutex. Search
 * overwrites a picture that still waits, Work empties that slot and searches without the lock, and
 * TakeFound empties the other.
 */
#include "ar/marker/MarkerSearch.h"

#include "ar/marker/MarkerDetector.h"
#include "engine/data/Log.h"
#include "piloting/video/VideoPicture.h"

MarkerSearch::MarkerSearch(const std::vector<MarkerDesign>& designs)
    : m_Worker([this, designs](const std::stop_token& stop) { Work(stop, designs); }) {}

void MarkerSearch::Search(std::shared_ptr<const VideoPicture> picture) {
    // Only Search touches m_Revision, and outside the lock, so its calls must come from one
    // thread.
    if (std::exchange(m_Revision, picture->revision) == picture->revision) return;
    const std::lock_guard lock(m_Mutex);
    std::swap(m_Picture, picture);
    m_HasPicture.notify_one();
}

std::optional<std::vector<Marker>> MarkerSearch::TakeFound() {
    const std::lock_guard lock(m_Mutex);
    return std::exchange(m_Found, std::nullopt);
}

void MarkerSearch::Work(const std::stop_token& stop, const std::vector<MarkerDesign>& designs) {
    MarkerDetector markerDetector(designs);
    for (;;) {
        std::unique_lock lock(m_Mutex);
        // False once a stop is requested and no picture waits; the destructor of the jthread
        // requests it.
        if (!m_HasPicture.wait(lock, stop, [this] { return m_Picture != nullptr; })) return;
        const auto picture = std::exchange(m_Picture, nullptr);
        lock.unlock();
        std::vector<Marker> found;
        try {
            found = markerDetector.processFrame(*picture);
        } catch (const std::exception& error) {  // a picture that OpenCV can't work with has no marker
            Log::Warning(error.what());
        }
        lock.lock();
        m_Found = std::move(found);
    }
}
