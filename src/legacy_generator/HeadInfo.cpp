/*
 * Sums up the frames of a whole show: its length, the space it takes and how low the drones fly.
 * One pass over all drones widens the bounds, while the lowest height comes from LowestFlight,
 * which leaves out the ground and the climb.
 */
#include "legacy_generator/HeadInfo.h"

#include <algorithm>

using namespace Modules::Communication;

QString HeadInfo::ToString() const {
    return Format("HeadInfo{{danLen={0}, sec={1}, x_min={2}, x_max={3}, y_min={4}, y_max={5}, z_min={6}, z_max={7}}}",
                  danLen, sec, x_min, x_max, y_min, y_max, z_min, z_max);
}

// How low a drone flies once it has risen; a short flight counts as one at a metre.
static double LowestFlight(const std::vector<Frame>& frames) {
    constexpr ptrdiff_t FramesToRise = 89, ShortFlight = 180;
    if (frames.empty()) return 1;
    const auto isUp = [](const Frame& frame) { return frame.z != 0; };
    // The search skips the first frame, which is why an empty list has to be sent away before.
    // Only the first flight counts: it ends at the first frame back at zero, or with the list.
    const auto start = std::find_if(frames.begin() + 1, frames.end(), isUp);
    const auto end = std::find_if_not(start, frames.end(), isUp);
    // This also catches a drone that never rises, and it guarantees that frames remain after the
    // climb: of 300 frames in the air, the last 211 are searched.
    if (end - start < ShortFlight) return 1;
    return std::ranges::min_element(start + FramesToRise, end, {}, &Frame::z)->z;
}

HeadInfo Modules::Communication::getHeadInfo(const std::vector<DanceGeneratedUtils>& steps) {
    HeadInfo head{.droneNum = int(steps.size())};
    // Without this start the initial 0 would win each comparison below. The other bounds do begin
    // at 0 on purpose, so drones between x = 0.5 and 2 still give an x_min of 0.
    if (!steps.empty()) head.z_min = LowestFlight(steps[0].Frames());
    for (const DanceGeneratedUtils& drone : steps) {
        head.danLen = std::max(head.danLen, drone.danceLen());
        head.z_min = std::min(head.z_min, LowestFlight(drone.Frames()));
        for (const Frame& frame : drone.Frames()) {
            head.x_min = std::min(head.x_min, frame.x);
            head.x_max = std::max(head.x_max, frame.x);
            head.y_min = std::min(head.y_min, frame.y);
            head.y_max = std::max(head.y_max, frame.y);
            head.z_max = std::max(head.z_max, frame.z);
        }
    }
    head.sec = float(head.danLen) / float(DanceGeneratedUtils::frequent);
    return head;
}
