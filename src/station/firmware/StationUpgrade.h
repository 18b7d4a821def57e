#pragma once
#include "engine/frame/Routine.h"
#include "station/firmware/NyraMiniUWBFirmwareUpdateTool.h"

class UwbServer;

// How far the update of the stations is, and how the last one ended.
struct StationUpgradeStatus {
    enum State { None, Running, Succeeded, BadFile, StationLost };
    State state = None;
    float progress = 0;  // 0 to 1
};

// Brings a firmware to all stations, without a word from them. It takes minutes and belongs to no screen.
class StationUpgrade : private RoutineOwner {
public:
    explicit StationUpgrade(UwbServer& server) : m_Server(server) {}

    // False: another one is still running.
    bool SendUpgradeStation(const QString& filePath, const QString& md5, bool downgrade);
    const StationUpgradeStatus& Status() const { return m_Status; }

    // Asks with console messages instead, and waits for one. Stations send none that is known, so it fails at once.
    Routine UpgradeStation(float& result);

private:
    Routine SendConsoleMessages();
    Routine Run(UWBFirmwareFile file, bool downgrade);
    Routine Send(NyraMiniUWBFirmwareUpdateTool& tool);
    Routine SendTarget(const NyraMiniUWBFirmwareUpdateTool& tool);
    bool IsStationOnline() const;
    void LogStep(const QString& step);

    UwbServer& m_Server;
    StationUpgradeStatus m_Status;
    int m_Step = 0;
    int m_SentFrames = 0, m_AllFrames = 0;
};
