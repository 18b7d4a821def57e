#include "piloting/gallery/PhotoScrollView.h"

#include "piloting/gallery/PhotographsForm.h"

PhotoScrollView::PhotoScrollView(PhotographsForm& form, ScrollView& view, WidgetTemplate& cellTemplate)
    : CircularScrollView(view, cellTemplate, 4, {24, 24}), m_PhotographsForm(form) {}

void PhotoScrollView::ResetCellData(PhotoItem& cell, const SnapInfo& record, int) {
    cell.Initialize(m_PhotographsForm, record.ConvertSnapInfo(m_PhotographsForm.DroneAddress()));
}
