#include "piloting/gallery/SnapInfo.h"

#include "link/command/HttpAddresses.h"

using namespace CommunicationMgr::HTTP;

SnapInfo SnapInfo::ConvertSnapInfo(const QString& droneAddress) const {
    SnapInfo converted = *this;
    converted.path = PathBelowCard(path);
    converted.thumb_path = PathBelowCard(thumb_path);
    for (QString* shown : {&converted.date, &converted.size}) shown->remove('<');  // and with it all markup
    if (droneAddress.isEmpty()) return converted;
    converted.ThumbPathUrl = FileAddress(droneAddress, converted.thumb_path);
    converted.PathUrl = FileAddress(droneAddress, converted.path);
    return converted;
}
