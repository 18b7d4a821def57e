#pragma once
#include <memory>
#include <optional>

class LinkedPlane;

// What a program has switched on in a drone.
struct SwitchedOn {
    bool codeRecognition = false;  // by the drone itself
    bool codeTracking = false;     // by its camera
    bool codePositioning = false;
    bool tagRecognition = false;
    bool lineOnTheGround = false;
    bool lineAhead = false;
    bool laser = false;
    bool recording = false;
    bool light = false;
    bool endlessLight = false;      // goes on until it is cancelled
    std::optional<bool> avoidance;  // as the program wants it
};

// Switches it off again, and lets the drone avoid obstacles and shine as its pilot has set it. Whoever leaves the
// programs altogether also gets the pilot's video back. Goes on when the program's screen is closed, and waits for a
// drone that was lost.
enum class Leaving { TheProgram, AllPrograms };
void CleanUp(const std::shared_ptr<LinkedPlane>& plane, const SwitchedOn& switchedOn, Leaving leaving);

// The other way: gets a drone ready for programs.
void SetUpForPrograms(const std::shared_ptr<LinkedPlane>& plane);
