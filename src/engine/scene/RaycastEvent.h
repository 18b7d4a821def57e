#pragma once
#include "engine/scene/World.h"
#include "engine/ui/UIEvent.h"

// Tells what a ray has hit. Nothing in the application does yet.
using RaycastEvent = UIEvent<const RayHit&>;
