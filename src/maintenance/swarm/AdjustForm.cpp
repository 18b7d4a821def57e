#include "maintenance/swarm/AdjustForm.h"

#include "base/forms/Ask.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/RowList.h"
#include "formation/tiles/SwarmTiles.h"
#include "link/DroneManager.h"
#include "maintenance/firmware/AdjustUpgradePanel.h"
#include "maintenance/swarm/AdjustDancePanel.h"
#include "maintenance/swarm/AdjustFlightPanel.h"
#include "maintenance/swarm/AdjustLightPanel.h"
#include "maintenance/swarm/AdjustPlaneIdPanel.h"
#include "play/ProcedureMain.h"

static constexpr int LeastTiles = 8;

AdjustForm::AdjustForm() = default;
AdjustForm::~AdjustForm() = default;

void AdjustForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_FormationItemsRectTransform = Find<Widget>("m_FormationItemsRectTransform");
    m_Tiles = std::make_unique<SwarmTiles>(*Find<RowList>("m_TileParent"), true);
    m_Selection = std::make_unique<DroneSelection>(*m_Tiles, *Find<Button>("m_SelectAllButton"));

    auto flightPanel = std::make_unique<AdjustFlightPanel>(*this, *m_Selection);
    m_AdjustFlightPanel = flightPanel.get();
    AddTab("m_AdjustFlightButton", std::move(flightPanel), true);
    AddTab("m_AdjustLightButton", std::make_unique<AdjustLightPanel>(*this, *m_Selection), true);
    AddTab("m_AdjustPlaneIdButton", std::make_unique<AdjustPlaneIdPanel>(*this));
    AddTab("m_AdjustDanceButton", std::make_unique<AdjustDancePanel>(*this));
    AddTab("m_AdjustUpgradeButton", std::make_unique<AdjustUpgradePanel>(*this));
    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
}

void AdjustForm::AddTab(const char* button, std::unique_ptr<Panel> panel, bool showsDrones) {
    const Tab& tab = m_Tabs.emplace_back(Find<Button>(button), std::move(panel), showsDrones);
    tab.button->onClick.ListenTo([this, &panel = *tab.panel] {
        const bool isAlwaysOpen = &panel == m_AdjustFlightPanel;  // it has the button to land
        if (isAlwaysOpen || !CheckExistFlyingLinkedPlanes()) ShowPanel(panel);
    });
}

void AdjustForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_ProcedureMain = UserDataAs<::ProcedureMain*>(userData).value_or(nullptr);
    if (!m_ProcedureMain) Log::Warning("ProcedureMain is invalid when open AdjustForm.");
    m_AdjustFlightPanel->Initialized(m_ProcedureMain);
    ShowPanel(*m_AdjustFlightPanel);
}

void AdjustForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Tiles->Clear();
}

void AdjustForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    if (m_FormationItemsRectTransform->Active()) ShowOrHideFormationItems();
}

void AdjustForm::ShowOrHideFormationItems() {
    m_Tiles->ShowOrHideFormationItems(LeastTiles, m_ProcedureMain ? m_ProcedureMain->DanceStepInfo.fileId : QString());
    m_Selection->OnUpdate();
}

void AdjustForm::ShowPanel(const Panel& panel) {
    for (const Tab& tab : m_Tabs) {
        const bool isChosen = tab.panel.get() == &panel;
        tab.panel->SetActive(isChosen);
        tab.button->Set("chosen", isChosen);
        if (isChosen) m_FormationItemsRectTransform->SetActive(tab.showsDrones);
    }
    ShowOrHideFormationItems();
    m_Selection->SelectAll(true);
}

void AdjustForm::OnReturnButtonClickEvent() {
    if (!CheckExistFlyingLinkedPlanes()) Close();
}

bool AdjustForm::CheckExistFlyingLinkedPlanes() const {
    const bool isFlying = GameEntry::DroneMgr().PilotInFlight() || m_AdjustFlightPanel->IsAboutToFly();
    if (isFlying) UIExtension::OpenDialog(LandFirst());
    return isFlying;
}
