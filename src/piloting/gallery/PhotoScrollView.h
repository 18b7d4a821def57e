#pragma once
#include "engine/ui/CircularScrollView.h"
#include "piloting/gallery/PhotoItem.h"

// The gallery's list. The records stay as the drone sent them; each cell gets a converted copy.
class PhotoScrollView : public CircularScrollView<PhotoItem, SnapInfo> {
public:
    PhotoScrollView(PhotographsForm& form, ScrollView& view, WidgetTemplate& cellTemplate);

private:
    void ResetCellData(PhotoItem& cell, const SnapInfo& record, int dataIndex) override;
    PhotographsForm& m_PhotographsForm;
};
