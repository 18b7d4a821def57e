#pragma once
#include "engine/frame/Tween.h"
#include "programming/protocol/ProgrammingTypes.h"

class EmissionComponent;
class Node;
struct LevelFunctionData;

// The motions of a level's drone on the grid of its map. Each starts at once and calls `done` when it has ended by
// itself; the durations that they tell are those at normal speed.
class LevelDroneMotions {
public:
    using Callback = std::function<void()>;
    LevelDroneMotions(Node& drone, float levelGameSpeed);
    ~LevelDroneMotions() { Stop(); }

    float Launch(float height, Callback done);  // by so many centimetres
    float Apron() const;                        // only tells how long a landing takes: the apron lands the drone
    float DroneHovering(float duration, Callback done);
    float MoveByDirection(Direction direction, int allSteps, Callback done);
    float RotateDegrees(float angle, bool clockWise, Callback done);
    float DroneFlip(Direction direction, Callback done);  // done at once where there is no room
    float BouncingFlight(float height, int loops, Callback done);
    void RotateAroundPoint(float radius, bool clockWise, Callback done);  // as many cells
    float RotateSelf(int loops, bool clockWise, Callback done);

    // For tiles that push the drone: on, or half a step against what blocks the way and back.
    void DroneMoveForward(int allSteps, Direction direction, Callback done);
    void DroneMoveHalfStep(Direction direction, Callback done);

    void UpdateLightEffect(const LevelFunctionData& light);  // throws ValueError
    void StopLightEffect();

    void SetLevelGameSpeed(float speed);  // also of what runs
    void Stop();                          // where it is; nothing is done

private:
    void Run(const Tween& motion);
    void MoveAndSettle(const QVector3D& target, float duration, Callback done);
    void Settle(Callback done);
    void FlyCircle(const QVector3D& centre, float radius, bool clockWise, Callback done);

    Node& m_Drone;
    EmissionComponent* const m_Emission;
    float m_LevelGameSpeed;
    Tween m_Tween;  // follows the speed of the level
};
