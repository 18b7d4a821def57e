#pragma once
#include "engine/scene/Ref.h"
#include "engine/ui/CircularScrollView.h"

class Drone;
class Label;

// One row of the list: the number of a drone in its show, and where it is.
class DancePositionItem {
public:
    explicit DancePositionItem(Widget& row);
    void Initialize(const Drone& drone);

private:
    Label *m_IDText, *m_XPositionText, *m_YPositionText, *m_ZPositionText;
};

// Where the drones of a show are at the moment, in centimetres as the show has them: z is the height.
class DancePositionList : public CircularScrollView<DancePositionItem, Ref<Drone>> {
public:
    explicit DancePositionList(ScrollView& view);
    void Show(const std::vector<Ref<Drone>>& drones);  // once a frame

private:
    void ResetCellData(DancePositionItem& row, const Ref<Drone>& drone, int) override;
    std::vector<Ref<Drone>> m_Drones;
};
