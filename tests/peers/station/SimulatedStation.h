#pragma once

#include "peers/station/SimulatedStationFirmware.h"
#include "peers/station/SimulatedStationLink.h"
#include "peers/station/SimulatedStationState.h"

#include <QTimer>

#include <deque>
#include <map>
#include <optional>

// A system of base stations made of software: it looks for the application, reports and obeys as a real one does, and a
// test can make it misbehave. It lives on the event loop of the thread that makes it.
class SimulatedStation {
public:
    explicit SimulatedStation(SimulatedStationState state = {});

    std::function<void(const QString&)> OnEvent;  // in a few words

    bool TurnOn();  // false when its ports can't be had
    void TurnOff();

    SimulatedStationState& State() { return m_State; }
    const SimulatedStationState& State() const { return m_State; }
    // Drones between the stations know where they are.
    bool PositionsDrones() const { return m_Timer.isActive() && m_State.mode == SimulatedStationState::Positioning; }

    int TimesHeard(StationCommand command) const;
    std::optional<StationFrame> Heard(StationCommand command) const;  // the latest

    // From now on such a command is answered like this, or not at all, and changes nothing.
    void Refuse(StationCommand command) { m_Manners[command] = {.isRefused = true}; }
    void Ignore(StationCommand command) { m_Manners[command] = {.isIgnored = true}; }
    // It is obeyed, and answered so many connections later.
    void Delay(StationCommand command, int connections) { m_Manners[command] = {.delay = connections}; }
    void AnswerAsUsual(StationCommand command) { m_Manners.erase(command); }
    void Acknowledge(StationCommand command, quint8 result = 1);  // the latest such command, now

    // Faults. A silent station doesn't connect.
    void GoSilent() { m_Silent = true; }
    void SpeakAgain() { m_Silent = false; }
    void Say(const QByteArray& bytes) { m_ToSay.push_back(bytes); }  // in a connection of its own if it is long
    void SayPositions() { Say(PositionFrame(Places())); }

private:
    struct Manner {
        bool isRefused = false, isIgnored = false;
        int delay = 0;
    };
    struct Promise {
        int due;  // by the number of the connection
        QByteArray answer;
    };

    void Connect();
    void Report();
    QByteArray SystemFrame() const;
    std::vector<StationPlace> Places() const;
    void SayScanned();

    void Obey(const StationFrame& frame);
    quint8 Do(const StationFrame& frame);
    void TakeFirmware(const StationFrame& frame);
    void Measure();
    QByteArray AnswerTo(const StationFrame& frame, quint8 result) const;
    void Note(const QString& event) const;

    SimulatedStationState m_State;
    std::vector<StationFrame> m_Heard;
    std::map<StationCommand, Manner> m_Manners;
    std::deque<QByteArray> m_ToSay;
    std::vector<Promise> m_Promises;
    int m_Connections = 0;
    int m_MeasuredAt = -1;  // the connection in which the stations will be, or were
    bool m_IsScanning = false, m_Silent = false;
    SimulatedStationFirmware m_Firmware;
    SimulatedStationLink m_Link;
    QTimer m_Timer;
};
