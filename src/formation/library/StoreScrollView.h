#pragma once
#include "engine/ui/CircularScrollView.h"
#include "formation/library/StoreItem.h"

// The list of the library.
class StoreScrollView : public CircularScrollView<StoreItem, DanceStepInfo> {
public:
    StoreScrollView(StoreForm& form, ScrollView& view)
        : CircularScrollView(view, *view.Descendants<WidgetTemplate>().at(0), 4, {24, 24}), m_Form(form) {}

private:
    void ResetCellData(StoreItem& cell, const DanceStepInfo& record, int) override { cell.Initialize(m_Form, record); }
    StoreForm& m_Form;
};
