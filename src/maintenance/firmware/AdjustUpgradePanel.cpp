#include "maintenance/firmware/AdjustUpgradePanel.h"

#include "base/forms/UGuiForm.h"
#include "base/GameEntry.h"
#include "link/DroneManager.h"

AdjustUpgradePanel::AdjustUpgradePanel(UGuiForm& form)
    : Panel(form, *form.Root()->Find<Widget>("m_AdjustUpgradePanel")),
      m_PilotFirmwareGroup(form, DroneFirmwareGroup::All),
      m_UWBFirmwareGroup(form) {}

void AdjustUpgradePanel::OnEnable() {
    const bool developerMode = GameEntry::DroneMgr().DeveloperMode();
    m_UWBFirmwareGroup.SetActive(developerMode);
    m_PilotFirmwareGroup.RefreshSystemVersion();
    if (developerMode) m_UWBFirmwareGroup.RefreshSystemVersion();
}
