#pragma once
#include <QtGlobal>

// How a camera watches the drones of a scene: walking around, keeping to them, with their eyes, from above, or from
// where one stands at first.
enum class ViewMode : quint8 { Roaming = 0, Tracking = 1, FPVView = 2, TopView = 3, Default = 4 };
