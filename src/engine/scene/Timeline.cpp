/*
 * Advances a clip while it plays and applies its pose to the node.
 */
#include "engine/scene/Timeline.h"

#include "engine/scene/Node.h"

void Timeline::Play() {
    m_Time = 0;
    m_Playing = true;
}

void Timeline::Stop() {
    m_Playing = false;
    m_Pose.Restore();
}

void Timeline::OnUpdate(float deltaTime) {
    if (!m_Playing) return;
    m_Time += deltaTime;
    // The step that reaches the end still applies its pose below.
    if (!m_Clip.loops && m_Time >= m_Clip.Length()) m_Playing = false;
    m_Pose.Begin();
    m_Pose.Add(GetNode(), m_Clip, m_Time, 1);
    m_Pose.Apply();
}
