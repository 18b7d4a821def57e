#pragma once
#include <cmath>
#include <cstdint>

// How well a Wi-Fi channel can be used, as the drone has found.
struct ChannelInfo {
    uint8_t channel = 0;
    uint8_t weakness = 0;  // as it comes from the drone: 0 is the strongest
    bool isInUse = false;  // by the drone

    float Strength() const { return std::nearbyint((255 - weakness) / 255.0f * 10) / 10; }  // 0 to 1
};
