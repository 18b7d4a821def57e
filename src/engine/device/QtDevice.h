#pragma once
#include "engine/device/Device.h"

// What Qt answers alike on every real device.
class QtDevice : public Device {
public:
    QtDevice();

    const DeviceInfo& Info() const override { return m_Info; }
    QSizeF ScreenSize() const override;
    QRectF SafeArea() const override { return {QPointF(), ScreenSize()}; }
    float ScreenDpi() const override;
    std::vector<NetworkInterface> NetworkInterfaces() const override;
    QString DataFolder() const override;

    bool OpenUrl(const QString& url) override;
    void Quit() override;

protected:
    DeviceInfo m_Info;
};
