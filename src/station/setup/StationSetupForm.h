#pragma once
#include "base/forms/UGuiForm.h"
#include "station/packets/PacketListener.h"
#include "station/setup/ModifyStationPanel.h"
#include "station/setup/StationItem.h"

class RowList;

// Lists the base stations with all that they tell of themselves, and changes their numbers, their channel and their
// firmware.
class StationSetupForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void AddListeners();
    void ShowOrHideStationItems();
    void OnModifyIDButtonClickEvent(int stationID) const;
    void OnStationBandButtonClickEvent() const;
    void OnRescanButtonClickEvent();
    void OnUpgradeStationButtonClickEvent();

    std::optional<double> m_NextRescan;  // as soon as which a rescan is accepted again, in steady time
    RowList* m_List = nullptr;
    std::vector<std::unique_ptr<StationItem>> m_StationItems;  // of all rows, those that are hidden as well
    std::unique_ptr<ModifyStationPanel> m_ModifyStationPanel;
    std::vector<PacketListener> m_Listeners;
};
