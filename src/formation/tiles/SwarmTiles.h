#pragma once
#include "formation/tiles/FormationItem.h"
#include "link/device/LinkedPlane.h"

class RowList;

// The tiles of all linked drones, by their numbers, and empty ones for those that a show still lacks.
class SwarmTiles {
public:
    // With `multiSelect`, a touch selects a drone beside the others, or deselects it.
    explicit SwarmTiles(RowList& list, bool multiSelect = false) : m_List(list), m_MultiSelect(multiSelect) {}

    // Once a frame. The drones are compared with this show; without one with that which most of them hold. While it is
    // still to be uploaded, nothing is wrong with a drone that lacks it.
    void ShowOrHideFormationItems(int leastCount, const QString& danceFileId);
    void Clear();

    using LinkedPlanes = std::vector<std::shared_ptr<LinkedPlane>>;
    static LinkedPlanes LinkedPlanesById();  // all that are linked now
    const LinkedPlanes& SortedLinkedPlanes() const { return m_SortedLinkedPlanes; }
    const std::vector<FormationItem*>& FormationItems() const { return m_FormationItems; }  // those that show

    UIEvent<FormationItem&> InfoButtonClickEvent;  // one was selected

private:
    void SetCount(int count);
    void Bind(const std::vector<std::shared_ptr<NetDevice>>& selected);
    void CompareDrones(const QString& danceFileId) const;

    RowList& m_List;
    const bool m_MultiSelect;
    std::vector<std::unique_ptr<FormationItem>> m_Made;
    std::vector<FormationItem*> m_FormationItems;
    LinkedPlanes m_SortedLinkedPlanes;
};
