#pragma once

#include "peers/SimulatedScenery.h"

#include <QHostAddress>

#include <condition_variable>
#include <mutex>
#include <optional>
#include <thread>

// The camera of a simulated drone: streams live video and records films of what the drone sees, on a thread of its own.
class SimulatedCamera {
public:
    struct Receiver {
        QHostAddress drone;  // where the video comes from
        QHostAddress application;
        quint16 port = 0;
        bool operator==(const Receiver&) const = default;
    };

    SimulatedCamera();

    void Look(const CameraPose& pose, const std::vector<DroneInSight>& others = {});
    void Stream(const std::optional<Receiver>& receiver);  // to none: stops
    void Record(const QString& film);                      // to this file; an empty name ends it
    void SetSize(QSize size);

    QImage TakePhoto(QSize size = {1920, 1080}) const;

private:
    struct Orders {
        CameraPose pose;
        std::vector<DroneInSight> others;
        QSize size{1280, 720};
        std::optional<Receiver> receiver;
        QString film;
        bool HasWork() const { return receiver || !film.isEmpty(); }
    };
    template <class T>
    void Order(T Orders::*order, const T& value);
    void Work(const std::stop_token& stop);

    mutable std::mutex m_Mutex;
    std::condition_variable_any m_HasOrders;
    Orders m_Orders;
    std::jthread m_Worker;  // last: it uses all others
};
