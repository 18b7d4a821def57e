#pragma once
#include "engine/frame/FrameLoop.h"
#include "engine/ui/Widget.h"

#include <QPointer>

// A window on content larger than itself: dragged by a finger, also over buttons, it glides on and springs back from
// its ends; the wheel moves it too. Where the content or the window changes its size, it stays within the ends.
class ScrollView : public Widget {
    Q_OBJECT
    QML_NAMED_ELEMENT(ScrollViewBase)
    Q_PROPERTY(Widget* content READ Content WRITE SetContent NOTIFY ContentChanged)
    Q_PROPERTY(bool horizontal MEMBER m_Horizontal NOTIFY DirectionChanged)
    Q_PROPERTY(bool vertical MEMBER m_Vertical NOTIFY DirectionChanged)
    Q_PROPERTY(bool fitsContent READ FitsContent WRITE SetFitsContent NOTIFY FitsContentChanged)
    Q_PROPERTY(qreal position READ Position NOTIFY Scrolled)        // 0 at the start, 1 at the end
    Q_PROPERTY(qreal visiblePart READ VisiblePart NOTIFY Scrolled)  // 1 when all of it shows
    Q_PROPERTY(bool moving READ IsMoving NOTIFY MovingChanged)
public:
    explicit ScrollView(QQuickItem* parent = nullptr);

    Widget* Content() const { return m_Content; }
    void SetContent(Widget* content);
    bool Vertical() const { return m_Vertical; }
    bool FitsContent() const { return m_FitsContent; }  // the content is as large as what lies in it
    void SetFitsContent(bool fits);

    QPointF Offset() const;  // how far the content has moved from its start, both positive
    void ScrollTo(QPointF offset);
    void ScrollToStart() { ScrollTo({0, 0}); }
    void ScrollToEnd() { ScrollTo(Range()); }
    qreal Position() const;
    qreal VisiblePart() const;
    void StopMovement();
    bool IsMoving() const { return m_IsMoving; }

    UIEvent<> onWheelBeyondEnd;  // it was turned further than the content reaches

signals:
    void ContentChanged();
    void DirectionChanged();
    void FitsContentChanged();
    void Scrolled();
    void MovingChanged();

protected:
    bool WantsDrags(QPointF movement) const override;
    bool OnTouch() override;
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    bool OnWheel(QPointF notches) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;
    void updatePolish() override;

private:
    QPointF Range() const;  // the offset at which the end shows
    QPointF Fit(QPointF offset) const;
    void MoveTo(QPointF offset);
    void StartMoving();
    void EndMoving();
    void Move(float seconds);  // once a frame while dragged, gliding or springing back

    QPointer<Widget> m_Content;
    bool m_Horizontal = false;
    bool m_Vertical = true;
    bool m_FitsContent = true;

    std::optional<int> m_Finger;  // that drags
    QPointF m_FingerStart;        // screen pixels
    QPointF m_DragStart;          // offset at that moment
    QPointF m_LastOffset;
    QPointF m_Velocity;             // units a second
    std::optional<QPointF> m_Goal;  // of the wheel
    FrameLoop::Connection m_Frame;
    bool m_IsMoving = false;
};
