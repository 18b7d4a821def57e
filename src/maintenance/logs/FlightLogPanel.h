#pragma once
#include "base/drone/ChosenDrone.h"
#include "engine/ui/FormLogic.h"
#include "engine/ui/RecordList.h"
#include "maintenance/logs/LogInfo.h"
#include "piloting/gallery/MediaDownloads.h"

// The flight logs of the linked drone, of which the user keeps single ones on this device.
class FlightLogPanel : public Panel {
public:
    explicit FlightLogPanel(FormLogic& form);

    void InitFlightLogItems();  // asks the drone for its list

private:
    Routine LoadFlightLogs(QString droneAddress);
    void UpdateFlightLogInfoList(const QByteArray& body, const QString& droneAddress);
    void ShowNotice(const QString& tips);  // in place of the list; empty: the list shows
    void ShowLog(Widget& cell, const LogInfo& log);
    void OnDownloadEnded(const QString& filePath);

    static QString LogFolder();  // of the user
    // Drones give their logs the same names.
    QString LocalName(const LogInfo& log) const { return m_Drone.SN() + '_' + log.name; }

    ChosenDrone m_Drone;  // whose logs show
    RecordList<LogInfo> m_Logs;
    MediaDownloads m_Downloads;  // they go on when the screen closes
    RoutineHandle m_Request;
};
