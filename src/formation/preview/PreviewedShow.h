#pragma once
#include "cloud/packets/DancePackets.h"
#include "link/StoreMode.h"

// What the 3D preview opens with. The chosen show stays chosen meanwhile.
struct PreviewedShow {
    DanceStepInfo info;
    QString folder;
    ::StoreMode storeMode = ::StoreMode::Universal;
};
