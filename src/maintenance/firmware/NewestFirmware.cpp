#include "maintenance/firmware/NewestFirmware.h"

#include "base/files/FileUtility.h"
#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "cloud/offers/UpgradeRules.h"
#include "engine/data/Log.h"

#include <QtConcurrentRun>

NewestFirmware::NewestFirmware(Kind kind) : m_Kind(kind), m_Events(GameEntry::Event()) {
    m_Events.Subscribe(this, &NewestFirmware::OnGetFirmwareResponse);
    m_Events.Subscribe(this, &NewestFirmware::OnGetUWBFirmwareResponse);
}

const LocalFirmwareInfo& NewestFirmware::Saved() const {
    const ExternalDataComponent& data = GameEntry::ExternalData();
    return m_Kind == ForDrones ? data.LocalFirmwareInfo() : data.LocalUWBFirmwareInfo();
}

void NewestFirmware::Refresh() {
    m_Offer.reset();
    StopRoutines();
    Start(ReadImage());
    if (m_Kind == ForDrones) {
        GameEntry::Http().AddWebRequest(GetFirmwareRequest(), this);
    } else {
        GameEntry::Http().AddWebRequest(GetUWBFirmwareRequest(), this);
    }
}

// The record may name an image that is damaged or gone.
Routine NewestFirmware::ReadImage() {
    m_SavedMD5 = Saved().FirmwareMD5Info;
    const ExternalDataComponent& data = GameEntry::ExternalData();
    const QString image = m_Kind == ForDrones ? data.LocalPilotFirmwarePath() : data.LocalUWBFirmwarePath();
    m_ImageMD5 = QString::fromLatin1((co_await QtConcurrent::run(FileUtility::GetFileMD5, image)).toHex());
}

void NewestFirmware::Update() {
    if (m_SavedMD5 == Saved().FirmwareMD5Info) return;
    StopRoutines();
    m_SavedMD5 = m_ImageMD5 = Saved().FirmwareMD5Info;  // a new image comes with its record
}

void NewestFirmware::OnGetFirmwareResponse(const EventSender&, const GetFirmwareResponse& e) {
    if (e.IsFor(this) && e.status == e.Success) TakeOffer(e.data.firm);
}

void NewestFirmware::OnGetUWBFirmwareResponse(const EventSender&, const GetUWBFirmwareResponse& e) {
    if (e.IsFor(this) && e.status == e.Success) TakeOffer(e.data.uwb);
}

void NewestFirmware::TakeOffer(const PackageInfo& firmware) {
    if (firmware.md5.isEmpty() && firmware.version.isEmpty())
        return Log::Error(m_Kind == ForDrones ? "服务器内没有可用飞控固件!" : "服务器内没有可用基站固件!");
    m_Offer = firmware;
}

QString NewestFirmware::Version() const {
    return UpgradeRules::DottedVersion(m_Offer ? m_Offer->version : Saved().FirmwareVersion);
}

// The application may have ended when it had replaced only one of the two.
bool NewestFirmware::IsDownloaded() const {
    return IsKnown() && m_ImageMD5 == MD5() && Saved().FirmwareMD5Info == MD5();
}

QString NewestFirmware::MD5() const { return m_Offer ? m_Offer->md5.toLower() : Saved().FirmwareMD5Info; }
