#include "cloud/data/DanceFolderReader.h"
#include "station/StationModule.h"

#include <algorithm>

using namespace StationMessage;

static DanceStepFlightRange FlightRange(const QString& danceStepFolderPath) {
    return DanceFolderReader::GetDanceStepFlightRange(danceStepFolderPath, {});
}

static bool HaveSameVersion(const std::vector<UWBStationInfo>& stations) {
    const QByteArray& version = stations.front().UWBSoftwareVersion;
    return !version.isEmpty() &&
           std::ranges::all_of(stations, [&](auto& station) { return station.UWBSoftwareVersion == version; });
}

StationModule::StationStatus StationModule::CheckStationStatus(int stationID) const {
    if (!IsStationOnline() || stationID < 0 || stationID >= int(StationInfos().size())) return {};
    const UWBStationInfo& station = StationInfos()[stationID];
    const QByteArray& version = station.UWBSoftwareVersion;
    return {.isOnline = station.IsOnline(),
            .isCharged = station.IsCharged(),
            .hasSameVersion = !version.isEmpty() && version == StationInfos().front().UWBSoftwareVersion};
}

StationModule::AllStationStatus StationModule::CheckAllStationStatus() const {
    const auto& stations = StationInfos();
    if (!IsStationOnline() || stations.empty()) return {};
    return {.areOnline = std::ranges::all_of(stations, &UWBStationInfo::IsOnline),
            .areCharged = std::ranges::all_of(stations, &UWBStationInfo::IsCharged),
            .haveSameVersion = HaveSameVersion(stations),
            .areCalibrated = m_StationCalibrated};
}

int StationModule::CheckStationVersion() const {
    constexpr size_t FewestStations = 4;
    const auto& stations = StationInfos();
    const auto isAbsent = [](const auto& station) { return station.UWBSoftwareVersion.isEmpty(); };
    if (stations.size() < FewestStations || stations.size() % 2 || std::ranges::any_of(stations, isAbsent)) return -1;
    return !HaveSameVersion(stations);
}

std::vector<float> StationModule::GetDistanceBetweenStations(int stationCapacity) const {
    // The first four are the corners; the others stand between them.
    static const std::map<int, std::vector<int>> walks{
        {4, {0, 1, 2, 3, 0}}, {6, {0, 1, 4, 2, 3, 5, 0}}, {8, {0, 4, 1, 5, 2, 6, 3, 7, 0}}};
    const auto walk = walks.find(stationCapacity);
    if (walk == walks.end() || int(m_StationPositions.size()) < stationCapacity) return {};
    std::vector<float> distances;
    for (int i = 0; i < stationCapacity; ++i) {
        const QVector3D& from = m_StationPositions[walk->second[i]];
        distances.push_back(from.distanceToPoint(m_StationPositions[walk->second[i + 1]]));
    }
    return distances;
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
