#include "shell/menu/UpgradeOffers.h"

#include "base/files/FileUtility.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "cloud/offers/SoftwareOffer.h"
#include "cloud/offers/UpgradeRules.h"
#include "cloud/packets/PackagePackets.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "link/DroneManager.h"
#include "shell/menu/MenuForm.h"

#include <QtConcurrentRun>

void UpgradeOffers::Start() {
    GameEntry::Event().Subscribe(this, &UpgradeOffers::OnGetInstallPackageResponse);
    GameEntry::Event().Subscribe(this, &UpgradeOffers::OnGetFirmwareResponse);
    m_LookedAt.reset();
    HttpComponent& http = GameEntry::Http();
    if (!http.IgnoreUpgradeSoftware) http.AddWebRequest(GetInstallPackageRequest(), this);
    if (!http.IgnoreDownloadFirmware) http.AddWebRequest(GetFirmwareRequest(), this);
}

void UpgradeOffers::Stop() {
    GameEntry::Event().Unsubscribe(this, &UpgradeOffers::OnGetInstallPackageResponse);
    GameEntry::Event().Unsubscribe(this, &UpgradeOffers::OnGetFirmwareResponse);
    m_UpgradePackageQueue.clear();
}

void UpgradeOffers::Update() {
    // An offer that came up in the moment in which the user left goes as well.
    if (m_Form.ClosingForm) return UIExtension::CloseUIForm(UIExtension::GetUIForm(UIFormId::UpgradeForm));
    CheckPilotFirmwareVersion();
    OpenUpgradeFormWhenDequeue();
}

void UpgradeOffers::OnGetInstallPackageResponse(const EventSender&, const GetInstallPackageResponse& e) {
    if (!e.IsFor(this)) return;
    Log::Info(Format("获取软件安装包的网络反馈! status: {0}, tips: {1}, data: {2}, uploadTimes: {3}", e.status, e.tips,
                     ToJsonText(e.data), e.uploadTimes));
    if (e.status == e.Success && SoftwareOffer::IsNeeded(e.data)) Offer(PackageMode::UpgradeSoftware, e.data);
}

void UpgradeOffers::OnGetFirmwareResponse(const EventSender&, const GetFirmwareResponse& e) {
    if (!e.IsFor(this)) return;
    Log::Info(Format("获取飞控固件信息的网络反馈! status: {0}, tips: {1}, data: {2}, uploadTimes: {3}", e.status,
                     e.tips, ToJsonText(e.data), e.uploadTimes));
    if (e.status != e.Success) return;
    const FirmwareInfo& firmware = e.data.firm;
    if (firmware.md5.isEmpty() && firmware.version.isEmpty()) return Log::Error("服务器内没有可用飞控固件!");
    m_Form.Start(OfferFirmware(firmware));
}

Routine UpgradeOffers::OfferFirmware(FirmwareInfo firmware) {
    const QString image = GameEntry::ExternalData().LocalPilotFirmwarePath();
    const bool isDownloaded = co_await QtConcurrent::run(FileUtility::CheckFullFile, image, firmware.md5.toLower());
    GameEntry::Http().IgnoreDownloadFirmware = isDownloaded;
    if (!isDownloaded) Offer(PackageMode::DownloadFirmware, firmware);
}

// Once for each drone that is linked while the menu is open.
void UpgradeOffers::CheckPilotFirmwareVersion() {
    const auto drone = GameEntry::DroneMgr().LinkedPlane();
    if (!drone || drone == m_LookedAt.lock() || GameEntry::Http().IgnoreUpgradeFirmware || m_Form.IsCover) return;
    const LocalFirmwareInfo& local = GameEntry::ExternalData().LocalFirmwareInfo();
    const bool isDownloaded =
        !local.FirmwareFileName.isEmpty() && local.FirmwareFullSize > 0 && !local.FirmwareVersion.isEmpty();
    const bool hasReported = drone->SystemVersion() || drone->FirmwareVersion();
    if (!isDownloaded || !hasReported) return;

    const bool isNeeded = UpgradeRules::NeedsFirmware(
        UpgradeRules::CompactVersion(drone->SystemVersion(), drone->FirmwareVersion()),
        UpgradeRules::CompactVersion(local.FirmwareVersion), GameEntry::DroneMgr().DeveloperMode());
    GameEntry::Http().IgnoreUpgradeFirmware = !isNeeded;
    m_LookedAt = drone;
    if (isNeeded) Offer(PackageMode::UpgradeFirmware, local.ToPackageInfo());
}

void UpgradeOffers::Offer(PackageMode mode, const PackageInfo& package) {
    m_UpgradePackageQueue.push_back({package, mode, &m_Form});
}

void UpgradeOffers::OpenUpgradeFormWhenDequeue() {
    const bool mayOpen = !m_UpgradePackageQueue.empty() && !m_Form.IsCover && !m_Form.ClosingForm &&
                         !GameEntry::Http().LoginInvalid && UIExtension::IsBuilt(UIFormId::UpgradeForm);
    // None opens while another one is open or loading: the job then waits for its turn.
    if (mayOpen && UIExtension::OpenUIForm(UIFormId::UpgradeForm, m_UpgradePackageQueue.front())) {
        m_UpgradePackageQueue.pop_front();
    }
}
