#include "shell/entity/Effect.h"

#include "engine/scene/Node.h"
#include "shell/entity/Layers.h"

void Effect::OnShow() {
    m_ElapseSeconds = 0;
    GetNode().SetLayerOfTree(Layers::Paddle());
}

void Effect::OnUpdate(float deltaTime) {
    m_ElapseSeconds += deltaTime;
    if (m_ElapseSeconds >= DataAs<EffectData>().KeepTime) Hide();
}
