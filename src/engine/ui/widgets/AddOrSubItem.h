#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

// A whole number that two buttons count down and up.
class AddOrSubItem : public Widget {
    Q_OBJECT
    QML_NAMED_ELEMENT(AddOrSubItemBase)
public:
    using ParseValue = std::function<QString(int value)>;  // to the text that shows

    using Widget::Widget;

    void Init(const QString& name, ParseValue onValueChanged, int minValue, int maxValue, int defaultValue,
              bool isHomeOwner);  // only the owner of a room may change its settings
    void ReInit();                // back to the default
    int Value() const { return m_Value; }
    bool IsAlterable() const { return m_IsAlterable; }
    void SetIsAlterable(bool isAlterable);

protected:
    void componentComplete() override;

private:
    void Change(int step);
    void Refresh();

    Button* m_AddButton = nullptr;
    Button* m_SubButton = nullptr;
    Label* m_Name = nullptr;
    Label* m_Label = nullptr;
    ParseValue m_OnValueChanged;
    bool m_IsAlterable = true;
    int m_Value = 1;
    int m_DefaultValue = 1;
    int m_MinValue = 0;
    int m_MaxValue = 0;
};
