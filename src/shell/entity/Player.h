#pragma once
#include "engine/scene/Ref.h"
#include "shell/entity/Entity.h"

struct ShowEntitySuccessEventArgs;
struct EventSender;
class Weapon;

// A figure that fires its weapon while a finger is on the screen.
class Player : public TargetableObject {
public:
    void OnShow() override;
    void OnHide() override;
    void OnUpdate(float deltaTime) override;

private:
    void OnShowEntitySuccess(const EventSender& sender, const ShowEntitySuccessEventArgs& e);
    Ref<Weapon> m_Weapon;  // none until it is shown
};
