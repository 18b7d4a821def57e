#pragma once
#include "engine/frame/Clock.h"

#include <memory>
#include <QQuickWindow>

// Where the application hears others.
struct Ports {
    quint16 drones = 8668;         // they announce themselves there
    quint16 editorPages = 4649;    // on this computer only
    quint16 stations = 8887;       // base stations connect there
    quint16 stationBeacon = 8089;  // where they listen for the application
};

// Makes all that the application consists of, in a window, and runs it one frame after another. Everything else finds
// the parts through `GameEntry`.
class Application {
public:
    Application(QQuickWindow& window, const QString& dataFolder, Clock& clock = Clock::System(),
                const Ports& ports = {});
    ~Application();
    Application(const Application&) = delete;

    void Start();  // the agreement at the first run, then the first application state

private:
    void StayWithFlyingDrones();
    void StayWithUpgradingStations();
    void AddFrameWork();
    struct Parts;
    std::unique_ptr<Parts> m_Parts;
};
