#pragma once
#include "engine/ui/UIEvent.h"
#include "link/device/NetDevice.h"
#include "piloting/status/BatteryGauge.h"

class Label;
class Widget;

// One tile of a swarm: a drone with its number and battery, and whether it is ready for a show. Its owner tells it once
// a frame how the drone compares with the others, and reads from it what is wrong.
class FormationItem {
public:
    explicit FormationItem(Widget& widget);  // made from the template FormationItem

    void Initialize(std::shared_ptr<::NetDevice> netDevice, bool multiSelect);  // none: an empty tile
    void Shutdown();
    void OnUpdate(bool normalStatus, bool sameFirmwareVersion, bool sameDanceName);

    UIEvent<FormationItem&> InfoButtonClickEvent;  // it was selected

    const std::shared_ptr<::NetDevice>& NetDevice() const { return m_NetDevice; }
    const Widget& Root() const { return m_Widget; }
    uint16_t PlaneID() const { return m_NetDevice ? m_NetDevice->PlaneID() : 0; }

    bool Selected = false;
    // Set by the owner.
    bool UploadDanceFailure = false;  // the latest upload hasn't reached it
    bool IsOutOfPlace = false;        // it doesn't stand where the show starts it
    bool WaitsForDance = false;       // the upload to come is all that it needs

    // As of the latest update.
    bool HardwareStatus = false;
    bool NormalStatus = false;  // its number is its own, versions and show are those of the swarm
    bool SameFirmwareVersion = false;
    bool SameDanceName = false;
    bool LocationNormal = false;  // it finds its place in the way that the show needs
    bool NormalBattery = false;

private:
    enum class Readiness { None, Normal, Abnormal, WaitsForDance };  // as in the template
    Readiness GetReadiness() const;
    void OnClick();
    void Show(Readiness readiness);

    Widget& m_Widget;
    Label* m_PlaneIdText;
    BatteryGauge m_Battery;
    std::shared_ptr<::NetDevice> m_NetDevice;
    bool m_MultiSelect = false;
};
