#include "cloud/data/DanceFolderReader.h"
#include "station/StationModule.h"

#include <algorithm>

static DanceStepFlightRange FlightRange(const QString& danceStepFolderPath) {
    return DanceFolderReader::GetDanceStepFlightRange(danceStepFolderPath, {});
}

StationModule::AllStationStatus StationModule::CheckAllStationStatus() const {
    const auto& stations = StationInfos();
    if (!IsStationOnline() || stations.empty()) return {};
    const QByteArray& version = stations.front().UWBSoftwareVersion;
    return {.areOnline = std::ranges::all_of(stations, &StationMessage::UWBStationInfo::IsOnline),
            .areCharged = std::ranges::all_of(stations, &StationMessage::UWBStationInfo::IsCharged),
            .haveSameVersion =
                !version.isEmpty() &&
                std::ranges::all_of(stations, [&](auto& station) { return station.UWBSoftwareVersion == version; }),
            .areCalibrated = m_StationCalibrated};
}

int StationModule::CheckStationRangeStatus(const QString& danceStepFolderPath) const {
    const size_t count = StationInfos().size();
    if (count == 0) return 1;
    const int layout = count <= 4 ? 4 : count <= 6 ? 6 : 8;
    return CompareStationRange(GetDistanceBetweenStations(layout), FlightRange(danceStepFolderPath));
}

StationCheck StationModule::CheckStationPostion(const QString& danceStepFolderPath) const {
    return ::CheckStationPostion(m_StationPositions, FlightRange(danceStepFolderPath));
}
