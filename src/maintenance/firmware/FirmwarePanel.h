#pragma once
#include "cloud/offers/UpgradePackage.h"
#include "link/command/MavLinkKeyListener.h"
#include "maintenance/firmware/NewestFirmware.h"
#include "maintenance/logs/FlightLogPanel.h"

class LinkedPlane;

// The firmware tab of the settings: what is downloaded and offered, what the linked drone runs, and its flight logs.
class FirmwarePanel : public Panel {
public:
    explicit FirmwarePanel(UGuiForm& form);

    void RefreshSystemVersion();

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void UpdateDownloadFirmwareButtonAndText();
    void UpdatePilotFirmwareVersion();
    bool NeedsUpgrade(const LinkedPlane& plane) const;
    void OnDownloadFirmwareButtonClickEvent();
    void OnUpgradeFirmwareButtonClick();
    void OpenUpgradeForm(PackageMode mode, const PackageInfo& package);

    UGuiForm& m_UGuiForm;
    NewestFirmware m_Firmware;
    FlightLogPanel m_FlightLogPanel;
    Widget* m_PilotFirmwareRow;
    Widget* m_DeviceFirmwareRow;
    QString m_ShownDrone;  // its serial number
    int m_MainboardVersion = 0;
    CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t> m_PlaneAckListener{&mavlink_plane_ack_t::cmd, true, true};
};
