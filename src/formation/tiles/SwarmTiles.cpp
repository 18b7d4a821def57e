/*
 * Lays out a tile for each linked drone, sorted by number, and judges the drones against what most
 * of the swarm share. ShowOrHideFormationItems runs the steps each frame: sort the drones,
 * remember the selected ones, fit the number of tiles, hand out the drones again, compare them.
 * Tiles are kept in m_Made once made, and m_FormationItems points to the leading ones that show.
 */
#include "formation/tiles/SwarmTiles.h"

#include "base/GameEntry.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/RowList.h"
#include "link/DroneManager.h"
#include "play/ProcedureMain.h"

#include <algorithm>

SwarmTiles::LinkedPlanes SwarmTiles::LinkedPlanesById() {
    LinkedPlanes planes;
    for (const auto& [address, plane] : GameEntry::DroneMgr().UdpPlaneDict()) planes.push_back(plane);
    std::ranges::stable_sort(planes, {}, [](const auto& plane) { return plane->PlaneID(); });
    return planes;
}

void SwarmTiles::ShowOrHideFormationItems(int leastCount, const QString& danceFileId) {
    m_SortedLinkedPlanes = LinkedPlanesById();
    std::vector<std::shared_ptr<NetDevice>> selected;
    // Must come before SetCount, whose Shutdown clears Selected on the tiles it hides, and before
    // Bind, which gives tiles other drones.
    for (const FormationItem* item : m_FormationItems)
        if (item->Selected) selected.push_back(item->NetDevice());
    // With leastCount 8 and 5 drones, 8 tiles show and the last 3 are empty; with 10 drones, 10
    // show.
    SetCount(std::max(leastCount, int(m_SortedLinkedPlanes.size())));
    Bind(selected);
    CompareDrones(danceFileId);
}

// A drone that joins may move the tiles on: selected is the drone, not its place.
void SwarmTiles::Bind(const std::vector<std::shared_ptr<NetDevice>>& selected) {
    for (size_t i = 0; i < m_FormationItems.size(); ++i) {
        const auto drone = i < m_SortedLinkedPlanes.size() ? m_SortedLinkedPlanes[i]->NetDevice() : nullptr;
        m_FormationItems[i]->Initialize(drone, m_MultiSelect);
        // The check of drone matters: an empty tile that was clicked puts a null into selected,
        // which would match other empty tiles.
        m_FormationItems[i]->Selected = drone && std::ranges::count(selected, drone);
    }
}

void SwarmTiles::Clear() {
    SetCount(0);
    m_SortedLinkedPlanes.clear();
}

// The list hides its last rows and shows them again in the same order, so that each tile stays with its row.
void SwarmTiles::SetCount(int count) {
    if (int(m_FormationItems.size()) == count) return;
    const std::vector<Widget*>& rows = m_List.SetCount(count);
    while (int(m_Made.size()) < count) {
        // The tile's button handler captures its address, so tiles live behind unique_ptr and stay
        // put when m_Made grows.
        m_Made.push_back(std::make_unique<FormationItem>(*rows[m_Made.size()]));
        m_Made.back()->InfoButtonClickEvent.ListenTo(
            [this](FormationItem& item) { InfoButtonClickEvent.Invoke(item); });
    }
    m_FormationItems.clear();
    for (int i = 0; i < int(m_Made.size()); ++i) {
        if (i < count) {
            m_FormationItems.push_back(m_Made[i].get());
        } else {
            m_Made[i]->Shutdown();
        }
    }
}

void SwarmTiles::CompareDrones(const QString& danceFileId) const {
    const Fleet::MaxSameValue common = GameEntry::DroneMgr().GetMaxSameValue();
    const ProcedureMain& main = *GameEntry::Procedure().GetState<ProcedureMain>();
    const QString& reference = danceFileId.isEmpty() ? common.maxSameDanceFileID : danceFileId;
    for (FormationItem* item : m_FormationItems) {
        const NetDevice* drone = item->NetDevice().get();
        const bool sameFirmware = drone && drone->FirmwareVersion() == common.maxSameFirmware &&
                                  drone->SystemVersion() == common.maxSameSystem;
        const bool sameDance = drone && drone->DanceFileID() == reference;
        const bool isUnique = !std::ranges::count(common.samePlaneIDList, item->PlaneID());
        // This flag and the next feed GetReadiness, so they are set before OnUpdate.
        item->UploadDanceFailure = drone && main.LacksDance && main.LacksDance(*drone);
        item->WaitsForDance = main.IsUploadToCome && sameFirmware && isUnique && !sameDance;
        item->OnUpdate(sameFirmware && sameDance && isUnique, sameFirmware, sameDance);
    }
}
