#pragma once
#include "engine/ui/ScrollView.h"
#include "engine/ui/WidgetTemplate.h"

// Where the cells of a recycling list lie, and which of them show. Cells lie side by side in rows, or in columns when
// the list scrolls sideways; both are called lines here.
class RecyclingLayout {
public:
    RecyclingLayout(ScrollView& view, WidgetTemplate& cellTemplate, int cellCount = 1, QSizeF cellSpace = {0, 0});
    virtual ~RecyclingLayout();
    RecyclingLayout(const RecyclingLayout&) = delete;

    virtual void OnUpdate() = 0;  // once a frame while the view shows

    int CellCount() const { return m_CellCount; }  // in a line
    void SetCellCount(int count);
    void FitCellCount();             // as many as the width allows, with the list in the middle of what it had
    void FitTo(const Widget& area);  // the same once a frame, in an area that may change its size
    QSizeF CellSpace() const { return m_CellSpace; }
    QSizeF CellSize() const { return m_CellSize; }
    int ItemCount() const;  // lines

    // The user dragged the list beyond its end, or turned the wheel there: once a drag, and not within a second after
    // new data.
    UIEvent<> AtBottomEvent;

protected:
    struct Range {
        int first = 0;
        int end = 0;
        bool Contains(int index) const { return index >= first && index < end; }
        bool operator==(const Range&) const = default;
    };

    virtual int RecordCount() const = 0;
    virtual void ReleaseAllCells() = 0;

    Widget* MakeCell();  // hidden
    void Place(Widget& cell, int index) const;
    Range VisibleRecords() const;
    void RecalculateContentSize(bool resetContentPosition);
    void NoteNewData();
    void CheckPaging();
    void Page();

private:
    void OnBeginDrag(const PointerEvent&) { m_BeginDrag = true; }
    void OnEndDrag(const PointerEvent&) { m_BeginDrag = false; }
    bool IsVertical() const { return m_View.Vertical(); }
    qreal Along(QSizeF size) const { return IsVertical() ? size.height() : size.width(); }
    qreal Offset() const { return IsVertical() ? m_View.Offset().y() : m_View.Offset().x(); }
    qreal LineLength() const { return Along(m_CellSize + m_CellSpace); }

    ScrollView& m_View;
    WidgetTemplate& m_CellTemplate;
    Widget* m_SampleCell = nullptr;  // shows how large they are; the first to be used
    QSizeF m_CellSize;
    QSizeF m_CellSpace;
    int m_CellCount;
    qreal m_FittedWidth = 0;  // of the area
    FrameLoop::Connection m_Frame;
    double m_LoadNextPageDelayTime = 0;
    bool m_BeginDrag = false;  // a drag is under way that has not paged yet
};
