#pragma once
#include "programming/page/WebPages.h"

#include <unistd.h>
#include <QtGlobal>

// Before the application object: pages in a window that no display shows.
inline void PrepareWebPagesForTests() {
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    qputenv("QML_DISABLE_DISK_CACHE", "1");  // as the application

    QByteArray flags = "--touch-events=enabled";  // pages look otherwise on what has fingers
    if (geteuid() == 0) {  // the web engine can't shut itself in as root, and gives up without being told not to
        qputenv("QTWEBENGINE_DISABLE_SANDBOX", "1");
        flags += " --no-sandbox";
    }
    qputenv("QTWEBENGINE_CHROMIUM_FLAGS", flags);
    PrepareWebPages();
}
