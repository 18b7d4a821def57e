#pragma once
#include "base/forms/UGuiForm.h"
#include "base/QuitGuard.h"
#include "maintenance/firmware/DownloadPanel.h"
#include "maintenance/firmware/UpgradePanel.h"

// The dialog through which all upgrades run: it offers a package and, once the user confirms, downloads it or brings it
// onto drones or base stations. Opened with an UpgradePackage.
class UpgradeForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    void Show(UpgradeJob* job);  // in place of the offer; none: the offer again
    bool IsForSwarm() const { return m_UpgradePackage.PackageMode == PackageMode::BatchUpgradeFirmware; }

private:
    void ShowPackage();
    QString VersionText() const;
    void OnConfirmButtonClickEvent();
    void OnCloseButtonClickEvent();
    void IgnoreOffer() const;
    UpgradeJob& Job() const;

    UpgradePackage m_UpgradePackage;
    std::unique_ptr<DownloadPanel> m_DownloadPanel;
    std::unique_ptr<UpgradePanel> m_UpgradePanel;
    UpgradeJob* m_ShownJob = nullptr;  // none: the offer shows
    Widget* m_VersionGroup = nullptr;
    Widget* m_CloseButton = nullptr;
    Widget* m_UnderstandButton = nullptr;
    std::shared_ptr<const QuitReason> m_QuitReason;
};
