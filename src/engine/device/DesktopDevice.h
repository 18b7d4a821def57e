#pragma once
#include "engine/device/QtDevice.h"

// A computer: Linux, Windows or macOS.
class DesktopDevice : public QtDevice {
public:
    DesktopDevice();

    bool OpenFolder(const QString& path) override;
    bool OpenWiFiSettings() override;
    bool InstallPackage(const QString& path) override;
    bool GoToBackground() override;
    bool Pick(const PickRequest& request, std::function<void(QStringList paths)> done) override;
};
