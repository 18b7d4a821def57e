#include "base/entity/Bullet.h"

void Bullet::OnUpdate(float deltaTime) {
    m_Duration += deltaTime;
    if (m_Duration >= DataAs<BulletData>().KeepTime) Hide();
}
