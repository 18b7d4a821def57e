#pragma once
#include "engine/ui/Selectable.h"

// Sets a number by dragging; a press jumps there.
class Slider : public Selectable {
    Q_OBJECT
    QML_NAMED_ELEMENT(SliderBase)
    Q_PROPERTY(float value READ Value WRITE SetValue NOTIFY ValueChanged)
    Q_PROPERTY(float minValue READ MinValue WRITE SetMinValue NOTIFY ValueChanged)
    Q_PROPERTY(float maxValue READ MaxValue WRITE SetMaxValue NOTIFY ValueChanged)
    Q_PROPERTY(bool wholeNumbers READ WholeNumbers WRITE SetWholeNumbers NOTIFY ValueChanged)
    Q_PROPERTY(float normalizedValue READ NormalizedValue NOTIFY ValueChanged)
    Q_PROPERTY(bool vertical MEMBER m_Vertical NOTIFY LayoutChanged)  // grows upwards
    Q_PROPERTY(
        qreal handleLength MEMBER m_HandleLength NOTIFY LayoutChanged)  // its centre stops half of it from each end
public:
    using Selectable::Selectable;

    float Value() const { return m_Value; }
    void SetValue(float value);  // silent; kept within the range
    float MinValue() const { return m_MinValue; }
    void SetMinValue(float value);
    float MaxValue() const { return m_MaxValue; }
    void SetMaxValue(float value);
    bool WholeNumbers() const { return m_WholeNumbers; }
    void SetWholeNumbers(bool wholeNumbers);
    float NormalizedValue() const;  // 0 to 1

    UIEvent<float> onValueChanged;  // by the user

signals:
    void ValueChanged();
    void LayoutChanged();

protected:
    bool WantsDrags(QPointF) const override { return true; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void componentComplete() override;
    void TakeFinger(const PointerEvent& event);  // the press without the jump

private:
    float Fit(float value) const;
    void MoveTo(const PointerEvent& event);

    float m_Value = 0;
    float m_MinValue = 0;
    float m_MaxValue = 1;
    bool m_WholeNumbers = false;
    bool m_Vertical = false;
    qreal m_HandleLength = 0;
    int m_Finger = 0;  // a second one on the same slider moves nothing
};
