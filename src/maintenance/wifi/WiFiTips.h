#pragma once
#include "base/tips/ShowTip.h"

#include <array>

// Tells how a drone took new Wi-Fi settings, by the result of its answer: it failed, has done so, or they were the
// same.
inline void ShowWiFiTip(uint8_t result, const std::array<const char*, 3>& tips = {"90028", "90029", "90030"}) {
    if (result < tips.size()) ShowTip(tips[result]);
}
