#pragma once
#include "base/forms/UGuiForm.h"
#include "maintenance/swarm/DroneSelection.h"

class AdjustFlightPanel;
class ProcedureMain;
class SwarmTiles;

// Tends all drones of a swarm at once: test flights, lights, numbers, landing on a low battery, and firmware.
class AdjustForm : public UGuiForm {
public:
    AdjustForm();
    ~AdjustForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    struct Tab {
        Button* button;
        std::unique_ptr<Panel> panel;
        bool showsDrones;
    };
    void AddTab(const char* button, std::unique_ptr<Panel> panel, bool showsDrones = false);
    void ShowPanel(const Panel& panel);
    void ShowOrHideFormationItems();
    void OnReturnButtonClickEvent();
    bool CheckExistFlyingLinkedPlanes() const;  // and the user is told to land first

    const ProcedureMain* m_ProcedureMain = nullptr;
    std::unique_ptr<SwarmTiles> m_Tiles;
    std::unique_ptr<DroneSelection> m_Selection;
    std::vector<Tab> m_Tabs;
    AdjustFlightPanel* m_AdjustFlightPanel = nullptr;
    Widget* m_FormationItemsRectTransform = nullptr;
};
