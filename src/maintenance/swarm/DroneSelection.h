#pragma once
#include "engine/ui/UIEvent.h"
#include "link/command/FormationCommands.h"
#include "link/device/NetDevice.h"

class Button;
class SwarmTiles;

// The drones of the grid that a button is meant for: all of them at first, then those whose tiles the user marks.
class DroneSelection {
public:
    DroneSelection(const SwarmTiles& tiles, Button& selectAllButton);

    void OnUpdate() const;  // once a frame, after the tiles
    void SelectAll(bool selected) const;

    using Drones = std::vector<std::shared_ptr<NetDevice>>;
    Drones GetSelectedNetDevices() const;  // by number
    bool NoneDeviceSelected() const;       // and the user is told
    bool AllSameDanceFileID() const;
    bool AllHaveLatestDance() const;  // none has missed its upload

    UIEvent<> onSelectAll;  // the user has pressed the button for it

private:
    bool IsAllSelected() const;

    const SwarmTiles& m_Tiles;
    Button& m_SelectAllButton;
};

// The numbers of all linked drones: what is said to the whole swarm names these, whoever gets it.
PlaneIds AllPlaneIds();

template <class Record>
void SendTo(const DroneSelection::Drones& drones, const Record& command) {
    for (const auto& drone : drones) drone->TCP_SendML(command);
}
