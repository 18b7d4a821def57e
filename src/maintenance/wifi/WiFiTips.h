#pragma once
#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/ui/InterfaceTexts.h"

#include <array>

// Tells how a drone took new Wi-Fi settings, by the result of its answer: it failed, has done so, or they were the
// same. The tips are keys, or texts as they stand.
inline void ShowWiFiTip(uint8_t result, const std::array<const char*, 3>& tips = {"90028", "90029", "90030"}) {
    if (result < tips.size()) GameEntry::ShowMessageMgr().ShowBlackTip(InterfaceTexts::Instance().TextOf(tips[result]));
}
