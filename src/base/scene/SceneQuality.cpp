/*
 * Hands QML the chosen performance level as a plain number.
 */
#include "base/scene/SceneQuality.h"

#include "base/entity/DevicePerformanceUtility.h"

int SceneQuality::Level() const { return int(DevicePerformanceUtility::ChosenLevel()); }
