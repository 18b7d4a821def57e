#pragma once
#include "link/device/DroneTables.h"
#include "link/dispatch/MavlinkMessageMgr.h"

class LinkTips;
struct LinkConditions;

// What drones say in words: shows it as tips, and keeps the latest text and the flight log for the screens that follow
// them. Main thread.
class DroneStatusTexts {
public:
    DroneStatusTexts(const Clock& clock, const LinkConditions& conditions, const LinkTips& tips,
                     const DroneTables& tables);

    void Update();  // once a frame

    uint32_t StatusTextId = 0;
    QString StatusTextContent;
    EndPoint Sender;                                                        // of that text
    void ResetStatusTextContentAndId(const std::vector<uint32_t>& status);  // forgets the text if it is one of these

    QString FlightLogStringBuilder;  // in developer mode
    bool FlightLogChanged = false;

private:
    void Listen_StatusText(const mavlink_statustext_t& text, const EndPoint& sender);

    const Clock& m_Clock;
    const LinkConditions& m_Conditions;
    const LinkTips& m_Tips;
    const DroneTables& m_Tables;
    MavlinkListener m_Listener;
};
