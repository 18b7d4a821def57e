#include "maintenance/swarm/DroneSelection.h"

#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "engine/ui/Button.h"
#include "formation/tiles/SwarmTiles.h"
#include "link/DroneManager.h"

#include <algorithm>

DroneSelection::DroneSelection(const SwarmTiles& tiles, Button& selectAllButton)
    : m_Tiles(tiles), m_SelectAllButton(selectAllButton) {
    selectAllButton.onClick.ListenTo([this] {
        SelectAll(!IsAllSelected());
        onSelectAll.Invoke();
    });
}

void DroneSelection::OnUpdate() const { m_SelectAllButton.Set("allSelected", IsAllSelected()); }

void DroneSelection::SelectAll(bool selected) const {
    for (FormationItem* item : m_Tiles.FormationItems()) item->Selected = selected && item->NetDevice();
}

bool DroneSelection::IsAllSelected() const {
    const size_t count = GetSelectedNetDevices().size();
    return count > 0 && count == m_Tiles.SortedLinkedPlanes().size();
}

DroneSelection::Drones DroneSelection::GetSelectedNetDevices() const {
    Drones drones;
    for (const FormationItem* item : m_Tiles.FormationItems()) {
        if (item->Selected && item->NetDevice()) drones.push_back(item->NetDevice());
    }
    return drones;
}

bool DroneSelection::NoneDeviceSelected() const {
    const bool isNone = GetSelectedNetDevices().empty();
    if (isNone) ShowTip("62008");
    return isNone;
}

bool DroneSelection::AllSameDanceFileID() const {
    return std::ranges::all_of(m_Tiles.FormationItems(),
                               [](const FormationItem* item) { return !item->Selected || item->SameDanceName; });
}

bool DroneSelection::AllHaveLatestDance() const {
    return std::ranges::none_of(m_Tiles.FormationItems(),
                                [](const FormationItem* item) { return item->Selected && item->UploadDanceFailure; });
}

PlaneIds AllPlaneIds() {
    const Fleet::IdRange ids = GameEntry::DroneMgr().GetZeroLinkedPlaneAndStartEndId();
    return PlaneIds(ids.startId, ids.endId);
}
