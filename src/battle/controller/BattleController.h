#pragma once
#include "battle/controller/BaseController.h"

class Label;
class Picture;

// A controller whose drone shoots with harmless light, and hears when it is hit.
class BattleController : public BaseController {
public:
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    void Atk_SingleLaser(PlaneAck resultHandle = {});
    void MultiLaser(uint8_t frequency);
    void Plane_Cmd_MultiLoopLaser(uint8_t frequency, uint8_t loops);
    void StopLaser();

protected:
    // The linked drone was hit. `extend` begins with the serial number of the attacker.
    virtual void GetHit(const QString& extend);

    int hp = 100;  // points in the arena; on the screen of a single drone percent of the next one
    int m_MaxHp = 2000;
    Picture* m_hpslider = nullptr;  // of the screens that show them
    Label* hp_text = nullptr;

private:
    void InitBattleNetListener();
};
