#include "cloud/offers/UpgradeRules.h"

#include <QVersionNumber>

static bool IsNeeded(int comparison, bool developerMode) { return developerMode ? comparison != 0 : comparison < 0; }

bool UpgradeRules::NeedsSoftware(const QString& version, const QString& offeredVersion, bool developerMode) {
    const auto parse = [](QString text) { return QVersionNumber::fromString(text.remove(' ')).normalized(); };
    const QVersionNumber offered = parse(offeredVersion);
    return !offered.isNull() && IsNeeded(QVersionNumber::compare(parse(version), offered), developerMode);
}

bool UpgradeRules::NeedsFirmware(const QString& version, const QString& offeredVersion, bool developerMode) {
    return IsNeeded(version.compare(offeredVersion), developerMode);
}

QString UpgradeRules::CompactVersion(quint16 systemVersion, quint16 firmwareVersion) {
    return QString::number(systemVersion) + QString::number(firmwareVersion);
}

QString UpgradeRules::CompactVersion(QString version) { return version.remove('.').remove('/'); }
