#pragma once
#include "engine/scene/Ref.h"

#include <QVector3D>

class Camera;
class Node;

// The twin of the real drone on the screen. It hangs before the camera, which goes sideways with the real one.
class VirtualDrone {
public:
    void Show();  // in the middle
    void Hide();
    bool IsThere() const { return Drone(); }
    void ShowShield(bool show) const;
    void ShowHealing(bool show) const;
    void Shake() { m_Shake = 0.3f; }
    void ShowWorld(bool show) const;  // outside of a run only the video is to be seen

    // From the sticks, -1 to 1; `lateral` says where the real drone is.
    void DroneYPosition(float x, float y);
    void DroneZPosition(float x, float y);
    void DroneAnimation(float x);
    void DroneXCamera(float lateral);
    void ShakeCamera(float lateral);

    struct Aim {
        QVector3D position;
        QVector3D eulerAngles;
    };
    Aim GetAim() const;

private:
    Camera* ARCamera() const;
    Node* Drone() const;
    Node* Part(const char* name) const;

    mutable Ref<Camera> m_Camera;
    float m_Roll = 0;   // follows the stick
    float m_Shake = 0;  // of the picture after a hit; runs down
};
