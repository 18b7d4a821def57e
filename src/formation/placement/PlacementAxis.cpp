#include "formation/placement/PlacementAxis.h"

#include <algorithm>
#include <set>

static constexpr qreal Step = 350, Room = 3300;

PlacementAxis::PlacementAxis(const std::vector<float>& places) {
    const std::set<float> lines(places.begin(), places.end());
    if (lines.empty()) return;
    m_Lines = int(lines.size());
    m_First = m_Next = places.front();
    m_Smallest = *lines.begin();
    m_Largest = *lines.rbegin();
    if (m_Lines == 1) return;
    const auto above = lines.upper_bound(m_First);
    m_Next = above != lines.end() ? *above : *std::prev(lines.end(), 2);
}

qreal PlacementAxis::PlanLength() const {
    if (m_Lines < 2) return 0;
    return std::min(Room, Step * std::max(1, 10 / m_Lines) * (m_Lines - 1));
}

qreal PlacementAxis::PlanPosition(float place) const {
    if (m_Lines < 2) return 0;
    return PlanLength() * ((place - m_Smallest) / (m_Largest - m_Smallest) - 0.5);
}

qreal PlacementAxis::PlanRange(float flightRange) const {
    return m_Largest > 0 ? std::min(Room, PlanLength() * flightRange / m_Largest) : PlanLength();
}
