#pragma once
#include "engine/scene/Behaviour.h"
#include "engine/scene/Ref.h"

#include <QVector3D>

class Camera;

// Watches the island of a level from outside. A part of the camera's node. One finger turns the view around the
// island's centre, two come closer or go back; the mouse is a finger, and its wheel does as two.
class LevelCamera : public Behaviour {
public:
    void InitLevelCamera(Node& center, Camera& mainCamera);
    void DefaultView();
    void OnLateUpdate(float deltaTime) override;

private:
    void Turn();
    void Zoom(float deltaTime);
    void PlaceCamera();

    Ref<Node> m_Center;
    Camera* m_MainCamera = nullptr;
    // From the centre to the camera, and where it looks. It looks a little past the centre, which so appears beside the
    // editor page.
    QVector3D m_CenterOffset;
    QVector3D m_LookOffset;
};
