#pragma once
#include "engine/device/QtDevice.h"

// An iPhone or iPad, as far as plain Qt reaches: the compass, the place, the gallery, the Wi-Fi settings and the border
// of the notch are only to be had in Objective-C and are missing here.
class AppleMobileDevice : public QtDevice {
public:
    AppleMobileDevice();
};
