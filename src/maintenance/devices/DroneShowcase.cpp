#include "maintenance/devices/DroneShowcase.h"

#include "base/utility/InputUtility.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Look.h"
#include "maintenance/devices/DeviceCamera.h"

DroneShowcase::DroneShowcase(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_DroneRawImage")),
      m_Mirror(m_World, *Root().childItems().first(), QUrl("qrc:/Forms/")) {
    Node& drone = m_World.Root().AddChild("Drone");
    auto& look = drone.Add<Look>("Drone");
    look.SetValue("emissionColor", "#1a7f99");
    look.SetValue("flying", false);  // nothing has to be drawn anew while nobody turns it
    Node& eye = m_World.Root().AddChild("DeviceCamera");
    auto& camera = eye.Add<Camera>();
    camera.SetShowsSky(false);
    camera.SetBackground(Qt::transparent);
    m_Mirror.SetCamera(camera);
    m_DeviceCamera = &eye.Add<DeviceCamera>(drone);
}

void DroneShowcase::OnEnable() { m_DeviceCamera->SwitchOn(); }

void DroneShowcase::OnUpdate(float elapseSeconds, float) {
    const std::vector<Widget*> touched = InputUtility::GetRaycastResults();
    m_DeviceCamera->FollowFingers(!touched.empty() && touched.front() == &Root());  // and not on a list or button
    m_World.Update(elapseSeconds);
    m_World.LateUpdate(elapseSeconds);
    m_Mirror.Update();
}
