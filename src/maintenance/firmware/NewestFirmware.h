#pragma once
#include "cloud/packets/PackagePackets.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/Routine.h"

struct LocalFirmwareInfo;

// The newest firmware for drones or for base stations that is known here: the one at hand, until the cloud tells of
// another.
class NewestFirmware : RoutineOwner {
public:
    enum Kind { ForDrones, ForStations };
    explicit NewestFirmware(Kind kind = ForDrones);

    void Refresh();  // looks at the image, and asks the cloud
    void Update();   // once a frame: another image may have taken its place

    QString Version() const;  // with dots
    bool IsKnown() const { return !MD5().isEmpty(); }
    bool IsDownloaded() const;                                                  // image and record
    const PackageInfo* Offer() const { return m_Offer ? &*m_Offer : nullptr; }  // of the cloud
    const LocalFirmwareInfo& Saved() const;                                     // the one at hand

private:
    QString MD5() const;
    Routine ReadImage();
    void OnGetFirmwareResponse(const EventSender& sender, const GetFirmwareResponse& e);
    void OnGetUWBFirmwareResponse(const EventSender& sender, const GetUWBFirmwareResponse& e);
    void TakeOffer(const PackageInfo& firmware);

    const Kind m_Kind;
    std::optional<PackageInfo> m_Offer;
    QString m_ImageMD5;  // empty without an image
    QString m_SavedMD5;  // that its record had at the last look
    EventSubscriptions m_Events;
};
