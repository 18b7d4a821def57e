#pragma once
#include "base/forms/UGuiForm.h"
#include "link/device/NetDevice.h"
#include "piloting/status/BatteryGauge.h"

class Label;

// How one drone is doing: its versions, battery, link, sensors and storage. Opened with its device record, or with
// none.
class StatusForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void ShowVisibleRows() const;
    void ShowReports() const;

    struct Row {
        Widget* background;
        std::function<bool()> isNormal;
    };
    std::vector<Row> m_Rows;  // that can be in need of attention
    Widget* m_LaserBackground = nullptr;
    Widget* m_BottomCameraBackground = nullptr;
    Widget* m_MagnetometerBackground = nullptr;
    Label* m_DeviceNameText = nullptr;
    Label* m_VersionText = nullptr;
    Label* m_FlightTimeText = nullptr;
    Label* m_TemperatureText = nullptr;
    Label* m_StorageText = nullptr;
    std::unique_ptr<BatteryGauge> m_Battery;

    std::shared_ptr<NetDevice> m_NetDevice;
};
