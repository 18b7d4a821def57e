#include "base/entity/Effect.h"

#include "base/entity/Layers.h"
#include "engine/scene/Node.h"

void Effect::OnShow() {
    m_ElapseSeconds = 0;
    GetNode().SetLayerOfTree(Layers::Paddle());
}

void Effect::OnUpdate(float deltaTime) {
    m_ElapseSeconds += deltaTime;
    if (m_ElapseSeconds >= DataAs<EffectData>().KeepTime) Hide();
}
