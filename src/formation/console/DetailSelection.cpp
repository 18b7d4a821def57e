#include "formation/console/DetailSelection.h"

#include "base/panels/TouchedOutside.h"
#include "formation/tiles/SwarmTiles.h"
#include "link/command/FormationCommands.h"

#include <algorithm>

// A drone that is operated shows it with its light.
static void OperateFormationDrones(const SwarmTiles& tiles, const NetDevice* selected) {
    for (const auto& plane : tiles.SortedLinkedPlanes()) {
        const bool isSelected = plane->NetDevice().get() == selected;
        plane->TCP_SendML(CommunicationMgr::MavLink::GetFormationCmd_OPERATE(isSelected, plane->PlaneID()));
    }
}

DetailSelection::DetailSelection(FormationForm& form, SwarmTiles& tiles)
    : m_Form(form), m_Tiles(tiles), m_DetailPanel(form) {
    m_Tiles.InfoButtonClickEvent.ListenTo([this](const FormationItem& item) { Select(item); });
    m_DetailPanel.CloseFormationDetailPanelEvent.ListenTo([this] { Clear(); });
}

void DetailSelection::Select(const FormationItem& item) {
    m_DetailPanel.Initialize(item);
    m_Form.Root()->Set("detailShown", true);
    OperateFormationDrones(m_Tiles, item.NetDevice().get());
}

void DetailSelection::Clear() {
    if (m_DetailPanel.NetDevice()) OperateFormationDrones(m_Tiles, nullptr);
    m_DetailPanel.Shutdown();
    m_Form.Root()->Set("detailShown", false);
}

// Another drone that joins may move the tiles on: the panel stays with its drone.
void DetailSelection::OnUpdate() {
    const auto& selected = m_DetailPanel.NetDevice();
    const FormationItem* shown = nullptr;
    for (FormationItem* item : m_Tiles.FormationItems()) {
        item->Selected = selected && item->NetDevice() == selected;
        if (item->Selected) shown = item;
    }
    if (!selected) return;
    if (!shown || IsTouchedElsewhere()) return Clear();
    m_DetailPanel.Refresh(*shown);
}

bool DetailSelection::IsTouchedElsewhere() const {
    std::vector<const Widget*> parts{&m_DetailPanel.Root(), &m_DetailPanel.Editor()};
    for (const FormationItem* item : m_Tiles.FormationItems()) {
        if (item->NetDevice()) parts.push_back(&item->Root());
    }
    return TouchedOutside(*m_Form.Root(), parts);
}
