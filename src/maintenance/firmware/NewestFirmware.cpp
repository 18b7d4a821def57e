#include "maintenance/firmware/NewestFirmware.h"

#include "base/files/FileUtility.h"
#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "cloud/offers/UpgradeRules.h"
#include "engine/data/Log.h"

#include <QtConcurrentRun>

static const LocalFirmwareInfo& Saved() { return GameEntry::ExternalData().LocalFirmwareInfo(); }

NewestFirmware::NewestFirmware() : m_Events(GameEntry::Event()) {
    m_Events.Subscribe(this, &NewestFirmware::OnGetFirmwareResponse);
}

void NewestFirmware::Refresh() {
    m_Offer.reset();
    StopRoutines();
    Start(ReadImage());
    GameEntry::Http().AddWebRequest(GetFirmwareRequest(), this);
}

// The record may name an image that is damaged or gone.
Routine NewestFirmware::ReadImage() {
    m_SavedMD5 = Saved().FirmwareMD5Info;
    const QString image = GameEntry::ExternalData().LocalPilotFirmwarePath();
    m_ImageMD5 = QString::fromLatin1((co_await QtConcurrent::run(FileUtility::GetFileMD5, image)).toHex());
}

void NewestFirmware::Update() {
    if (m_SavedMD5 == Saved().FirmwareMD5Info) return;
    StopRoutines();
    m_SavedMD5 = m_ImageMD5 = Saved().FirmwareMD5Info;  // a new image comes with its record
}

void NewestFirmware::OnGetFirmwareResponse(const EventSender&, const GetFirmwareResponse& e) {
    if (!e.IsFor(this) || e.status != e.Success) return;
    const FirmwareInfo& firmware = e.data.firm;
    if (firmware.md5.isEmpty() && firmware.version.isEmpty()) return Log::Error("服务器内没有可用飞控固件!");
    m_Offer = firmware;
}

QString NewestFirmware::Version() const {
    return UpgradeRules::DottedVersion(m_Offer ? m_Offer->version : Saved().FirmwareVersion);
}

QString NewestFirmware::MD5() const { return m_Offer ? m_Offer->md5.toLower() : Saved().FirmwareMD5Info; }
