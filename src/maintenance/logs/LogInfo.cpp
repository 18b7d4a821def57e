#include "maintenance/logs/LogInfo.h"

#include "link/command/HttpAddresses.h"

LogInfo LogInfo::ConvertLogInfo(const QString& droneAddress) const {
    LogInfo converted = *this;
    converted.path = CommunicationMgr::HTTP::PathBelowCard(path);
    if (!droneAddress.isEmpty()) converted.PathUrl = CommunicationMgr::HTTP::FileAddress(droneAddress, converted.path);
    return converted;
}
