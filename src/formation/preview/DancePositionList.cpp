#include "formation/preview/DancePositionList.h"

#include "base/entity/Drone.h"
#include "engine/data/TextFormat.h"
#include "engine/scene/Node.h"
#include "engine/ui/Label.h"

DancePositionItem::DancePositionItem(Widget& row)
    : m_IDText(row.Find<Label>("m_IDText")),
      m_XPositionText(row.Find<Label>("m_XPositionText")),
      m_YPositionText(row.Find<Label>("m_YPositionText")),
      m_ZPositionText(row.Find<Label>("m_ZPositionText")) {}

void DancePositionItem::Initialize(const Drone& drone) {
    const QVector3D position = drone.GetNode().Position() * 100;
    m_IDText->SetText(Format("{0:D2}", drone.DroneData().DanceID));
    m_XPositionText->SetText(Format("{0:F0}", position.x()));
    m_YPositionText->SetText(Format("{0:F0}", position.z()));
    m_ZPositionText->SetText(Format("{0:F0}", position.y()));
}

DancePositionList::DancePositionList(ScrollView& view)
    : CircularScrollView(view, *view.Descendants<WidgetTemplate>().at(0)) {}

void DancePositionList::Show(const std::vector<Ref<Drone>>& drones) {
    if (drones.size() != m_Drones.size()) {
        m_Drones = drones;
        Initialize(m_Drones, true);
    } else {
        RefreshScrollViewData();
    }
}

void DancePositionList::ResetCellData(DancePositionItem& row, const Ref<Drone>& drone, int) {
    if (drone) row.Initialize(*drone);
}
