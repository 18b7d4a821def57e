#pragma once
#include "engine/scene/Behaviour.h"

#include <QPointF>
#include <QVector3D>

class Camera;

// Turns the menu's camera around the drone, its neighbour "Drone": one finger moves it, two or the wheel zoom.
class MenuCamera : public Behaviour {
public:
    void OnStart() override { InitMenuCamera(); }
    void OnLateUpdate(float deltaTime) override { UpdateCameraByViewMode(deltaTime); }

    Camera& MainCamera() const { return *m_MainCamera; }
    bool AllExist() const { return m_MainCamera && m_Manual; }

    void DefaultView(bool menual);  // back to where the camera stood at first; `menual` lets the user move it
    void UpdateCameraByViewMode(float deltaTime);
    QVector3D GetLookPoint() const;  // on the camera's line of sight, as far away as the drone

private:
    void InitMenuCamera();
    void Zoom(float deltaTime);
    void Drag(const QPointF& movement);
    void FaceLookPoint();

    static constexpr float m_DefaultFOV = 45;
    static constexpr float m_MinFov = 30;
    static constexpr float m_MaxFov = 60;

    Camera* m_MainCamera = nullptr;
    bool m_Manual = true;
    QVector3D m_LookAtPosition;
    QVector3D m_DefaultOffset;  // from there to the camera
    QVector3D m_Offset;
};
