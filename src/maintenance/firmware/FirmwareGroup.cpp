#include "maintenance/firmware/FirmwareGroup.h"

#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "base/utility/WiFiUtility.h"
#include "cloud/data/LocalFirmwareInfo.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "link/DroneManager.h"

FirmwareGroup::FirmwareGroup(UGuiForm& form, const char* group, NewestFirmware::Kind kind, const Jobs& jobs)
    : Panel(form, *form.Root()->Find<Widget>(group)),
      m_UGuiForm(form),
      m_Jobs(jobs),
      m_Firmware(kind),
      m_PilotFirmwareRow(Find<Widget>("m_PilotFirmwareRow")),
      m_DeviceFirmwareRow(Find<Widget>("m_DeviceFirmwareRow")) {
    OnClick("m_DownloadFirmwareButton", [this] { OnDownloadFirmwareButtonClickEvent(); });
    OnClick("m_UpgradeFirmwareButton", [this] { OnUpgradeFirmwareButtonClick(); });
}

void FirmwareGroup::OnUpdate(float, float) {
    m_Firmware.Update();
    UpdateDownloadFirmwareButtonAndText();
    UpdateFirmwareVersion();
}

void FirmwareGroup::UpdateDownloadFirmwareButtonAndText() {
    const bool isOffered = m_Firmware.Offer() && !m_Firmware.IsDownloaded();
    const QString text = m_Firmware.IsDownloaded() ? "12313" : isOffered ? "12304" : "12303";
    m_PilotFirmwareRow->Set("title", Text(text, m_Firmware.Version()));
    m_PilotFirmwareRow->Set("usable", isOffered);
    m_PilotFirmwareRow->Set("action", m_Firmware.IsDownloaded() ? "12314" : isOffered ? "12305" : "12315");
}

void FirmwareGroup::UpdateFirmwareVersion() {
    const auto devices = LinkedDevices();
    const bool areUpToDate = devices && !devices->needUpgrade;
    m_DeviceFirmwareRow->Set("title", devices ? devices->version : QString());
    m_DeviceFirmwareRow->Set("usable", !areUpToDate);
    m_DeviceFirmwareRow->Set("action", !devices ? m_Jobs.connectText : areUpToDate ? "12314" : m_Jobs.upgradeText);
}

void FirmwareGroup::OnDownloadFirmwareButtonClickEvent() {
    const PackageInfo* offer = m_Firmware.Offer();
    if (!offer || offer->storeurl.isEmpty()) return Log::Error("The cloud has not told where the firmware is");
    OpenUpgradeForm(m_Jobs.download, *offer);
}

void FirmwareGroup::OnUpgradeFirmwareButtonClick() {
    if (!LinkedDevices()) return WiFiUtility::OpenWiFiSettings();
    if (!m_Firmware.IsKnown()) return ShowTip("90026");
    if (!m_Firmware.IsDownloaded()) return ShowTip("12309");
    if (GameEntry::DroneMgr().PilotInFlight()) return ShowTip("90025");
    OpenUpgradeForm(m_Jobs.upgrade, m_Firmware.Saved().ToPackageInfo());
}

void FirmwareGroup::OpenUpgradeForm(PackageMode mode, const PackageInfo& package) {
    UIExtension::OpenUIForm(UIFormId::UpgradeForm, UpgradePackage{package, mode, &m_UGuiForm});
}
