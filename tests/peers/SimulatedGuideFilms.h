#pragma once

#include <QObject>

#include <thread>

class SimulatedCloud;

// Short films that show how to fly, made while the cloud is already at work: each is there as soon as it is ready.
class SimulatedGuideFilms {
public:
    explicit SimulatedGuideFilms(SimulatedCloud& cloud);

private:
    QObject m_Cloud;        // takes the films on the cloud's thread
    std::jthread m_Worker;  // last: it uses the other
};
