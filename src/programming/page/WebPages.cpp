#include "programming/page/WebPages.h"

#include <QCoreApplication>
#include <QQuickWindow>
#include <QtWebView>

#if defined(Q_OS_LINUX) && !defined(Q_OS_ANDROID)
#include <dlfcn.h>
#include <cstring>
#include <exception>

// Called in place of a method that an object has no longer. When a web view of Qt 6.4 goes, the thread that draws its
// page may still tell it of a new frame, at the moment at which only the abstract base of the view is left. Nobody
// misses that frame: the call comes to nothing, and an application whose drones may be in flight goes on. From anywhere
// else it is a fault, and ends the program as always.
extern "C" void __cxa_pure_virtual() {
    Dl_info caller{};
    dladdr(__builtin_return_address(0), &caller);
    if (caller.dli_fname && std::strstr(caller.dli_fname, "WebEngineCore")) return;
    qCritical("pure virtual method called");
    std::terminate();
}
#endif

void PrepareWebPages() {
    QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts);
    if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND")) QQuickWindow::setGraphicsApi(QSGRendererInterface::OpenGL);
    QtWebView::initialize();
}
