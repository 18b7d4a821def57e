#pragma once
#include <QPointF>
#include <QVector3D>

class Camera;

// Lets the user look at something from all around: one finger turns the view, two or the wheel zoom.
struct OrbitView {
    QVector3D center;       // what is looked at
    QVector3D offset;       // from there to the camera
    float lowest, highest;  // sines of the angles at which it may be seen
    float degreesPerPixel = 0.1f;

    static constexpr float DefaultFOV = 45;  // degrees

    void Show(const Camera& camera) const;
    // The camera's place follows at once and its look a little later, so that what it watches is seen to move.
    void Follow(const Camera& camera, float deltaTime) const;
    void Turn(const Camera& camera, const QPointF& movement);  // of a finger, in pixels
    void FollowFingers(Camera& camera, float deltaTime);

private:
    static void Zoom(Camera& camera, float deltaTime);
};
