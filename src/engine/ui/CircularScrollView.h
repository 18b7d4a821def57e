#pragma once
#include "engine/ui/RecyclingLayout.h"

#include <map>
#include <memory>
#include <stdexcept>

// A list of any number of records that makes cells only for those in view, and takes them up again for others:
//
//     class NoticeScrollView : public CircularScrollView<NoticeItem, NoticeInfo> {
//         void ResetCellData(NoticeItem& cell, const NoticeInfo& record, int dataIndex) override { … }
//     };
//
// A cell is the logic of one copy of the template; its constructor takes that widget.
template <class Cell, class Record>
class CircularScrollView : public RecyclingLayout {
public:
    using RecyclingLayout::RecyclingLayout;

    // The records stay with the caller, who calls Refresh after changing them.
    void Initialize(const std::vector<Record>& infos, bool resetPosition) {
        m_Infos = &infos;
        NoteNewData();
        Refresh(resetPosition);
    }
    void Initialize(std::vector<Record>&& infos, bool resetPosition) = delete;
    const std::vector<Record>* Infos() const { return m_Infos; }

    void OnUpdate() override {
        if (m_Infos) UpdateDisplay();
        CheckPaging();
    }
    void Refresh(bool resetContentPosition) {
        if (!m_Infos) return;
        RecalculateContentSize(resetContentPosition);
        UpdateDisplay();
        RefreshScrollViewData();
    }
    void RefreshScrollViewData() {  // shows the records in view again
        for (auto& [index, item] : m_Shown) ResetCellData(*item.cell, (*m_Infos)[index], index);
    }
    void ElementAtDataChange(int index) {  // shows one record again, if it is in view
        if (index < 0 || index >= RecordCount()) throw std::out_of_range("错误,索引越界...");
        if (const auto item = m_Shown.find(index); item != m_Shown.end()) {
            ResetCellData(*item->second.cell, (*m_Infos)[index], index);
        }
    }

    Cell* CellAt(int index) const {  // none while that record is out of view
        const auto item = m_Shown.find(index);
        return item == m_Shown.end() ? nullptr : item->second.cell.get();
    }
    int LivingCells() const { return int(m_Shown.size() + m_Pool.size()); }

protected:
    virtual void ResetCellData(Cell& cell, const Record& record, int dataIndex) = 0;

private:
    struct Item {
        Widget* widget;
        std::unique_ptr<Cell> cell;
    };

    int RecordCount() const override { return m_Infos ? int(m_Infos->size()) : 0; }

    void UpdateDisplay() {
        const Range visible = VisibleRecords();
        if (visible == m_Visible) return;
        m_Visible = visible;
        for (auto item = m_Shown.begin(); item != m_Shown.end();) {
            item = visible.Contains(item->first) ? std::next(item) : Release(item);
        }
        for (int index = visible.first; index < visible.end; ++index) {
            if (!m_Shown.contains(index)) ShowCell(index);
        }
    }

    void ShowCell(int index) {
        if (m_Pool.empty()) {
            Widget* widget = MakeCell();
            m_Pool.push_back({widget, std::make_unique<Cell>(*widget)});
        }
        Item& item = m_Shown[index] = std::move(m_Pool.back());
        m_Pool.pop_back();
        Place(*item.widget, index);
        item.widget->SetActive(true);
        ResetCellData(*item.cell, (*m_Infos)[index], index);
    }

    typename std::map<int, Item>::iterator Release(typename std::map<int, Item>::iterator item) {
        item->second.widget->SetActive(false);
        m_Pool.push_back(std::move(item->second));
        return m_Shown.erase(item);
    }

    void ReleaseAllCells() override {
        m_Visible = {};
        while (!m_Shown.empty()) Release(m_Shown.begin());
    }

    const std::vector<Record>* m_Infos = nullptr;
    Range m_Visible;              // records
    std::map<int, Item> m_Shown;  // by record
    std::vector<Item> m_Pool;
};
