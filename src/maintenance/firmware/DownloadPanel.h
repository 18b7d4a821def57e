#pragma once
#include "maintenance/firmware/PackageDownload.h"
#include "maintenance/firmware/Standstill.h"
#include "maintenance/firmware/UpgradeJob.h"

// Downloads an installer of the application, which then runs, or a firmware, which is kept for drones or base stations.
class DownloadPanel : public UpgradeJob {
public:
    explicit DownloadPanel(UpgradeForm& form);

    void Confirm(const UpgradePackage& package) override;
    bool MayBeLeft() const override { return m_MayBeLeft; }
    bool HasSucceeded() const override;

    static void DeleteOldVersionFiles();  // installers of the application

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void ConfirmUpgradeSoftware(const PackageInfo& package);
    void DownloadInstaller(const PackageInfo& package, const QString& folder);
    void ConfirmDownloadFirmware(const PackageInfo& package, bool isForDrones);
    void Begin(const PackageDownload::Order& order);
    void InstallPackage();

    std::map<PackageMode, PackageDownload> m_Downloads;  // they go on when the form closes
    PackageMode m_Mode = PackageMode::UpgradeSoftware;
    QString m_InstallerPath;
    Standstill m_Standstill{15};
    bool m_MayBeLeft = false;
};
