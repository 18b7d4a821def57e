#include "shell/menu/UpgradeOffers.h"

#include "base/files/FileUtility.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "cloud/offers/SoftwareOffer.h"
#include "cloud/packets/PackagePackets.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "maintenance/firmware/UpgradeChecks.h"
#include "shell/menu/MenuForm.h"

#include <QtConcurrentRun>

void UpgradeOffers::Start() {
    GameEntry::Event().Subscribe(this, &UpgradeOffers::OnGetInstallPackageResponse);
    GameEntry::Event().Subscribe(this, &UpgradeOffers::OnGetFirmwareResponse);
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
    const ExternalDataComponent& data = GameEntry::ExternalData();
    const QString md5 = firmware.md5.toLower();
    const bool hasImage = co_await QtConcurrent::run(FileUtility::CheckFullFile, data.LocalPilotFirmwarePath(), md5);
    const bool isDownloaded = hasImage && data.LocalFirmwareInfo().FirmwareMD5Info == md5;
    GameEntry::Http().IgnoreDownloadFirmware = isDownloaded;
    if (!isDownloaded) Offer(PackageMode::DownloadFirmware, firmware);
}

// What is here is offered to each drone until the user has answered for it. It never waits in the queue: whatever
// stands there may bring a newer firmware, and another drone may be linked by then.
void UpgradeOffers::CheckPilotFirmwareVersion() {
    const auto drone = GameEntry::DroneMgr().LinkedPlane();
    if (!drone || !m_UpgradePackageQueue.empty()) return;
    if (GameEntry::Http().IgnoreUpgradeFirmware.contains(drone->SN())) return;
    const LocalFirmwareInfo& local = GameEntry::ExternalData().LocalFirmwareInfo();
    const bool isDownloaded =
        !local.FirmwareFileName.isEmpty() && local.FirmwareFullSize > 0 && !local.FirmwareVersion.isEmpty();
    const bool hasVersion = drone->SystemVersion() || drone->FirmwareVersion();
    if (isDownloaded && hasVersion && NeedsFirmware(*drone, local.FirmwareVersion))
        Open({local.ToPackageInfo(), PackageMode::UpgradeFirmware, &m_Form});
}

void UpgradeOffers::Offer(PackageMode mode, const PackageInfo& package) {
    m_UpgradePackageQueue.push_back({package, mode, &m_Form});
}

void UpgradeOffers::OpenUpgradeFormWhenDequeue() {
    if (!m_UpgradePackageQueue.empty() && Open(m_UpgradePackageQueue.front())) m_UpgradePackageQueue.pop_front();
}

// None opens while another one is open or loading: the job then waits for its turn. Nor does any stand between a drone
// in flight and its pilot.
bool UpgradeOffers::Open(const UpgradePackage& job) const {
    return !m_Form.IsCovered() && !GameEntry::DroneMgr().PilotInFlight() && !GameEntry::Http().LoginInvalid &&
           UIExtension::IsBuilt(UIFormId::UpgradeForm) && UIExtension::OpenUIForm(UIFormId::UpgradeForm, job);
}
