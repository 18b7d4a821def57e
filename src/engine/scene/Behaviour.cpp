#include "engine/scene/Behaviour.h"

void Behaviour::EnsureStarted() {
    if (m_Started) return;
    m_Started = true;
    OnStart();
}
