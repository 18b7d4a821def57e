#pragma once
#include <QtGlobal>
#include <vector>

// How the drones of a show by base stations lie along one axis of their plan: in columns along x, in rows along y. The
// plan spreads them over the room that it has, whatever the distances on the floor.
class PlacementAxis {
public:
    explicit PlacementAxis(const std::vector<float>& places);  // metres, one a drone

    float First() const { return m_First; }  // where drone 0 stands
    float Next() const { return m_Next; }    // the line beside that of drone 0; the same when there is none

    // In the units of the plan.
    qreal PlanLength() const;                  // from the first line to the last
    qreal PlanPosition(float place) const;     // from the middle of the drones
    qreal PlanRange(float flightRange) const;  // of what the show needs in metres

private:
    int m_Lines = 0;
    float m_First = 0, m_Next = 0;
    float m_Smallest = 0, m_Largest = 0;
};
