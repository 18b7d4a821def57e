#pragma once

#include <QByteArray>
#include <QObject>

#include <string>
#include <thread>
#include <vector>

class SimulatedCloud;

// Short films that show how to fly, made while the cloud is already at work: each is there as soon as it is ready.
class SimulatedGuideFilms {
public:
    explicit SimulatedGuideFilms(SimulatedCloud& cloud);
    static QByteArray Shoot(const std::string& lesson);

private:
    QObject m_Cloud;                      // takes the films on the cloud's thread
    std::vector<std::jthread> m_Workers;  // one for each film; last: they use the other
};
