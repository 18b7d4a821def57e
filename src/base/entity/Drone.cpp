#include "base/entity/Drone.h"

#include "base/scene/EmissionComponent.h"
#include "engine/data/Log.h"
#include "engine/scene/Look.h"
#include "engine/scene/Node.h"

void Drone::OnShow() {
    TargetableObject::OnShow();
    m_EmissionComponent = GetNode().GetInChildren<::EmissionComponent>();
    const Node* label = GetNode().Find("IDText");
    m_IDText = label ? label->Get<Look>() : nullptr;
    if (m_IDText) ShowOrHideDanceID(DroneData().DanceID >= 0);
}

void Drone::OnHide() {
    if (m_IDText) ShowOrHideDanceID(false);
}

void Drone::ShowOrHideDanceID(bool active) {
    if (!m_IDText) {
        Log::Error("飞机" + GetNode().Name() + "内找不到Canvas或IDText!");
        return;
    }
    m_IDText->GetNode().SetActive(active);
    m_IDText->SetValue("text", QString::number(DroneData().DanceID));
}
