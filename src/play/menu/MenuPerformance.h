#pragma once
#include "engine/frame/Tween.h"
#include "engine/scene/Behaviour.h"

#include <functional>
#include <memory>

class Animator;
class Canvas;
class Look;
class Material;
class MenuCamera;
class Timeline;

// The scripted moves in the workshop behind the menu: out through the door, to the lab table and back. One runs at a
// time; a move that another one breaks off never calls back.
//
// It is a part of the scene's own node and finds the rest of the set below: "Drone" with an animated child, "Door" with
// a "Handle", and "Volume", which has the light.
class MenuPerformance : public Behaviour {
public:
    MenuPerformance();
    ~MenuPerformance() override;
    void Read(const OrderedJson& values) override;
    void OnStart() override { InitMenuPerformance(); }

    void OpenTheDoor(std::function<void()> callback);  // which runs when the picture has turned white
    void TurnToLabTable(bool turnToLabTable, std::function<void()> callback);
    void LabFormDefaultView();  // at the lab table at once
    void ResetMenuPerformance();
    bool HitDrone() const;  // the finger that came down in this frame touches the drone

private:
    void InitMenuPerformance();
    void KillSequence();
    void StartSequence();
    void LightHandle(bool on);
    void SetPostExposure(float stops);

    QVector3D m_DroneChildDefaultPosition;  // in the world, as its rotation
    QVector3D m_DroneChildDefaultRotation{12, 15, 0};

    MenuCamera* m_MenuCamera = nullptr;
    Node* m_Drone = nullptr;
    Animator* m_DroneChildAnimator = nullptr;
    Timeline* m_Director = nullptr;  // opens the door
    Material* m_DoorHandleMaterial = nullptr;
    Look* m_Volume = nullptr;
    std::unique_ptr<Canvas> m_FadeCanvas;  // lies over all screens during the flight
    Sequence m_Sequence;
};
