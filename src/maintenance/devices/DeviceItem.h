#pragma once
#include "engine/ui/Button.h"
#include "link/device/LinkedPlane.h"

class Label;

// Bound to no application.
inline bool IsFree(const NetDevice& device) { return device.BindClient() == NetDevice::Nobody; }

// One drone in the list.
class DeviceItem : public Button {
    Q_OBJECT
    QML_NAMED_ELEMENT(DeviceItemBase)
public:
    using ClickCallback = std::function<void(const QString& sn)>;

    using Button::Button;

    // `linkedPlane` is the current drone, which may be this one, or none.
    void UpdateDeviceItem(const ::NetDevice& netDevice, const LinkedPlane* linkedPlane, const QString& droneName,
                          ClickCallback clickCallback);

protected:
    void componentComplete() override;

private:
    QString m_SN;
    ClickCallback m_OnClickCallback;
    Label* m_DeviceStatusText = nullptr;
    Label* m_DroneNameText = nullptr;
    Label* m_SNCodeText = nullptr;
    Label* m_FirmwareVersionText = nullptr;
};
