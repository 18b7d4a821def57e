#include "programming/page/WebPages.h"

#include <QCoreApplication>
#include <QQuickWindow>
#include <QtWebView>

void PrepareWebPages() {
    QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts);
    if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND")) QQuickWindow::setGraphicsApi(QSGRendererInterface::OpenGL);
    QtWebView::initialize();
}
