#include "maintenance/swarm/AdjustLightPanel.h"

#include "base/GameEntry.h"
#include "link/DroneManager.h"
#include "maintenance/swarm/DroneSelection.h"

#include <algorithm>
#include <set>

using namespace CommunicationMgr::MavLink;

static void CancelAllLights() {
    for (const auto& [address, plane] : GameEntry::DroneMgr().UdpPlaneDict())
        plane->TCP_SendML(GetFormationCmd_Cancel_RGB(plane->PlaneID()));
}

AdjustLightPanel::AdjustLightPanel(FormLogic& form, DroneSelection& selection)
    : Panel(form, *form.Root()->Find<Widget>("m_AdjustLightPanel")), m_Selection(selection) {
    OnClick("m_LightOnButton", [this] { SetLight(MAV_RGB_STATUS::ON, 255); });
    OnClick("m_LightOffButton", [this] { SetLight(MAV_RGB_STATUS::OFF); });
    OnClick("m_ColorfulButton", [this] { SetLight(MAV_RGB_STATUS::COLOR); });
    OnClick("m_NumberButton", [this] { OnNumberButtonClickEvent(); });
    selection.onSelectAll.ListenTo([this] { StopLinkedPlanesReportNumber(); });
}

void AdjustLightPanel::OnDisable() {
    m_NumberSequence.reset();
    CancelAllLights();
}

void AdjustLightPanel::SetLight(MAV_RGB_STATUS status, uint8_t green) {
    StopLinkedPlanesReportNumber();
    if (m_Selection.NoneDeviceSelected()) return;
    constexpr int16_t UntilCancelled = 0;
    SendTo(m_Selection.GetSelectedNetDevices(),
           GetFormationCmd_Set_RGB(UntilCancelled, FormationCmdMode::Program, 0, green, 0, status, AllPlaneIds()));
}

void AdjustLightPanel::OnNumberButtonClickEvent() {
    StopLinkedPlanesReportNumber();
    if (!m_Selection.NoneDeviceSelected()) m_NumberSequence = Start(LinkedPlanesReportNumber());
}

// One after the other, as their tiles stand. The user may still change who takes part.
Routine AdjustLightPanel::LinkedPlanesReportNumber() {
    std::set<std::shared_ptr<NetDevice>> done;
    for (;;) {
        const DroneSelection::Drones drones = m_Selection.GetSelectedNetDevices();
        const auto next = std::ranges::find_if(drones, [&](const auto& drone) { return !done.contains(drone); });
        if (next == drones.end()) co_return;
        const std::shared_ptr<NetDevice> drone = *next;
        done.insert(drone);
        drone->TCP_SendML(GetFormationCmd_Set_RGB(1, FormationCmdMode::Program, 255, 128, 0, MAV_RGB_STATUS::FAST_BLINK,
                                                  drone->PlaneID()));
        co_await RealSeconds(1);
        drone->TCP_SendML(GetFormationCmd_Cancel_RGB(drone->PlaneID()));
        co_await RealSeconds(0.2);
    }
}

void AdjustLightPanel::StopLinkedPlanesReportNumber() {
    if (!m_NumberSequence) return;
    m_NumberSequence->Stop();
    m_NumberSequence.reset();
    CancelAllLights();
}
