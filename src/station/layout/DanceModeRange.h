#pragma once

// How the base stations have to stand for a show: the rectangle that they span, how far neighbours are apart, and how
// high they may hang. Metres throughout. What they measure by is the flight time of light (TOF), that of radio (UWB),
// or both.
struct DeviceStationRange {
    struct Mode {
        bool IfCanUse = false;
        float MinAnchorHeight = 0, MaxAnchorHeight = 0;
    };
    struct Layout {
        float LongAnchorGap = 0;  // the longest one between neighbours
        Mode TOF, UWB, TOFAndUWB;
        bool IfCanUse() const { return UWB.IfCanUse || TOFAndUWB.IfCanUse; }
    };

    float AnchorXLen = 0, AnchorYLen = 0;  // across the show, and along it
    float shortAnchorLen = 0, LongAnchorLen = 0;
    float MinAnchorHeight = 0;
    Layout In4Anchor, In6Anchor, In8Anchor;

    bool IfCanUseUWBMode() const { return In4Anchor.UWB.IfCanUse || In6Anchor.UWB.IfCanUse || In8Anchor.UWB.IfCanUse; }
    bool IfCanUseTOFAndUWBMode() const {
        return In4Anchor.TOFAndUWB.IfCanUse || In6Anchor.TOFAndUWB.IfCanUse || In8Anchor.TOFAndUWB.IfCanUse;
    }
};

// The rules of the stations' makers. They count in single precision, with two decimals in between.
class DanceModeRangeUtils {
public:
    static constexpr float M73_TOF_EFFECTIVE_RANGE_IN_TOF_MODE = 0;
    static constexpr float M73_TOF_EFFECTIVE_RANGE_IN_MIX_MODE = 4;
    static constexpr float MIN_ANCHOR_HEIGHT_IN_WIDE_RANGE = 0.5f;
    static constexpr float MIN_ANCHOR_HEIGHT_IN_SMALL_RANGE = 0.3f;
    static constexpr int BOUND_OF_SMALL_AND_WIDE_RANGE = 10;
    static constexpr float M73_MAX_ANCHOR_HEIGHT = 0.9f;
    static constexpr float UWB_MAX_HEIGHT_COEFFICIENT = 1.2f;
    static constexpr float MIX_COEFFICIENT = 0.3f;
    static constexpr int MIN_ANCHOR_GAP = 3;
    static constexpr float M73_UWB_MIN_HEIGHT_COEFFICIENT = 0.3f;

    // The room that a show takes, and how much further out the stations stand.
    static DeviceStationRange GetInfo(float DanceXLen, float DanceYLen, float DanceZLen, float DanceMinHeight,
                                      float AnchorXLenAdd, float AnchorYLenAdd);
    static float Round(float value);  // to two decimals, halves to the even one
};
