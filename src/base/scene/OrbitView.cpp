/*
 * Keeps a camera at an offset from a center and looking at it. Fingers change that offset, and
 * Show derives the camera's place and rotation from it; zooming changes only the camera's field of
 * view.
 */
#include "base/scene/OrbitView.h"

#include "base/utility/InputUtility.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Node.h"
#include "engine/ui/Input.h"

#include <algorithm>

void OrbitView::Show(const Camera& camera) const {
    camera.GetNode().SetPosition(center + offset);
    camera.GetNode().LookAt(center);
}

void OrbitView::Follow(const Camera& camera, float deltaTime) const {
    static constexpr float PartPerSecond = 1.5f;
    const QQuaternion before = camera.GetNode().Rotation();
    // Sets the final rotation, which is read back as the goal and then replaced by one on the way
    // there. At 60 frames a second a frame covers 1.5 / 60 = 2.5% of the remaining turn; the limit
    // of 1 keeps long frames from overshooting.
    Show(camera);
    camera.GetNode().SetRotation(
        QQuaternion::slerp(before, camera.GetNode().Rotation(), std::min(1.f, PartPerSecond * deltaTime)));
}

void OrbitView::FollowFingers(Camera& camera, float deltaTime) {
    Zoom(camera, deltaTime);
    const auto& touches = Input::Current().Touches();
    if (touches.size() == 1 && touches.front().phase == TouchPhase::Moved) Turn(camera, touches.front().deltaPosition);
}

void OrbitView::Zoom(Camera& camera, float deltaTime) {
    static constexpr float MinFov = 30, MaxFov = 60;
    const float degrees = camera.FieldOfView() - InputUtility::GetZoomDegrees(deltaTime);
    camera.SetFieldOfView(std::clamp(degrees, MinFov, MaxFov));
}

void OrbitView::Turn(const Camera& camera, const QPointF& movement) {
    const auto turn = [&](const QVector3D& axis, qreal pixels) {
        return QQuaternion::fromAxisAndAngle(axis, float(pixels) * degreesPerPixel).rotatedVector(offset);
    };
    const QVector3D tilted = turn(camera.GetNode().Right(), -movement.y());
    // The height of a direction of length 1 is the sine of its angle above the horizon. With
    // lowest at 0.1 and a start at 0.05, a move to 0.08 is taken and one to 0.03 refused.
    const float before = offset.normalized().y(), after = tilted.normalized().y();
    // The first view may lie beyond a limit: from there only the way back is open.
    if (after >= std::min(lowest, before) && after <= std::max(highest, before)) offset = tilted;
    // Turning around the y axis keeps the height, so it needs no limit.
    offset = turn({0, 1, 0}, movement.x());
    Show(camera);
}
