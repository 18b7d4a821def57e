#pragma once
#include "engine/ui/FormLogic.h"
#include "maintenance/swarm/NumberDeal.h"

class RowList;

// The numbers of the swarm, and new ones for everybody, dealt out at random.
class AdjustPlaneIdPanel : public Panel {
public:
    explicit AdjustPlaneIdPanel(FormLogic& form);

private:
    void OnDisable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnRandomIdButtonClickEvent();
    void RandomPlaneID();
    Routine DealNumbers(NumberDeal::LinkedPlanes planes);
    Routine ShowResults();
    void OnCancelButtonClickEvent();
    void UpdatePlaneIDPanel(bool active, bool success);

    NumberDeal m_Deal;
    NumberDeal::Results m_ShownResults;  // of the latest deal, for a while
    RowList* m_QRItemsParent;
    Widget* m_NoDronesPanel;
    Widget* m_UpdatePlaneIDPanel;
};
