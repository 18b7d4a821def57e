#pragma once
#include "engine/scene/Behaviour.h"

class ElectromagneticGunBlock;

// A turret. It charges while a drone flies right in front of it, then shoots. One hit of the drone's laser destroys it.
class Electromagnetic_Laser : public Behaviour {
public:
    void OnStart() override;
    void OnContactEnter(Collider& other) override;

    void OnUpdateGF(float elapseSeconds, float levelGameSpeed);
    void CeaseFire(float elapseSeconds);  // the drone is lost; only a shot that is on its way flies on
    void ResetLaser();                    // as before the run
    void StopLaser();
    bool IsWorking() const { return m_IsWorking; }
    float Charge() const { return m_Charge; }  // up to 1

private:
    bool Aims(const Node& drone) const;
    void EmitLaer(float elapseSeconds, float levelGameSpeed);
    void FlyShot(float elapseSeconds);
    void ShowCharging(bool shown);
    void SetCharge(float charge);
    void ShowDestroyed(bool destroyed);

    Node* m_Pivot = nullptr;   // looks where the turret looks
    Node* m_Barrel = nullptr;  // follows the drone
    Node* m_Shot = nullptr;
    Node* m_Accumulator = nullptr;
    Node* m_ChargeBar = nullptr;
    Node* m_CrashSmoke = nullptr;
    bool m_IsWorking = true;
    bool m_IsShotFlying = false;
    bool m_IsHit = false;  // since the last reset
    float m_Charge = 0;
};
