#pragma once
#include "engine/ui/Selectable.h"

#include <QStringList>

// Picks one of several texts from a list that opens over the screen.
class Dropdown : public Selectable {
    Q_OBJECT
    QML_NAMED_ELEMENT(DropdownBase)
    Q_PROPERTY(QStringList options READ Options WRITE SetOptions NOTIFY OptionsChanged)
    Q_PROPERTY(int value READ Value WRITE SetValue NOTIFY ValueChanged)
    Q_PROPERTY(QString caption READ Caption NOTIFY ValueChanged)
    Q_PROPERTY(bool expanded READ IsExpanded NOTIFY ExpandedChanged)
    Q_PROPERTY(Widget* screenRoot READ ScreenRoot NOTIFY ExpandedChanged)  // over which the list opens
public:
    using Selectable::Selectable;

    const QStringList& Options() const { return m_Options; }
    void SetOptions(const QStringList& options);
    int Value() const { return m_Value; }
    void SetValue(int index);  // silent
    QString Caption() const { return m_Options.value(m_Value); }

    bool IsExpanded() const { return m_Expanded; }
    void Show();
    Q_INVOKABLE void Hide();
    Q_INVOKABLE void Pick(int index);  // what a click on a row of the list does

    UIEvent<int> onValueChanged;  // the user picked another one

signals:
    void OptionsChanged();
    void ValueChanged();
    void ExpandedChanged();

protected:
    void OnPointerClick(const PointerEvent& event) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    void SetExpanded(bool expanded);
    Widget* ScreenRoot() const;

    QStringList m_Options;
    int m_Value = 0;
    bool m_Expanded = false;
};
