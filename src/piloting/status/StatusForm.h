#pragma once
#include "link/device/NetDevice.h"
#include "shell/forms/UGuiForm.h"
#include "shell/menu/BatteryGauge.h"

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
    void ShowHealth() const;
    void UpdateItemBackground(bool normal, const char* row) const;

    std::shared_ptr<NetDevice> m_NetDevice;
    std::unique_ptr<BatteryGauge> m_Battery;
    bool m_OpenLaser = false;
    bool m_AutoAvoidance = false;
};
