#include "formation/console/DeveloperPanel.h"

#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"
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
                     m_TestQRSwitchOn ? "开启" : "关闭", GameEntry::Base().GetClock().Now()));
}

template <class Drones>
static QString ListOf(const Drones& drones) {
    QString text;
    for (const auto& [address, drone] : drones) {
        text += Format("ID:{0} BindClient:{1} Tcp:{2}\n", drone->PlaneID(), drone->BindClient(),
                       drone->ConncetState() == LinkState::Connected ? "True" : "False");
    }
    return text.isEmpty() ? "在线飞机数量为0" : text;
}

void DeveloperPanel::OnUpdate(float, float) {
    Root().Set("testQROn", m_TestQRSwitchOn);
    Find<Label>("m_NetDevicesText")->SetText(ListOf(GameEntry::DroneMgr().NetDeviceDict()));
    Find<Label>("m_LinkedPlanesText")->SetText(ListOf(GameEntry::DroneMgr().UdpPlaneDict()));
}
