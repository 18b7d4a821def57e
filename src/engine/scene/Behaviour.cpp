/*
 * Starts a behaviour once; the flag is set before OnStart, so a nested call returns.
 */
#include "engine/scene/Behaviour.h"

#include "engine/scene/Node.h"

void Behaviour::EnsureStarted() {
    if (m_Started) return;
    m_Started = true;
    OnStart();
}

bool Behaviour::IsActiveAndEnabled() const { return GetNode().ActiveInHierarchy(); }
