#include "station/layout/StationSpacing.h"

#include "cloud/data/DanceFolderReader.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <cmath>

static float InMetres(float centimetres) { return centimetres / 100; }

static int Grade(float deviation, float wanted) {
    if (deviation < 0) return deviation >= -0.5f ? 1 : deviation >= -1.5f ? 2 : 3;
    const float part = deviation / wanted;
    return part <= 0.1f ? 1 : part <= 0.2f ? 2 : 4;
}

StationCheck CheckPosition(const DeviceStationRange& range, const std::vector<QVector3D>& locations) {
    const auto side = [&](size_t from, size_t to) {
        return (locations.at(from) - locations.at(to)).toVector2D().length();  // their heights don't count
    };
    const float stationX = (side(0, 3) + side(1, 2)) / 2;
    const float stationY = (side(0, 1) + side(3, 2)) / 2;
    Log::Info(Format("stationX={0}, stationY={1}", stationX, stationY));

    const float missingX = range.AnchorXLen - stationX, missingY = range.AnchorYLen - stationY;
    const int grade = std::max(Grade(missingX, range.AnchorXLen), Grade(missingY, range.AnchorYLen));
    const bool isYWorse = std::abs(missingY) > std::abs(missingX);
    return {.isOk = grade != 4, .grade = grade, .deviation = isYWorse ? missingY : missingX};
}

StationCheck CheckStationPostion(const std::vector<QVector3D>& stationPostions, const DanceStepFlightRange& show) {
    if (stationPostions.size() < 4) {
        Log::Error(Format("The places of {0} base stations are known, not of four", int(stationPostions.size())));
        return {};
    }
    constexpr float beyondTheShow = 0.5f;
    return CheckPosition(DanceModeRangeUtils::GetInfo(InMetres(show.maxWidth), InMetres(show.maxLength), 1,
                                                      InMetres(show.maxHeight), beyondTheShow, beyondTheShow),
                         stationPostions);
}

int CompareStationRange(const std::vector<float>& d, const DanceStepFlightRange& show) {
    float length = 0, width = 0;
    switch (d.size()) {
        case 4:
            length = std::min(d[0], d[2]);
            width = std::min(d[1], d[3]);
            break;
        case 6:
            length = std::min(d[0], d[3]);
            width = std::min(d[1] + d[2], d[4] + d[5]);
            break;
        case 8:
            length = std::min(d[0] + d[1], d[4] + d[5]);
            width = std::min(d[2] + d[3], d[6] + d[7]);
            break;
        default:
            return 1;
    }
    const float wantedLength = InMetres(show.maxLength), wantedWidth = InMetres(show.maxWidth);
    if (length < wantedLength || width < wantedWidth) return 1;
    return length > wantedLength || width > wantedWidth ? -1 : 0;
}
