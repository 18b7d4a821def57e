#pragma once
#include "cloud/offers/UpgradePackage.h"
#include "engine/ui/FormLogic.h"
#include "maintenance/firmware/NewestFirmware.h"

// The firmware of one kind of devices, in two lines: the newest one, with the button that downloads it, and the one
// that they run, with the button that brings the newest onto them.
class FirmwareGroup : public Panel {
public:
    struct Jobs {
        PackageMode download, upgrade;
        const char *connectText, *upgradeText;
    };
    virtual void RefreshSystemVersion() { m_Firmware.Refresh(); }

protected:
    FirmwareGroup(UGuiForm& form, const char* group, NewestFirmware::Kind kind, const Jobs& jobs);
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    struct Devices {
        QString version;
        bool needUpgrade = false;
    };
    virtual std::optional<Devices> LinkedDevices() const = 0;

    const NewestFirmware& Newest() const { return m_Firmware; }

private:
    void UpdateDownloadFirmwareButtonAndText();
    void UpdateFirmwareVersion();
    void OnDownloadFirmwareButtonClickEvent();
    void OnUpgradeFirmwareButtonClick();
    void OpenUpgradeForm(PackageMode mode, const PackageInfo& package);

    UGuiForm& m_UGuiForm;
    const Jobs m_Jobs;
    NewestFirmware m_Firmware;
    Widget* m_PilotFirmwareRow;
    Widget* m_DeviceFirmwareRow;
};
