#include "engine/ui/RecyclingLayout.h"

#include "engine/frame/Now.h"

#include <algorithm>
#include <cmath>

static constexpr double PagingDelay = 1;  // seconds

RecyclingLayout::RecyclingLayout(ScrollView& view, WidgetTemplate& cellTemplate, int cellCount, QSizeF cellSpace)
    : m_View(view), m_CellTemplate(cellTemplate), m_CellSpace(cellSpace), m_CellCount(cellCount) {
    m_View.SetFitsContent(false);
    m_SampleCell = MakeCell();
    m_CellSize = m_SampleCell->size();
    m_View.AddEventTriggerEvent(PointerTrigger::BeginDrag, this, &RecyclingLayout::OnBeginDrag);
    m_View.AddEventTriggerEvent(PointerTrigger::EndDrag, this, &RecyclingLayout::OnEndDrag);
    m_View.onWheelBeyondEnd.ListenTo([this] { Page(); });
    m_Frame = FrameLoop::Current().Add(FrameStage::Forms, [this](const FrameTime&) {
        if (m_View.ActiveInHierarchy()) OnUpdate();
    });
}

RecyclingLayout::~RecyclingLayout() {
    m_View.onWheelBeyondEnd.RemoveAllListeners();
    m_View.RemoveEventTriggerEvent(PointerTrigger::BeginDrag, this, &RecyclingLayout::OnBeginDrag);
    m_View.RemoveEventTriggerEvent(PointerTrigger::EndDrag, this, &RecyclingLayout::OnEndDrag);
}

void RecyclingLayout::SetCellCount(int count) {
    if (m_CellCount == count || count < 1) return;
    m_CellCount = count;
    ReleaseAllCells();
    RecalculateContentSize(false);
}

void RecyclingLayout::FitCellCount() {
    const qreal width = m_View.width(), space = m_CellSpace.width();
    const int count = int((width + space) / (m_CellSize.width() + space));
    if (count < 1) return;
    SetCellCount(count);
    const qreal rest = std::floor(width - count * (m_CellSize.width() + space) + space);
    m_View.SetOffsetMin(m_View.OffsetMin() + QPointF(rest / 2, 0));
    m_View.SetOffsetMax(m_View.OffsetMax() - QPointF(rest / 2, 0));
}

void RecyclingLayout::FitTo(const Widget& area) {
    if (std::exchange(m_FittedWidth, area.width()) == area.width()) return;
    m_View.SetOffsetMin({0, 0});
    m_View.SetOffsetMax({0, 0});
    FitCellCount();
}

int RecyclingLayout::ItemCount() const { return (RecordCount() + m_CellCount - 1) / m_CellCount; }

Widget* RecyclingLayout::MakeCell() {
    if (Widget* sample = std::exchange(m_SampleCell, nullptr)) return sample;
    Widget* cell = m_CellTemplate.Instantiate(*m_View.Content());
    cell->SetActive(false);
    cell->SetSizeDelta(cell->SizeDelta());  // its natural size must outlast the way from one anchor to the next
    cell->SetAnchorMin({0, 1});
    cell->SetAnchorMax({0, 1});
    cell->SetPivot({0, 1});
    return cell;
}

void RecyclingLayout::Place(Widget& cell, int index) const {
    const QSizeF step = m_CellSize + m_CellSpace;
    const int line = index / m_CellCount, slot = index % m_CellCount;
    const int column = IsVertical() ? slot : line, row = IsVertical() ? line : slot;
    cell.SetAnchoredPosition({column * step.width(), -row * step.height()});
}

// A line shows from one line before the view's start to the view's end, so that the next one is ready when it comes in.
RecyclingLayout::Range RecyclingLayout::VisibleRecords() const {
    const qreal start = Offset(), end = start + Along(m_View.size());
    const int first = std::max(0, int(std::ceil(start / LineLength())) - 1);
    const int last = int(std::floor(end / LineLength()));
    return {std::min(first * m_CellCount, RecordCount()), std::clamp((last + 1) * m_CellCount, 0, RecordCount())};
}

void RecyclingLayout::RecalculateContentSize(bool resetContentPosition) {
    const qreal length = std::max(0.0, ItemCount() * LineLength() - Along(m_CellSpace));
    Widget& content = *m_View.Content();
    const QSizeF across = content.SizeDelta();
    content.SetSizeDelta(IsVertical() ? QSizeF(across.width(), length) : QSizeF(length, across.height()));
    if (resetContentPosition) m_View.ScrollToStart();
}

void RecyclingLayout::NoteNewData() { m_LoadNextPageDelayTime = SteadySeconds(); }

void RecyclingLayout::CheckPaging() {
    if (!m_BeginDrag) return;
    const qreal contentLength = Along(m_View.Content()->size()), viewLength = Along(m_View.size());
    const qreal bottom = contentLength - viewLength + Along(m_CellSpace) + 0.1 * Along(m_CellSize);
    if (Offset() >= bottom) Page();
}

void RecyclingLayout::Page() {
    const double now = SteadySeconds();
    if (now - m_LoadNextPageDelayTime < PagingDelay) return;
    m_LoadNextPageDelayTime = now;
    m_BeginDrag = false;
    AtBottomEvent.Invoke();
}
