#pragma once
#include "engine/frame/FrameLoop.h"

// From now on an end from outside, such as Ctrl+C, ends the application in good order: its drone hears that nobody
// steers any more. Nothing is asked, and who insists gets the usual end.
[[nodiscard]] FrameLoop::Connection EndOnSignals();
