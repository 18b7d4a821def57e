#include "engine/ui/Dropdown.h"

void Dropdown::SetOptions(const QStringList& options) {
    if (m_Options == options) return;
    m_Options = options;
    emit OptionsChanged();
    emit ValueChanged();
}

void Dropdown::SetValue(int index) {
    if (m_Value == index) return;
    m_Value = index;
    emit ValueChanged();
}

void Dropdown::Show() { SetExpanded(!m_Options.isEmpty()); }

void Dropdown::Hide() { SetExpanded(false); }

void Dropdown::SetExpanded(bool expanded) {
    if (m_Expanded == expanded) return;
    m_Expanded = expanded;
    emit ExpandedChanged();
}

Widget* Dropdown::ScreenRoot() const {
    Widget* root = nullptr;
    for (QQuickItem* item = parentItem(); item; item = item->parentItem()) {
        if (auto* widget = qobject_cast<Widget*>(item)) root = widget;
    }
    return root;
}

void Dropdown::Pick(int index) {
    Hide();
    if (index == m_Value) return;
    SetValue(index);
    onValueChanged.Invoke(index);
}

void Dropdown::OnPointerClick(const PointerEvent&) { m_Expanded ? Hide() : Show(); }

void Dropdown::itemChange(ItemChange change, const ItemChangeData& data) {
    if (change == ItemVisibleHasChanged && !data.boolValue) Hide();
    Selectable::itemChange(change, data);
}
