#include "maintenance/devices/DeviceCamera.h"

#include "engine/scene/Camera.h"
#include "engine/scene/Node.h"
#include "engine/ui/Input.h"

void DeviceCamera::SwitchOn() {
    constexpr float UsualScreenHeight = 1080;
    const float scale = UsualScreenHeight / float(Input::Current().ScreenSize().height());
    m_Drone.SetLocalScale({scale, scale, scale});
    m_Drone.SetPosition(m_View.center);
    GetNode().Get<Camera>()->SetFieldOfView(OrbitView::DefaultFOV);
    m_View.offset = {0, 0, 0.44f};
    m_View.Show(*GetNode().Get<Camera>());
}

void DeviceCamera::OnLateUpdate(float deltaTime) {
    if (m_FollowsFingers) m_View.FollowFingers(*GetNode().Get<Camera>(), deltaTime);
}
