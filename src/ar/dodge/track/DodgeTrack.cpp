#include "ar/dodge/track/DodgeTrack.h"

#include "engine/data/AssetFiles.h"
#include "engine/data/JsonRecord.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <algorithm>

struct ARAvodingStruct {
    std::vector<int> TrackID_1, TrackID_2, TrackID_3, TrackID_4, TrackID_5;
    static constexpr auto Fields() {
        return std::tuple{
            Field("TrackID_1", &ARAvodingStruct::TrackID_1), Field("TrackID_2", &ARAvodingStruct::TrackID_2),
            Field("TrackID_3", &ARAvodingStruct::TrackID_3), Field("TrackID_4", &ARAvodingStruct::TrackID_4),
            Field("TrackID_5", &ARAvodingStruct::TrackID_5)};
    }
};

std::optional<DodgeTrack> DodgeTrack::Load(int level) {
    const QString asset = Format("CustomFolder/ARAvoiding_{0}.json", level == 1 || level == 2 ? level : 3);
    const auto contents = AssetFiles::Read(asset);
    if (!contents) Log::Error(Format("The track {0} is missing.", asset));
    return contents ? ReadListJson(*contents) : std::nullopt;
}

static std::map<int, int> FindRuns(const DodgeTrack& track, int lane, int obstacle) {
    std::map<int, int> runs;
    int length = 0;
    for (int row = 0; row < track.Rows(); ++row) {
        if (track.At(lane, row) == obstacle) {
            ++length;
        } else if (length > 0) {
            runs[row - length] = length;
            length = 0;
        }
    }
    return runs;
}

std::optional<DodgeTrack> DodgeTrack::ReadListJson(const QByteArray& contents) {
    DodgeTrack track;
    try {
        auto lanes = FromJson<ARAvodingStruct>(OrderedJson::parse(contents.begin(), contents.end()));
        track.m_Lanes = {std::move(lanes.TrackID_1), std::move(lanes.TrackID_2), std::move(lanes.TrackID_3),
                         std::move(lanes.TrackID_4), std::move(lanes.TrackID_5)};
    } catch (const std::exception& error) {
        Log::Error(Format("The track can't be read: {0}", error.what()));
        return {};
    }
    if (track.Rows() == 0) {
        Log::Error("The track has no rows.");
        return {};
    }
    for (int lane = 0; lane < Lanes; ++lane) track.m_Runs[{Box, lane}] = FindRuns(track, lane, Box);
    for (const int lane : {0, 1}) {
        track.m_Runs[{Arch, lane}] = FindRuns(track, lane, Arch);
        track.m_Runs[{Hexagon, lane}] = FindRuns(track, lane, Hexagon);
    }
    track.m_Runs[{Tunnel, 0}] = FindRuns(track, 0, Tunnel);
    return track;
}

int DodgeTrack::At(int lane, int row) const {
    const auto& cells = m_Lanes[lane];
    return row < int(cells.size()) ? cells[row] : 0;
}

int DodgeTrack::LengthFrom(int lane, int row, Cell obstacle) const {
    const auto runs = m_Runs.find({obstacle, lane});
    if (runs == m_Runs.end()) return 0;
    const auto run = runs->second.find(row);
    return run == runs->second.end() ? 0 : run->second;
}
