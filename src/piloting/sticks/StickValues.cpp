/*
 * Cuts stick deflections down to whole command values, and turns nearly straight stick directions
 * onto their axis by angle alone, keeping the length.
 */
#include "piloting/sticks/StickValues.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>
#include <numbers>

int16_t OnCountStickValue(qreal value) { return std::abs(value) > 0.05 ? static_cast<int16_t>(value * 1000) : 0; }

namespace {

constexpr QPointF Up(0, 1), Down(0, -1), Left(-1, 0), Right(1, 0);

QPointF Snap(QPointF stick, std::initializer_list<QPointF> directions) {
    constexpr qreal Tolerance = 15 * std::numbers::pi / 180;
    const qreal length = std::hypot(stick.x(), stick.y());
    if (length == 0) return stick;
    const auto isNear = [&](QPointF direction) {
        // Rounding can push the quotient just past 1, where acos gives NaN and the comparison
        // fails even for a stick exactly on the axis.
        return std::acos(std::clamp(QPointF::dotProduct(stick, direction) / length, -1.0, 1.0)) <= Tolerance;
    };
    const auto* direction = std::ranges::find_if(directions, isNear);
    // A stick at (0.1, 0.9) is about 6 degrees off Up and becomes (0, 0.906).
    return direction == directions.end() ? stick : *direction * length;
}

}  // namespace

StickPair SnapToAxes(const StickPair& sticks, bool useJapaneseHand) {
    if (!useJapaneseHand) return {sticks.left, Snap(sticks.right, {Up, Down, Left, Right})};
    return {Snap(sticks.left, {Left, Right}), Snap(sticks.right, {Up, Down})};
}
