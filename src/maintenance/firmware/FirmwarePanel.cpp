#include "maintenance/firmware/FirmwarePanel.h"

#include "base/forms/UGuiForm.h"
#include "base/GameEntry.h"
#include "link/DroneManager.h"

static QString SerialOfLinkedDrone() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    return plane ? plane->SN() : QString();
}

FirmwarePanel::FirmwarePanel(UGuiForm& form)
    : Panel(form, *form.Root()->Find<Widget>("m_FirmwarePanel")),
      m_FirmwareGroup(form, DroneFirmwareGroup::Current),
      m_FlightLogPanel(form) {}

void FirmwarePanel::RefreshSystemVersion() {
    m_ShownDrone = SerialOfLinkedDrone();
    m_FirmwareGroup.RefreshSystemVersion();
    m_FlightLogPanel.InitFlightLogItems();
}

void FirmwarePanel::OnUpdate(float, float) {
    if (m_ShownDrone != SerialOfLinkedDrone()) RefreshSystemVersion();
}
