#pragma once
#include "engine/device/QtDevice.h"

// An iPhone or iPad, as far as plain Qt reaches: the compass, the place, the gallery, the Wi-Fi settings and the border
// of the notch are only to be had in Objective-C and are missing here.
class AppleMobileDevice : public QtDevice {
public:
    AppleMobileDevice();

    bool IsCarrierNetwork() const override { return false; }
    QString SharedMediaFolder() const override { return {}; }

    bool OpenFolder(const QString&) override { return false; }
    bool OpenWiFiSettings() override { return false; }
    bool Vibrate(int) override { return false; }
    bool AnnounceMedia(const QString&) override { return false; }
    bool InstallPackage(const QString&) override { return false; }
    bool GoToBackground() override { return false; }
    bool HoldMulticastLock(bool) override { return false; }
    bool SetCompass(bool) override { return false; }
    std::optional<float> CompassHeading() const override { return std::nullopt; }
    void RequestLocation(std::function<void(std::optional<QPointF> longitudeLatitude)> done) override {
        done(std::nullopt);
    }
    bool Pick(const PickRequest&, std::function<void(QStringList paths)> done) override {
        done({});
        return false;
    }
};
