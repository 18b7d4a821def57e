#pragma once
#include "engine/scene/Behaviour.h"

class EmissionComponent : public Behaviour {};
