#pragma once
#include <QVector3D>
#include <vector>

// A line through points, measured by its length.
class Polyline {
public:
    explicit Polyline(std::vector<QVector3D> points);  // at least one
    QVector3D At(double part) const;                   // 0 is the first point, 1 the last

private:
    std::vector<QVector3D> m_Points;
    std::vector<double> m_Distances;  // from the start to each point
};
