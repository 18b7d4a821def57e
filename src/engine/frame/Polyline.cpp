#include "engine/frame/Polyline.h"

#include <algorithm>

Polyline::Polyline(std::vector<QVector3D> points) : m_Points(std::move(points)), m_Distances{0} {
    for (size_t i = 1; i < m_Points.size(); ++i) {
        m_Distances.push_back(m_Distances.back() + m_Points[i].distanceToPoint(m_Points[i - 1]));
    }
}

QVector3D Polyline::At(double part) const {
    if (part >= 1) return m_Points.back();
    const double distance = part * m_Distances.back();
    const auto next = std::ranges::upper_bound(m_Distances, distance);
    if (next == m_Distances.begin()) return m_Points.front();
    if (next == m_Distances.end()) return m_Points.back();
    const size_t i = next - m_Distances.begin();
    const double ahead = (distance - m_Distances[i - 1]) / (m_Distances[i] - m_Distances[i - 1]);
    return m_Points[i - 1] + (m_Points[i] - m_Points[i - 1]) * float(ahead);
}
