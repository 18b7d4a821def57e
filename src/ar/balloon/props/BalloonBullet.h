#pragma once
#include "ar/balloon/MarkerView.h"
#include "base/entity/Bullet.h"

class Node;

// A shot of the balloon game: it bursts the first balloon on its way.
class BalloonBullet : public Bullet {
public:
    static void Shoot(const Node& camera);  // from its first child, to where it looks

    void OnShow() override;
    void OnUpdate(float deltaTime) override;

private:
    bool BulletImpact(float deltaTime);  // it has hit something
    static void Burst(Node& balloon, const QVector3D& point, const QVector3D& normal);

    MarkerView m_Marker;
    QVector3D m_LastPosition;
};
