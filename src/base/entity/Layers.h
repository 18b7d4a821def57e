#pragma once
#include "engine/scene/Layers.h"

// The layers that the application's worlds and templates use.
namespace Layers {
inline int Default() { return LayerId("Default"); }
inline int UI() { return LayerId("UI"); }
inline int TargetableObject() { return LayerId("Targetable Object"); }
inline int Ground() { return LayerId("Ground"); }
inline int Paddle() { return LayerId("Paddle"); }
inline int DeviceDrone() { return LayerId("DeviceDrone"); }
inline int Player() { return LayerId("Player"); }
inline int Apron() { return LayerId("Apron"); }
}  // namespace Layers
