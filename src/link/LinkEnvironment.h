#pragma once
#include "engine/device/Device.h"
#include "engine/ui/TipInfo.h"
#include "link/StoreMode.h"

#include <chrono>
#include <QPointF>

class Clock;
class EventPool;
class Localization;
class NetworkThread;
class Settings;

// What the drone link gets from the application around it.
struct LinkEnvironment {
    NetworkThread& network;
    Clock& clock;
    EventPool& event;
    Localization& localization;
    Settings& setting;

    // Queues a tip that shows until the condition holds.
    std::function<void(const QString& content, std::function<bool()> isOver, TipsLevel level)> showTip;
    std::function<std::vector<NetworkInterface>()> networkInterfaces;  // called on the network thread

    // Asked once a frame. True while no drone may be linked by itself: before the menu, while a scene loads, and while
    // a team programs its show.
    std::function<bool()> unvalidProcedureOrScene = [] { return false; };
    std::function<bool()> isBatchUpgrading = [] { return false; };

    // What other parts of the application know, on the main thread.
    std::function<QPointF()> longitudeLatitude = [] { return QPointF(); };
    std::function<QString()> forcedFirmwareVersion = [] { return QString(); };  // empty: none is forced
    std::function<QPointF(StoreMode, const QString& folder)> danceStepOffset = [](StoreMode, const QString&) {
        return QPointF();  // metres
    };

    std::chrono::milliseconds linkSilence{15'000};  // ends a command link on which nothing arrives for so long
    quint16 receivePort = 8668;                     // where drones announce themselves
};
