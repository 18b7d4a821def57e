#pragma once
#include "engine/frame/Routine.h"
#include "engine/scene/Component.h"

class Collider;

// What a node does. Its operations run only while the node is active, and may destroy any node, also their own. Timed
// sequences that it starts end when the node is hidden.
class Behaviour : public Component, public RoutineOwner {
public:
    virtual void OnStart() {}  // once, when the whole template stands and before anything in it updates
    virtual void OnUpdate(float deltaTime) { (void)deltaTime; }
    virtual void OnLateUpdate(float deltaTime) { (void)deltaTime; }  // after all moves and contacts of the frame

    // A collider of this node and `other` touch, and one of the two is a trigger. A contact ends without OnContactExit
    // when either collider is switched off, hidden or destroyed.
    virtual void OnContactEnter(Collider& other) { (void)other; }
    virtual void OnContactStay(Collider& other) { (void)other; }
    virtual void OnContactExit(Collider& other) { (void)other; }

    bool Started() const { return m_Started; }
    void EnsureStarted();
    bool IsActiveAndEnabled() const override;

protected:
    void OnActiveChanged(bool active) override {
        if (!active) StopRoutines();
    }

private:
    bool m_Started = false;
};
