#pragma once
#include "formation/placement/PlacementAxis.h"

#include <QSizeF>
#include <vector>

class Label;
class Toggle;
class Widget;

// What the plan of a show by base stations has besides its drones: 4, 6 or 8 stations around them, and the distances to
// measure on the floor.
class StationPlan {
public:
    explicit StationPlan(Widget& panel);
    void Show(const PlacementAxis& columns, const PlacementAxis& rows, QSizeF stationRange);  // metres

private:
    struct Layout {
        Toggle* toggle;
        Widget* distances;
        std::vector<int> stations;  // that show, in the order of their numbers
        int partsInX, partsInY;     // of a side, from station to station
    };
    void ShowLayout(const Layout& layout) const;
    void ShowBar(const char* name, QPointF from, QPointF to, float metres) const;

    Widget& m_Frame;  // with a station in each corner
    const std::vector<Widget*> m_StationImages;
    const std::vector<Layout> m_Layouts;
    QSizeF m_StationRange;
};
