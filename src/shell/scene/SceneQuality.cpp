#include "shell/scene/SceneQuality.h"

#include "shell/entity/DevicePerformanceUtility.h"

int SceneQuality::Level() const { return int(DevicePerformanceUtility::ChosenLevel()); }
