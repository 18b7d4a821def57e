#pragma once
#include "engine/data/Settings.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Ref.h"

// The drum that the game flies over. It turns towards the player while a run is on, and faster after each third of it.
class RaceTrack : public Behaviour {
public:
    static constexpr SettingKey<bool> Running{"startARGame", false};
    void OnStart() override;
    void OnUpdate(float deltaTime) override;

    static Node* Find();  // the one that shows

private:
    void CountSecond();

    float m_Angle = 0;
    float m_Speed = 0.3f;  // a tenth of the degrees a second
    float m_AddedSpeed = 0.1f;
    float m_UntilFaster;
    float m_PartOfSecond = 1;  // the first one comes at once
    int m_RemainTime;
};

// Takes a thing along with the drum, and may turn it around itself.
class EntityRotate : public Behaviour {
public:
    void Read(const OrderedJson& values) override;  // "speed"
    void OnUpdate(float deltaTime) override;

private:
    float m_RotationSpeed = 120;  // twice the degrees a second
    Ref<Node> m_Drum;
};

// The sign at the start goes when it has passed the player.
class SignStartHide : public Behaviour {
public:
    void OnContactExit(Collider& other) override;
};

// A mark on the drum that makes room for the end sign and for arrows.
class SignFange : public Behaviour {
public:
    void OnContactStay(Collider& other) override;
    void OnContactExit(Collider& other) override;

private:
    void ShowMesh(bool show);
};
