#pragma once
#include "engine/ui/CircularScrollView.h"

struct PlainCell {
    explicit PlainCell(Widget& widget) : widget(widget) {}
    Widget& widget;
};

// A recycling list that holds its records, and whose cells a function fills. The scroll view has the template of the
// cell inside it:
//
//     m_List.emplace(*Find<ScrollView>("m_DeviceScrollView"), [](Widget& cell, const QString& name) {
//         cell.Find<Label>("m_TitleText")->SetText(name);
//     });
//     m_List->Show({"Ada", "Bo"});
template <class Record>
class RecordList : public CircularScrollView<PlainCell, Record> {
public:
    using Fill = std::function<void(Widget& cell, const Record& record)>;
    RecordList(ScrollView& view, Fill fill, int cellCount = 1, QSizeF cellSpace = {0, 16})
        : CircularScrollView<PlainCell, Record>(view, *view.Descendants<WidgetTemplate>().at(0), cellCount, cellSpace),
          m_Fill(std::move(fill)) {}

    void Show(std::vector<Record> records, bool resetPosition = false) {
        m_Records = std::move(records);
        this->Initialize(m_Records, resetPosition);
    }
    const std::vector<Record>& Records() const { return m_Records; }

private:
    void ResetCellData(PlainCell& cell, const Record& record, int) override { m_Fill(cell.widget, record); }
    const Fill m_Fill;
    std::vector<Record> m_Records;
};
