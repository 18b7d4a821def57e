#pragma once
#include "base/entity/EntityData.h"

// The creators read a table row; without that row there is a log line and no data.

// Something on the track of the dodge game.
struct ARAvoidingPropData : EntityData {
    static std::unique_ptr<ARAvoidingPropData> Create(int dataId);
    float KeepTime = 0;  // seconds
};

// The track itself, and what removes all that has passed.
struct DestroyObstaclesData : TargetableObjectData {
    static std::unique_ptr<DestroyObstaclesData> Create(int dataId, CampType campType);
};

namespace EntityExtension {
inline const QString AvoidingGroup = "ARAvoiding";
void ShowAvoiding(std::unique_ptr<ARAvoidingPropData> data);
void ShowADestroyObstacles(std::unique_ptr<DestroyObstaclesData> data);
}  // namespace EntityExtension
