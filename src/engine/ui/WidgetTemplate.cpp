#include "engine/ui/WidgetTemplate.h"

#include <memory>
#include <QQmlEngine>

Widget* WidgetTemplate::Instantiate(QQmlComponent& component, QQuickItem& parent) {
    QQmlContext* context = component.creationContext();  // none for a component that stands in a file of its own
    if (!context) context = component.engine()->rootContext();
    std::unique_ptr<QObject> object(component.beginCreate(context));
    auto* widget = qobject_cast<Widget*>(object.get());
    if (!widget) qFatal("This template makes no widget: %s", qPrintable(component.errorString()));
    widget->setParent(&parent);
    widget->setParentItem(&parent);
    component.completeCreate();
    object.release();
    return widget;
}
