#include "formation/console/DeveloperPanel.h"

#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "engine/ui/Label.h"
#include "link/device/ListDrones.h"
#include "link/DroneManager.h"

DeveloperPanel::DeveloperPanel(FormationForm& form)
    : Panel(form, *form.Root()->Find<Widget>("m_TestPanel")), m_Form(form) {
    OnClick("m_SkipButton", [this] { OnSkipButtonClickEvent(); });
    OnClick("m_TestQRButton", [this] { OnTestQRButtonClickEvent(); });
}

void DeveloperPanel::OnSkipButtonClickEvent() {
    using enum FormationProgress;
    const FormationProgress progress = m_Form.CurrentFormationProgress();
    if (progress == Preparing) m_Form.StartSelfCheck();
    if (progress == UploadDance) m_Form.UpdateFormationFormByFormationProgress(TakeOffCheck);
    if (progress == TakeOffCheck || progress == AbortTakeOffCheck)
        m_Form.UpdateFormationFormByFormationProgress(Allready);
}

void DeveloperPanel::OnTestQRButtonClickEvent() {
    m_TestQRSwitchOn = !m_TestQRSwitchOn;
    for (const auto& plane : m_Form.SortedLinkedPlanes())
        plane->TCP_SendML(CommunicationMgr::MavLink::Plane_Cmd_SWITCH_QR(m_TestQRSwitchOn, plane->PlaneID()));
    Log::Info(Format("测试功能：向飞机列表内的飞机发送{0}二维码定位命令完成! {1:HH:mm:ss:fff}",
                     m_TestQRSwitchOn ? "开启" : "关闭", WallTime()));
}

void DeveloperPanel::OnUpdate(float, float) {
    Root().Set("testQROn", m_TestQRSwitchOn);
    const auto heardId = [](const NetDevice& device) { return Format("ID(byte):{0}", int(device.t232().plane_id)); };
    const auto linkedId = [](const NetDevice& device) { return Format("ID(ushort):{0}", device.PlaneID()); };
    Find<Label>("m_NetDevicesText")->SetText(ListDrones(GameEntry::DroneMgr().NetDeviceDict(), heardId));
    Find<Label>("m_LinkedPlanesText")->SetText(ListDrones(GameEntry::DroneMgr().UdpPlaneDict(), linkedId));
}
