#include "engine/ui/RowList.h"

#include "engine/ui/WidgetTemplate.h"

#include <algorithm>

const std::vector<Widget*>& RowList::SetCount(int count) {
    while (Count() > std::max(count, 0)) RemoveRow(m_Rows.back());
    while (Count() < count) AddRow();
    return m_Rows;
}

Widget* RowList::AddRow() {
    Widget* row = nullptr;
    if (m_Free.empty()) {
        row = WidgetTemplate::Instantiate(*m_Template, m_Container ? *m_Container : *this);
    } else {
        row = m_Free.back();
        m_Free.pop_back();
        row->SetAsLastSibling();
        row->SetActive(true);
    }
    m_Rows.push_back(row);
    emit CountChanged();
    return row;
}

void RowList::RemoveRow(Widget* row) {
    const auto known = std::ranges::find(m_Rows, row);
    if (known == m_Rows.end()) return;
    m_Rows.erase(known);
    m_Free.push_back(row);
    row->SetActive(false);
    emit CountChanged();
}
