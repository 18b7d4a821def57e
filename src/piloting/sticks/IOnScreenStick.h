#pragma once
#include "engine/ui/Widget.h"

// A stick for one thumb. It starts from rest wherever a finger comes down on it, follows that finger inside a circle,
// also far beyond the rim, and tells how far it is pushed: right and up are positive, 1 is the rim.
class IOnScreenStick : public Widget {
    Q_OBJECT
    QML_NAMED_ELEMENT(OnScreenStickBase)
    Q_PROPERTY(qreal movementRange READ MovementRange WRITE SetMovementRange NOTIFY MovementRangeChanged)
    Q_PROPERTY(Widget* thumb MEMBER m_ThumbRectTransform NOTIFY ThumbChanged)
public:
    static constexpr qreal MinMoveDistance = 8;  // shorter drags count as none

    explicit IOnScreenStick(QQuickItem* parent = nullptr);

    qreal MovementRange() const { return m_MovementRange; }  // of the thumb, in canvas units
    void SetMovementRange(qreal range);

    // On phones and tablets a stick may come to where the finger lands; DynamicSticks moves it then.
    static bool UseDynamicStick();

    void OnDragging(QPointF movement);  // from where the finger came down
    void Release();                     // back to rest; the finger has to come down anew
    void SetX(qreal value);             // by keys
    void SetY(qreal value);

    UIEvent<QPointF> onValueChanged;

signals:
    void MovementRangeChanged();
    void ThumbChanged();

protected:
    bool WantsPresses() const override { return true; }
    bool WantsDrags(QPointF) const override { return true; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

private:
    qreal m_MovementRange = 50;
    Widget* m_ThumbRectTransform = nullptr;
    std::optional<int> m_Finger;
    QPointF m_PointerDownPos;  // in its own units
};
