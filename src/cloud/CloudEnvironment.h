#pragma once
#include "base/Deployment.h"
#include "base/forms/UIFormId.h"
#include "cloud/http/NetworkProbe.h"

class Clock;
class EventPool;
class Localization;
class Settings;
class WebRequests;

// What the cloud client and the user's data get from the application around them.
struct CloudEnvironment {
    WebRequests& web;
    const Clock& clock;
    EventPool& event;
    Localization& localization;
    Settings& setting;
    QString dataFolder;
    DeploymentSettings deployment;
    NetworkProbe networkProbe;
    std::function<QString()> applicationVersion;
    std::function<bool(UIFormId form)> isOpen = [](UIFormId) { return false; };
};
