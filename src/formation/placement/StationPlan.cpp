#include "formation/placement/StationPlan.h"

#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

#include <algorithm>
#include <cmath>

static QString Metres(qreal metres) { return Format("{0:F2}m", metres); }

StationPlan::StationPlan(Widget& panel)
    : m_Frame(*panel.Find<Widget>("m_StationFrame")),
      m_StationImages(panel.FindAll<Widget>("m_StationImage")),
      m_Layouts{{panel.Find<Toggle>("m_Toggle4"), panel.Find<Widget>("m_Distances4"), {0, 1, 2, 3}, 1, 1},
                {panel.Find<Toggle>("m_Toggle6"), panel.Find<Widget>("m_Distances6"), {0, 1, 2, 3, 5, 7}, 1, 2},
                {panel.Find<Toggle>("m_Toggle8"), panel.Find<Widget>("m_Distances8"), {0, 1, 2, 3, 4, 5, 6, 7}, 2, 2}} {
    for (const Layout& layout : m_Layouts) {
        layout.toggle->onValueChanged.ListenTo([this, &layout](bool isOn) {
            if (isOn) ShowLayout(layout);
        });
    }
}

void StationPlan::Show(const PlacementAxis& columns, const PlacementAxis& rows, QSizeF stationRange) {
    m_StationRange = stationRange;
    m_Layouts.front().toggle->SetIsOn(true);
    ShowLayout(m_Layouts.front());

    const QPointF centre(m_Frame.width() / 2, m_Frame.height() / 2);
    const QPointF drone = centre + QPointF(columns.PlanPosition(columns.First()), rows.PlanPosition(rows.First()));
    const QPointF neighbours = centre + QPointF(columns.PlanPosition(columns.Next()), rows.PlanPosition(rows.Next()));
    static constexpr float Least = 0.5f;  // metres from a station to a drone
    ShowBar("m_StationToDroneInX", {0, drone.y()}, drone, std::max(Least, columns.First()));
    ShowBar("m_StationToDroneInY", {drone.x(), 0}, drone, std::max(Least, rows.First()));
    ShowBar("m_DroneToDroneInX", drone, {neighbours.x(), drone.y()}, std::abs(columns.Next() - columns.First()));
    ShowBar("m_DroneToDroneInY", drone, {drone.x(), neighbours.y()}, std::abs(rows.Next() - rows.First()));
}

// Between two points that differ along one axis; points origin lower left of the frame.
void StationPlan::ShowBar(const char* name, QPointF from, QPointF to, float metres) const {
    static constexpr qreal Width = 10;
    Widget* bar = m_Frame.Find<Widget>(name);
    const QPointF length = to - from;
    bar->SetActive(from != to);
    bar->SetAnchoredPosition((from + to) / 2);
    bar->SetSizeDelta({std::max(Width, std::abs(length.x())), std::max(Width, std::abs(length.y()))});
    bar->Find<Label>("m_DistanceText")->SetText(Metres(metres));
}

void StationPlan::ShowLayout(const Layout& layout) const {
    for (const Layout& other : m_Layouts) other.distances->SetActive(&other == &layout);
    for (Widget* station : m_StationImages) station->SetActive(false);
    for (size_t number = 0; number < layout.stations.size(); ++number) {
        Widget* station = m_StationImages.at(layout.stations[number]);
        station->SetActive(true);
        station->Find<Label>("m_StationIDText")->SetText(QString::number(number));
    }
    const qreal inX = m_StationRange.width() / layout.partsInX, inY = m_StationRange.height() / layout.partsInY;
    const auto texts = layout.distances->FindAll<Label>("m_DistanceText");  // the side along y comes first
    for (int i = 0; i < int(texts.size()); ++i) texts[i]->SetText(Metres(i < layout.partsInY ? inY : inX));
}
