#include "engine/ui/widgets/AddOrSubItem.h"

#include <algorithm>

void AddOrSubItem::componentComplete() {
    Widget::componentComplete();
    m_AddButton = Find<Button>("AddButton");
    m_SubButton = Find<Button>("SubButton");
    m_Name = Find<Label>("Name");
    m_Label = Find<Label>("Label");
    m_AddButton->onClick.ListenTo([this] { Change(1); });
    m_SubButton->onClick.ListenTo([this] { Change(-1); });
}

void AddOrSubItem::Init(const QString& name, ParseValue onValueChanged, int minValue, int maxValue, int defaultValue,
                        bool isHomeOwner) {
    m_Name->SetText(name);
    m_OnValueChanged = std::move(onValueChanged);
    m_MinValue = minValue;
    m_MaxValue = maxValue;
    m_DefaultValue = defaultValue;
    m_AddButton->SetActive(isHomeOwner);
    m_SubButton->SetActive(isHomeOwner);
    SetActive(true);
    ReInit();
}

void AddOrSubItem::ReInit() {
    m_Value = m_DefaultValue;
    Refresh();
}

void AddOrSubItem::SetIsAlterable(bool isAlterable) {
    m_IsAlterable = isAlterable;
    m_AddButton->SetInteractable(isAlterable);
    m_SubButton->SetInteractable(isAlterable);
}

void AddOrSubItem::Change(int step) {
    m_Value = std::clamp(m_Value + step, m_MinValue, m_MaxValue);
    Refresh();
}

void AddOrSubItem::Refresh() {
    m_Label->SetText(m_OnValueChanged ? m_OnValueChanged(m_Value) : QString::number(m_Value));
}
