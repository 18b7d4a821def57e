#include "cloud/offers/UpgradeRules.h"

#include "engine/data/TextFormat.h"

#include <QRegularExpression>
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

QString UpgradeRules::DottedVersion(quint16 version) {
    return Format("{0}.{1}.{2}.{3}", version / 1000, version / 100 % 10, version / 10 % 10, version % 10);
}

QString UpgradeRules::DottedVersion(quint16 systemVersion, quint16 firmwareVersion) {
    return DottedVersion(systemVersion) + '.' + DottedVersion(firmwareVersion);
}

QString UpgradeRules::DottedVersion(QString version) {
    return version.isEmpty() ? "0.0.0.0.0.0.0.0" : version.replace('/', '.');
}

bool UpgradeRules::NeedsStationFirmware(const QString& version, const QString& offeredFile, bool developerMode) {
    static const QRegularExpression number("[0-9]+");
    QStringList offered;
    for (auto numbers = number.globalMatch(offeredFile); numbers.hasNext();)
        offered += QString::number(numbers.next().captured().toULongLong());
    return offered.size() == 4 && NeedsFirmware(version, offered.join('.'), developerMode);
}
