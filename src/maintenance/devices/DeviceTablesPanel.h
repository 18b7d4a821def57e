#pragma once
#include "engine/ui/FormLogic.h"

class Label;

// For developers: the tables of all drones that are heard and linked, and the lock that lets phones hear them.
class DeviceTablesPanel : public Panel {
public:
    explicit DeviceTablesPanel(FormLogic& form);

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    Label* m_NetDeviceText;
    Label* m_UdpPlaneText;
};
