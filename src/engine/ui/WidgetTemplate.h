#pragma once
#include "engine/ui/Widget.h"

#include <QQmlComponent>

// Holds a widget that isn't shown itself, but copied as often as needed:
//
//     WidgetTemplate { objectName: "m_ItemTemplate"; Card { … } }
class WidgetTemplate : public Widget {
    Q_OBJECT
    QML_ELEMENT
    Q_CLASSINFO("DefaultProperty", "component")
    Q_PROPERTY(QQmlComponent* component MEMBER m_Component NOTIFY ComponentChanged)
public:
    using Widget::Widget;

    Widget* Instantiate(QQuickItem& parent) const { return Instantiate(*m_Component, parent); }
    static Widget* Instantiate(QQmlComponent& component, QQuickItem& parent);  // the parent owns it

signals:
    void ComponentChanged();

private:
    QQmlComponent* m_Component = nullptr;
};
