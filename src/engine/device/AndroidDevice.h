#pragma once
#include "engine/device/QtDevice.h"

#ifdef Q_OS_ANDROID
#include <android/sensor.h>
#include <QJniObject>

// An Android phone or tablet, spoken to through its Java services. The package's manifest must ask for the permissions
// VIBRATE, CHANGE_WIFI_MULTICAST_STATE, ACCESS_COARSE_LOCATION, ACCESS_FINE_LOCATION and REQUEST_INSTALL_PACKAGES,
// declare a FileProvider named "<package>.files" that shares the data folder, and allow clear text to 127.0.0.1, where
// editor pages find the application. Before the application starts, the package must unpack what an installation has in
// share/whirligig/assets, and name that folder in WHIRLIGIG_ASSETS: the web view and the sounds need real files.
class AndroidDevice : public QtDevice {
public:
    AndroidDevice();
    ~AndroidDevice() override;

    QRectF SafeArea() const override;
    bool IsCarrierNetwork() const override;
    QString SharedMediaFolder() const override;

    bool OpenFolder(const QString& path) override;
    bool OpenWiFiSettings() override;
    bool Vibrate(int milliseconds) override;
    bool AnnounceMedia(const QString& path) override;
    bool InstallPackage(const QString& path) override;
    bool GoToBackground() override;
    bool HoldMulticastLock(bool hold) override;
    bool SetCompass(bool on) override;
    std::optional<float> CompassHeading() const override;
    void RequestLocation(std::function<void(std::optional<QPointF> longitudeLatitude)> done) override;

private:
    QJniObject m_MulticastLock;
    ASensorEventQueue* m_CompassEvents = nullptr;
    float m_MagneticDeclination = 0;
    mutable std::optional<float> m_CompassHeading;
};
#endif
