#pragma once
#include <QPointF>
#include <QVector3D>

class Camera;

// Lets the user look at something from all around: one finger turns the view, two or the wheel zoom.
struct OrbitView {
    QVector3D center;       // what is looked at
    QVector3D offset;       // from there to the camera
    float lowest, highest;  // sines of the angles at which it may be seen

    static constexpr float DefaultFOV = 45;  // degrees

    void Show(const Camera& camera) const;
    void FollowFingers(Camera& camera, float deltaTime);

private:
    static void Zoom(Camera& camera, float deltaTime);
    void Drag(const Camera& camera, const QPointF& movement);
};
