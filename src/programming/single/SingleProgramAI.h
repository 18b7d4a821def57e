#pragma once

// Looks for things and people's poses in the live video on behalf of a program. There is no vision module yet, so it
// finds none; programs that ask for them are told so beforehand.
namespace SingleProgramAI {
inline bool ObjectDetect(int /*trackingTargetType*/) { return false; }
inline bool PoseDetect(int /*trackingTargetType*/) { return false; }
}  // namespace SingleProgramAI
