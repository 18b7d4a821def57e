#include "cloud/offers/SoftwareOffer.h"

#include "base/BuiltinDataComponent.h"
#include "base/GameEntry.h"
#include "cloud/HttpComponent.h"
#include "cloud/offers/UpgradeRules.h"
#include "cloud/packets/PackageInfo.h"
#include "engine/data/Log.h"
#include "engine/data/PlainFileName.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "link/DroneManager.h"

#include <QFile>

// The settings and records of the application lie in the same folder.
bool SoftwareOffer::IsInstallerName(const QString& name) {
    return IsPlainFileName(name) && !name.endsWith(".json", Qt::CaseInsensitive) &&
           !name.endsWith(".txt", Qt::CaseInsensitive);
}

bool SoftwareOffer::IsNeeded(const SoftwareInfo& package) {
    if (package.storeurl.isEmpty() || package.filename.isEmpty()) {
        Log::Error("软件下载需要的地址和文件名为空值!");
        return false;
    }
    if (!IsInstallerName(package.filename)) {
        Log::Error(Format("This is no file name for an installer: '{0}'.", package.filename));
        return false;
    }
    GameEntry::Setting().Set(LocalPackageMD5Info,
                             package.md5.isNull() ? LocalPackageMD5Info.defaultValue : package.md5);
    QFile::remove(GameEntry::DataFolder() + '/' + package.filename);

    const bool isNeeded = UpgradeRules::NeedsSoftware(GameEntry::BuiltinData().BuildInfo().GameVersion, package.version,
                                                      GameEntry::DroneMgr().DeveloperMode());
    if (!isNeeded) GameEntry::Http().IgnoreUpgradeSoftware = true;
    return isNeeded;
}
