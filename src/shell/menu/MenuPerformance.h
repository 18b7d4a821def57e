#pragma once
#include "engine/scene/Behaviour.h"

class MenuPerformance : public Behaviour {
public:
    void LabFormDefaultView() {}
};
