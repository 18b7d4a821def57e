#pragma once
#include "engine/frame/Routine.h"

#include <QString>

class RawImage;

// Routines for any form, panel or component to start. Nothing in the application does yet.
namespace CoroutineTool {
Routine WaitXSecAndDO(float x, std::function<void()> action);
// The condition is tested at once and then after every fixed step.
Routine WaitUntilConditionSatisfied(std::function<bool()> func, std::function<void()> callback);
// Shows a picture from a URL, or from "file://" and a local path. If none arrives the image stays as it is.
Routine LoadTexture(RawImage* rawImage, QString downloadPath);
}  // namespace CoroutineTool
