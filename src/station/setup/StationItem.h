#pragma once
#include "engine/ui/UIEvent.h"
#include "piloting/status/BatteryGauge.h"

class Label;

// A row of the list of base stations.
class StationItem {
public:
    StationItem(Widget& row, int stationID);
    void Show();  // what the station tells of itself; once a frame

    int StationID() const { return m_StationID; }
    UIEvent<> ModifyIDButtonClickEvent;

private:
    void OnModifyIDButtonClickEvent() const;

    Widget& m_Row;
    const int m_StationID;  // its place in the list
    BatteryGauge m_Battery;
    Label *m_WiFiBandText, *m_HardwareVersionText, *m_SoftwareVersionText, *m_PositionText;
};
