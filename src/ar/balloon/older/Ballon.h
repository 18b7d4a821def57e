#pragma once
#include "engine/scene/Behaviour.h"
#include "engine/scene/Ref.h"

class ARBallonGame;

// A balloon of the older game: it bursts when a bullet touches it.
class Ballon : public Behaviour {
public:
    void Read(const OrderedJson& values) override;  // "burst": the template of what is left of it for a moment
    void InitBallon(ARBallonGame& gameParent, int colorId, int score);
    void OnContactEnter(Collider& other) override;

private:
    Ref<ARBallonGame> m_GameParent;
    QString m_Burst;
    int m_HitScore = 1;
    int m_TargetColorId = 0;
};

// One that only decorates.
class BalloonScore : public Behaviour {
public:
    void OnStart() override;
};

// A bullet of the older game: it is gone with the first thing that it touches.
class ARBullet : public Behaviour {
public:
    void OnContactEnter(Collider& other) override;
};

// A sign that asks for the marker.
class InitGameNoShow : public Behaviour {
public:
    void OnStart() override;
};
