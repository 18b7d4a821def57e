#pragma once
#include "engine/data/JsonRecord.h"

// Where the pilot has put the controls of the flight screens, in units of the canvas: those on the left from its lower
// left corner, those on the right from its lower right one.
struct CustomSettings {
    qint16 LeftLookAnchoredPositionX = 497, LeftLookAnchoredPositionY = 200;
    qint16 RightLookAnchoredPositionX = -497, RightLookAnchoredPositionY = 200;
    qint16 LeftFireAnchoredPositionX = 390, LeftFireAnchoredPositionY = 490;
    qint16 RightFireAnchoredPositionX = -390, RightFireAnchoredPositionY = 490;
    qint16 LeftStickAnchoredPositionX = 260, LeftStickAnchoredPositionY = 260;
    qint16 RightStickAnchoredPositionX = -260, RightStickAnchoredPositionY = 260;

    static constexpr auto Fields() {
        return std::tuple{Field("LeftLookAnchoredPositionX", &CustomSettings::LeftLookAnchoredPositionX),
                          Field("LeftLookAnchoredPositionY", &CustomSettings::LeftLookAnchoredPositionY),
                          Field("RightLookAnchoredPositionX", &CustomSettings::RightLookAnchoredPositionX),
                          Field("RightLookAnchoredPositionY", &CustomSettings::RightLookAnchoredPositionY),
                          Field("LeftFireAnchoredPositionX", &CustomSettings::LeftFireAnchoredPositionX),
                          Field("LeftFireAnchoredPositionY", &CustomSettings::LeftFireAnchoredPositionY),
                          Field("RightFireAnchoredPositionX", &CustomSettings::RightFireAnchoredPositionX),
                          Field("RightFireAnchoredPositionY", &CustomSettings::RightFireAnchoredPositionY),
                          Field("LeftStickAnchoredPositionX", &CustomSettings::LeftStickAnchoredPositionX),
                          Field("LeftStickAnchoredPositionY", &CustomSettings::LeftStickAnchoredPositionY),
                          Field("RightStickAnchoredPositionX", &CustomSettings::RightStickAnchoredPositionX),
                          Field("RightStickAnchoredPositionY", &CustomSettings::RightStickAnchoredPositionY)};
    }
};
