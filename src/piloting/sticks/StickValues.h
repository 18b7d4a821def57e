#pragma once
#include <cstdint>
#include <QPointF>

// From what the thumbs do to what the drone is told.

// One axis of the manual-control record: -1000 to 1000, with a small dead zone around rest.
int16_t OnCountStickValue(qreal value);

struct StickPair {
    QPointF left, right;
};

// A thumb rarely pushes exactly ahead. What points within 15 degrees of an axis counts as that axis at full length:
// with the American hand the right stick in all four directions; with the Japanese hand the left stick to the sides and
// the right one up and down.
StickPair SnapToAxes(const StickPair& sticks, bool useJapaneseHand);
