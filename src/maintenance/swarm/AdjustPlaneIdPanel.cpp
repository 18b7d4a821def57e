#include "maintenance/swarm/AdjustPlaneIdPanel.h"

#include "base/forms/Ask.h"
#include "base/GameEntry.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"
#include "formation/tiles/SwarmTiles.h"

#include <algorithm>
#include <numeric>
#include <random>

static constexpr int MostTiles = 25;
static constexpr double SecondsOfResults = 5;

AdjustPlaneIdPanel::AdjustPlaneIdPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_AdjustPlaneIdPanel")),
      m_QRItemsParent(Find<RowList>("m_QRItemsParent")),
      m_NoDronesPanel(Find<Widget>("m_NoDronesPanel")),
      m_UpdatePlaneIDPanel(form.Root()->Find<Widget>("m_UpdatePlaneIDPanel")) {
    OnClick("m_RandomIdButton", [this] { OnRandomIdButtonClickEvent(); });
    m_UpdatePlaneIDPanel->Find<Button>("m_ConfirmButton")->onClick.ListenTo([this] { Start(ShowResults()); });
    m_UpdatePlaneIDPanel->Find<Button>("m_CancelButton")->onClick.ListenTo([this] { OnCancelButtonClickEvent(); });
}

void AdjustPlaneIdPanel::OnDisable() {
    m_ShownResults.clear();
    UpdatePlaneIDPanel(false, false);
}

void AdjustPlaneIdPanel::OnUpdate(float, float) {
    const NumberDeal::LinkedPlanes planes = SwarmTiles::LinkedPlanesById();
    const auto& tiles = m_QRItemsParent->SetCount(std::min(int(planes.size()), MostTiles));
    for (size_t i = 0; i < tiles.size(); ++i) {
        tiles[i]->Find<Label>("m_PlaneIdText")->SetText(QString::number(planes[i]->PlaneID()));
        const auto result = m_ShownResults.find(planes[i]->SN());
        const bool hasResult = result != m_ShownResults.end();
        tiles[i]->Set("succeeded", hasResult && result->second);
        tiles[i]->Set("failed", hasResult && !result->second);
    }
    m_NoDronesPanel->SetActive(planes.empty());
    Find<Button>("m_RandomIdButton")->SetInteractable(!planes.empty());
}

void AdjustPlaneIdPanel::OnRandomIdButtonClickEvent() {
    Ask("62303", "62304", [this] { RandomPlaneID(); });
}

void AdjustPlaneIdPanel::RandomPlaneID() {
    NumberDeal::LinkedPlanes planes = SwarmTiles::LinkedPlanesById();
    if (planes.empty()) return;
    StopRoutines();
    m_ShownResults.clear();
    Start(DealNumbers(std::move(planes)));
}

static std::vector<int16_t> RandomOrder(size_t count) {
    std::vector<int16_t> ids(count);
    std::iota(ids.begin(), ids.end(), 0);
    std::ranges::shuffle(ids, std::mt19937(std::random_device()()));
    return ids;
}

Routine AdjustPlaneIdPanel::DealNumbers(NumberDeal::LinkedPlanes planes) {
    UpdatePlaneIDPanel(true, false);
    std::vector<int16_t> newIds = RandomOrder(planes.size());
    co_await m_Deal.Run(std::move(planes), std::move(newIds));
    const NumberDeal::Results results = m_Deal.CurrentResults();
    const bool isSuccess = std::ranges::all_of(results, [](const auto& entry) { return entry.second; });
    if (isSuccess) {
        UpdatePlaneIDPanel(true, true);
    } else {
        co_await ShowResults();
    }
}

Routine AdjustPlaneIdPanel::ShowResults() {
    UpdatePlaneIDPanel(false, false);
    m_ShownResults = m_Deal.CurrentResults();
    co_await RealSeconds(SecondsOfResults);
    m_ShownResults.clear();
}

void AdjustPlaneIdPanel::OnCancelButtonClickEvent() {
    StopRoutines();
    UpdatePlaneIDPanel(false, false);
}

void AdjustPlaneIdPanel::UpdatePlaneIDPanel(bool active, bool success) {
    m_UpdatePlaneIDPanel->SetActive(active);
    m_UpdatePlaneIDPanel->Set("success", success);
}
