#include "maintenance/firmware/DownloadPanel.h"

#include "base/files/FileUtility.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/offers/SoftwareOffer.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/device/Device.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "maintenance/firmware/UpgradeForm.h"

#include <QDir>

using enum PackageDownload::State;

DownloadPanel::DownloadPanel(UpgradeForm& form) : UpgradeJob(form, "m_DownloadingGroup") {}

void DownloadPanel::Confirm(const UpgradePackage& package) {
    m_Mode = package.PackageMode;
    if (m_Mode == PackageMode::UpgradeSoftware) return ConfirmUpgradeSoftware(package.PackageInfo);
    ConfirmDownloadFirmware(package.PackageInfo, m_Mode == PackageMode::DownloadFirmware);
}

void DownloadPanel::Begin(const PackageDownload::Order& order) {
    m_Downloads[m_Mode].Begin(order);
    m_Standstill.Restart();
    m_MayBeLeft = false;
    m_Form.Show(this);
}

void DownloadPanel::OnUpdate(float, float) {
    const PackageDownload& download = m_Downloads[m_Mode];
    if (download.CurrentState() == Failed) return m_Form.Show(nullptr);
    if (download.CurrentState() == Ready && m_Mode == PackageMode::UpgradeSoftware) return InstallPackage();

    const float progress = HasSucceeded() ? 1 : download.Progress();
    m_MayBeLeft = !HasSucceeded() && m_Standstill.Lasts(progress);
    Find<Slider>("m_DownloadProgressBar")->SetValue(progress);
    Find<Label>("m_DownloadProgressText")
        ->SetText(HasSucceeded() ? Text("12338") : Format("{0}{1:F0}%", Text("12223"), progress * 100));
}

bool DownloadPanel::HasSucceeded() const {
    const auto download = m_Downloads.find(m_Mode);
    return download != m_Downloads.end() && download->second.CurrentState() == Ready;
}

// ---- Firmware ----

void DownloadPanel::ConfirmDownloadFirmware(const PackageInfo& package, bool isForDrones) {
    if (package.version.isEmpty() || package.md5.isEmpty() || package.storeurl.isEmpty() || package.fullsize == 0) {
        Log::Error("The record of the firmware is incomplete");
        return m_Form.Close();
    }
    ExternalDataComponent& data = GameEntry::ExternalData();
    const QString newImage = (isForDrones ? data.LocalPilotFirmwarePath() : data.LocalUWBFirmwarePath()) + ".new";
    const auto putInPlace = [package, newImage, isForDrones, &data] {
        return isForDrones ? data.OverWriteLocalPilotFirmwareInfo(package, newImage)
                           : data.OverWriteLocalUWBFirmwareInfo(package, newImage);
    };
    Begin({package.storeurl, newImage, package.fullsize, package.md5.toLower(), putInPlace});
}

// ---- The application ----

void DownloadPanel::DeleteOldVersionFiles() {
    const QDir folder(GameEntry::DataFolder());
    for (const QString& name : folder.entryList({"whirligig*.apk", "whirligig*.exe"}, QDir::Files))
        QFile::remove(folder.filePath(name));
}

void DownloadPanel::ConfirmUpgradeSoftware(const PackageInfo& package) {
    if (package.storeurl.isEmpty() || package.fullsize == 0 || !SoftwareOffer::IsInstallerName(package.filename))
        return Log::Error("The record of the installer is incomplete");
    switch (Device::Current().Info().kind) {
        case DeviceKind::IPhone:  // installs from its store alone
            return m_Form.Close();
        case DeviceKind::Windows: {
            const int offer = m_Form.SerialId();
            Device::Current().PickFolder(Text("12235"), [this, package, offer](const QString& folder) {
                if (!m_Form.IsOpen() || m_Form.SerialId() != offer) return;
                QFileInfo(folder).isDir() ? DownloadInstaller(package, folder) : m_Form.Close();
            });
            return;
        }
        default:
            DownloadInstaller(package, GameEntry::DataFolder());
    }
}

void DownloadPanel::DownloadInstaller(const PackageInfo& package, const QString& folder) {
    m_InstallerPath = folder + '/' + package.filename;
    const QString md5 =
        package.md5.isEmpty() ? GameEntry::Setting().Get(SoftwareOffer::LocalPackageMD5Info) : package.md5;
    const QString newFile = m_InstallerPath + ".new";
    Begin({package.storeurl, newFile, package.fullsize, md5,
           [newFile, path = m_InstallerPath] { return FileUtility::MoveFile(newFile, path); }});
}

// On Windows the application quits, since an installer can't replace a program that runs.
void DownloadPanel::InstallPackage() {
    Log::Info(Format("The installer starts: {0}", m_InstallerPath));
    if (!Device::Current().InstallPackage(m_InstallerPath)) ShowTip("10039");
    m_Form.Close();
}
