#pragma once
#include <QString>

// Whether something is old enough for an upgrade. Developers are offered every other version, older ones too.
namespace UpgradeRules {

// Versions of the application are numbers with dots between them: 1.2.10 is newer than 1.2.9. An empty offer is none.
bool NeedsSoftware(const QString& version, const QString& offeredVersion, bool developerMode);

// Versions of a drone's firmware are compared as texts, both in the compact or both in the dotted form.
bool NeedsFirmware(const QString& version, const QString& offeredVersion, bool developerMode);
QString CompactVersion(quint16 systemVersion, quint16 firmwareVersion);  // 1507 and 1150: "15071150"
QString CompactVersion(QString version);                                 // "1.5.0.7.1.1.5.0" or "1/5/0/7/1/1/5/0"
QString DottedVersion(quint16 version);                                  // 1507: "1.5.0.7"
QString DottedVersion(quint16 systemVersion, quint16 firmwareVersion);   // 1507 and 1150: "1.5.0.7.1.1.5.0"
QString DottedVersion(QString version);                                  // "1/5/0/7/1/1/5/0"; zeros for none

// The firmware of base stations has its version in the name of its file. One without exactly four numbers is no offer.
bool NeedsStationFirmware(const QString& version, const QString& offeredFile, bool developerMode);

}  // namespace UpgradeRules
