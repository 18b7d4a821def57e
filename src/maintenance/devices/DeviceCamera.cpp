#include "maintenance/devices/DeviceCamera.h"

#include "engine/scene/Camera.h"
#include "engine/scene/Node.h"

void DeviceCamera::SwitchOn() {
    m_Drone.SetPosition(m_View.center);
    GetNode().Get<Camera>()->SetFieldOfView(OrbitView::DefaultFOV);
    m_View.offset = {0, 0, 0.44f};
    m_View.Show(*GetNode().Get<Camera>());
}

void DeviceCamera::OnLateUpdate(float deltaTime) {
    if (m_FollowsFingers) m_View.FollowFingers(*GetNode().Get<Camera>(), deltaTime);
}
