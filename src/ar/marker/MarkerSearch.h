#pragma once
#include "ar/marker/Marker.h"
#include "ar/marker/MarkerDesign.h"

#include <condition_variable>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>
#include <vector>

struct VideoPicture;

// Looks for markers in the newest picture of a video on a thread of its own, which sleeps until there is another.
class MarkerSearch {
public:
    explicit MarkerSearch(const std::vector<MarkerDesign>& designs);

    void Search(std::shared_ptr<const VideoPicture> picture);  // unless it was already, or a newer one comes first
    std::optional<std::vector<Marker>> TakeFound();            // none: no picture was searched since

private:
    void Work(const std::stop_token& stop, const std::vector<MarkerDesign>& designs);

    std::mutex m_Mutex;
    std::condition_variable_any m_HasPicture;
    std::shared_ptr<const VideoPicture> m_Picture;
    qint64 m_Revision = 0;  // of the last picture
    std::optional<std::vector<Marker>> m_Found;
    std::jthread m_Worker;  // last: it uses all others
};
