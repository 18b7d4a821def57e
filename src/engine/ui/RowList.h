#pragma once
#include "engine/ui/Widget.h"

#include <QQmlComponent>

// Rows made from one template and reused: those that are no longer needed are hidden and come back first.
class RowList : public Widget {
    Q_OBJECT
    QML_NAMED_ELEMENT(RowListBase)
    Q_PROPERTY(QQmlComponent* row MEMBER m_Template NOTIFY TemplateChanged)  // makes a widget
    Q_PROPERTY(
        QQuickItem* container MEMBER m_Container NOTIFY TemplateChanged)  // arranges the rows; else the list itself
    Q_PROPERTY(int count READ Count NOTIFY CountChanged)
public:
    using Widget::Widget;

    int Count() const { return int(m_Rows.size()); }
    const std::vector<Widget*>& Rows() const { return m_Rows; }  // those that show, in order
    Widget* Row(int index) const { return m_Rows.at(index); }

    const std::vector<Widget*>& SetCount(int count);
    Widget* AddRow();  // at the end
    void RemoveRow(Widget* row);
    void Clear() { SetCount(0); }

signals:
    void TemplateChanged();
    void CountChanged();

private:
    QQmlComponent* m_Template = nullptr;
    QQuickItem* m_Container = nullptr;
    std::vector<Widget*> m_Rows;
    std::vector<Widget*> m_Free;
};
