#pragma once
#include "engine/device/QtDevice.h"

// A computer: Linux, Windows or macOS.
class DesktopDevice : public QtDevice {
public:
    DesktopDevice();

    bool IsCarrierNetwork() const override { return false; }
    QString SharedMediaFolder() const override { return {}; }

    bool OpenFolder(const QString& path) override;
    bool OpenWiFiSettings() override;
    bool Vibrate(int) override { return false; }
    bool AnnounceMedia(const QString&) override { return false; }
    bool InstallPackage(const QString& path) override;
    bool GoToBackground() override;
    bool HoldMulticastLock(bool) override { return false; }
    bool SetCompass(bool) override { return false; }
    std::optional<float> CompassHeading() const override { return std::nullopt; }
    void RequestLocation(std::function<void(std::optional<QPointF> longitudeLatitude)> done) override;
    bool Pick(const PickRequest& request, std::function<void(QStringList paths)> done) override;
};
