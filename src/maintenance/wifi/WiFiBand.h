#pragma once
#include "base/GameEntry.h"
#include "link/DroneManager.h"

#include <algorithm>

// A band of a drone's own network.
struct WiFiBand {
    NetDevice::Network mode;  // of a drone that uses it
    const char* name;
    int surveyStart;  // where the survey of its channels begins, a byte for each
    std::vector<uint8_t> channels;

    // None without a drone, and for one that has joined a router.
    static const WiFiBand* OfLinkedDrone() {
        static const WiFiBand bands[] = {{NetDevice::Own24GHz, "2.4GHz", 0, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11}},
                                         {NetDevice::Own58GHz, "5.8GHz", 16, {149, 153, 157, 161, 165}},
                                         {NetDevice::Own52GHz, "5.2GHz", 11, {36, 40, 44, 48}}};
        const auto plane = GameEntry::DroneMgr().LinkedPlane();
        const auto* band = plane ? std::ranges::find(bands, plane->WiFiMode(), &WiFiBand::mode) : std::end(bands);
        return band == std::end(bands) ? nullptr : band;
    }
};
