#include "formation/console/LocationModePanel.h"

#include "base/GameEntry.h"
#include "base/panels/TouchedOutside.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Settings.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Button.h"
#include "link/DroneManager.h"
#include "play/Place.h"
#include "play/ProcedureMain.h"

using namespace CommunicationMgr::MavLink;

LocationModePanel::LocationModePanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_LocationModePanel")),
      m_ProcedureMain(*GameEntry::Procedure().GetState<ProcedureMain>()),
      m_LocationModeButton(form.Root()->Find<Widget>("m_LocationModeButton")) {
    form.Root()->Find<Button>("m_LocationModeButton")->onClick.ListenTo([this] { SetActive(!Root().Active()); });
    OnClick("m_UWBLocationButton", [this] { Choose(LocationMode::UWB); });
    OnClick("m_QRLocationButton", [this] { Choose(LocationMode::QR); });
    OnClick("m_CancelLocationModePanelButton", [this] { Reset(); });
    OnClick("m_ConfirmLocationModePanelButton", [this] { OnConfirmLocationModePanelButtonClickEvent(); });
}

void LocationModePanel::Reset() {
    Choose(m_ProcedureMain.LocationMode);
    SetActive(false);
}

void LocationModePanel::Choose(LocationMode mode) {
    m_TempModeInLocationPanel = mode;
    Root().Set("usesStations", mode == LocationMode::UWB);
}

void LocationModePanel::OnUpdate(float, float) {
    if (TouchedOutside(*Form().Root(), {&Root(), m_LocationModeButton})) SetActive(false);
}

// A drone in the air would lose its place.
void LocationModePanel::OnConfirmLocationModePanelButtonClickEvent() {
    const LocationMode mode = m_TempModeInLocationPanel;
    if (mode == m_ProcedureMain.LocationMode) return SetActive(false);
    const DroneManager& drones = GameEntry::DroneMgr();
    if (drones.PilotInFlight()) return ShowTip("90025");

    GameEntry::Setting().Set(Place::LocationMode, mode);
    m_ProcedureMain.LocationMode = mode;
    GameEntry::ExternalData().LoadDanceStepInfos(m_ProcedureMain.StoreMode, mode);
    for (const auto& [address, plane] : drones.UdpPlaneDict())
        plane->TCP_SendML(Plane_Cmd_SWITCH_QR(mode == LocationMode::QR, plane->PlaneID()));
    SetActive(false);
}
