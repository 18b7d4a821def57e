#include "station/layout/DanceModeRange.h"

#include <algorithm>
#include <cmath>

using Utils = DanceModeRangeUtils;

float Utils::Round(float value) { return std::nearbyint(value * 100) / 100; }

static float LeastHeight(const DeviceStationRange& range) {
    const bool isWide = std::max(range.AnchorXLen, range.AnchorYLen) > float(Utils::BOUND_OF_SMALL_AND_WIDE_RANGE);
    return isWide ? Utils::MIN_ANCHOR_HEIGHT_IN_WIDE_RANGE : Utils::MIN_ANCHOR_HEIGHT_IN_SMALL_RANGE;
}

// A high show needs stations that are far apart.
static void Widen(float& length, float danceHeight, float anchorHeight) {
    if (danceHeight > Utils::Round(length * Utils::UWB_MAX_HEIGHT_COEFFICIENT + anchorHeight))
        length = Utils::Round((danceHeight - anchorHeight) / Utils::UWB_MAX_HEIGHT_COEFFICIENT);
}

static DeviceStationRange::Mode Between(float lowest, float highest) {
    return {.IfCanUse = lowest <= highest, .MinAnchorHeight = lowest, .MaxAnchorHeight = highest};
}

static void Judge(DeviceStationRange::Layout& layout, const DeviceStationRange& range, float danceHeight,
                  float danceMinHeight) {
    const float reach = range.shortAnchorLen * Utils::UWB_MAX_HEIGHT_COEFFICIENT;  // above the stations
    const float lowest = std::max(Utils::Round(danceHeight - reach), range.MinAnchorHeight);
    const float highest = Utils::M73_MAX_ANCHOR_HEIGHT;

    // Light alone is never offered; its heights tell how the stations would have to hang.
    if (danceHeight <= Utils::M73_TOF_EFFECTIVE_RANGE_IN_TOF_MODE)
        layout.TOF = {.MinAnchorHeight = std::max(danceHeight - reach, range.MinAnchorHeight),
                      .MaxAnchorHeight = highest};

    const float below = Utils::M73_UWB_MIN_HEIGHT_COEFFICIENT * layout.LongAnchorGap;
    if (danceMinHeight >= Utils::Round(below + range.MinAnchorHeight))
        layout.UWB = Between(lowest, std::min(Utils::Round(danceMinHeight - below), highest));

    const float mixed = layout.LongAnchorGap * Utils::MIX_COEFFICIENT;
    const float mixedRange = Utils::M73_TOF_EFFECTIVE_RANGE_IN_MIX_MODE;
    if (Utils::Round(mixed + range.MinAnchorHeight) <= mixedRange)
        layout.TOFAndUWB = Between(lowest, std::min(Utils::Round(mixedRange - mixed), highest));
}

DeviceStationRange Utils::GetInfo(float DanceXLen, float DanceYLen, float DanceZLen, float DanceMinHeight,
                                  float AnchorXLenAdd, float AnchorYLenAdd) {
    const float danceHeight = Round(DanceZLen), danceMinHeight = Round(DanceMinHeight);
    DeviceStationRange range;
    range.AnchorXLen = Round(DanceXLen) + AnchorXLenAdd;
    range.AnchorYLen = Round(DanceYLen) + AnchorYLenAdd;
    range.MinAnchorHeight = LeastHeight(range);
    Widen(range.AnchorXLen, danceHeight, range.MinAnchorHeight);
    Widen(range.AnchorYLen, danceHeight, range.MinAnchorHeight);
    range.MinAnchorHeight = LeastHeight(range);

    range.shortAnchorLen = Round(std::min(range.AnchorXLen, range.AnchorYLen));
    range.LongAnchorLen = Round(std::max(range.AnchorXLen, range.AnchorYLen));
    range.In4Anchor.LongAnchorGap = range.LongAnchorLen;
    range.In6Anchor.LongAnchorGap = std::max(range.AnchorXLen * 0.5f, range.AnchorYLen);
    range.In8Anchor.LongAnchorGap = range.LongAnchorLen * 0.5f;
    if (danceHeight > M73_MAX_ANCHOR_HEIGHT + range.shortAnchorLen * UWB_MAX_HEIGHT_COEFFICIENT) return range;

    constexpr float sideWithMiddle = 2 * MIN_ANCHOR_GAP;  // has room for a station between two corners
    Judge(range.In4Anchor, range, danceHeight, danceMinHeight);
    if (range.AnchorXLen >= sideWithMiddle) Judge(range.In6Anchor, range, danceHeight, danceMinHeight);
    if (range.shortAnchorLen >= sideWithMiddle) Judge(range.In8Anchor, range, danceHeight, danceMinHeight);
    return range;
}
