#include "maintenance/firmware/FirmwarePanel.h"

#include "base/forms/UGuiForm.h"

FirmwarePanel::FirmwarePanel(UGuiForm& form)
    : Panel(form, *form.Root()->Find<Widget>("m_FirmwarePanel")),
      m_FirmwareGroup(form, DroneFirmwareGroup::Current),
      m_FlightLogPanel(form) {}

void FirmwarePanel::RefreshSystemVersion() {
    m_ShownDrone = ChosenDrone();
    m_FirmwareGroup.RefreshSystemVersion();
    m_FlightLogPanel.InitFlightLogItems();
}

void FirmwarePanel::OnUpdate(float, float) {
    if (!m_ShownDrone.IsCurrent()) RefreshSystemVersion();
}
