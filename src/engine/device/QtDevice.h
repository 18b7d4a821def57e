#pragma once
#include "engine/device/Device.h"

// What Qt answers alike on every real device, and "no" for all that only some of them have.
class QtDevice : public Device {
public:
    QtDevice();

    const DeviceInfo& Info() const override { return m_Info; }
    QSizeF ScreenSize() const override;
    QRectF SafeArea() const override { return {QPointF(), ScreenSize()}; }
    float ScreenDpi() const override;
    std::vector<NetworkInterface> NetworkInterfaces() const override;
    bool IsCarrierNetwork() const override { return false; }
    QString DataFolder() const override;
    QString SharedMediaFolder() const override { return {}; }

    bool OpenUrl(const QString& url) override;
    bool OpenFolder(const QString&) override { return false; }
    bool OpenWiFiSettings() override { return false; }
    bool Vibrate(int) override { return false; }
    bool AnnounceMedia(const QString&) override { return false; }
    bool InstallPackage(const QString&) override { return false; }
    bool GoToBackground() override { return false; }
    void Quit() override;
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

protected:
    DeviceInfo m_Info;
};
