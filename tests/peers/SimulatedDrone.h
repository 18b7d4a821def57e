#pragma once

#include "peers/DroneCommand.h"
#include "peers/SimulatedAlbum.h"
#include "peers/SimulatedCalibration.h"
#include "peers/SimulatedCamera.h"
#include "peers/SimulatedDroneDance.h"
#include "peers/SimulatedDroneEye.h"
#include "peers/SimulatedDroneFiles.h"
#include "peers/SimulatedDroneFlight.h"
#include "peers/SimulatedDroneLink.h"
#include "peers/SimulatedDroneProgram.h"
#include "peers/SimulatedDroneState.h"
#include "peers/SimulatedDroneSystem.h"
#include "peers/SimulatedFlightLog.h"

#include <QTimer>

#include <chrono>
#include <functional>
#include <map>
#include <optional>
#include <vector>

// A drone made of software: it announces itself, takes one link, reports, obeys, flies and takes files as a real one
// does, and a test can make it misbehave. It lives on the event loop of the thread that makes it.
class SimulatedDrone {
public:
    explicit SimulatedDrone(SimulatedDroneState state = {});

    // What happens to the drone, in a few words each.
    std::function<void(const QString&)> OnEvent;
    std::function<void()> OnShot;  // with its laser

    // False when its ports can't be had at its address.
    bool TurnOn();
    void TurnOff();  // it stands on the ground there when it is turned on again

    void Lift(double centimetres) { m_Flight.TakeOff(centimetres); }  // takes off without being told

    // Lets time pass at once, with all that the drone does in it. Real time passes besides.
    void Advance(std::chrono::milliseconds time);

    SimulatedDroneState& State() { return m_State; }
    const SimulatedDroneState& State() const { return m_State; }
    const SimulatedDroneFlight& Flight() const { return m_Flight; }
    bool Linked() const { return m_Link.Linked(); }

    // Of the shows in which it takes part.
    double Clock() const { return m_Dance.ClockAt(Time()); }  // milliseconds of Unix time, once it was set
    QColor Light() const { return m_Light.ColorAt(Time()); }
    void Carry(double x, double y) { m_Flight.Carry(x, y); }
    void Face(double heading) { m_Flight.Face(heading); }
    CameraPose Eye() const;

    // The latest of its kind that the drone heard, if any.
    std::optional<HeardCommand> Heard(DroneCommand command) const;
    int TimesHeard(DroneCommand command) const;
    std::optional<DroneMessage> Heard(DroneMessage::Id id) const;
    int TimesHeard(DroneMessage::Id id) const;
    const std::vector<HeardCommand>& Commands() const { return m_Commands; }
    const std::vector<SimulatedDroneFiles::File>& Files() const { return m_Files.Files(); }
    int NoiseBytes() const { return m_NoiseBytes; }

    // From now on the drone gives this answer to the command, or none, and does nothing else about it.
    void Answer(DroneCommand command, quint8 result, const QByteArray& text = {});
    void Refuse(DroneCommand command) { Answer(command, 0); }
    void Ignore(DroneCommand command);
    void AnswerAsUsual(DroneCommand command) { m_Manners.erase(command); }
    void Delay(DroneCommand command, std::chrono::milliseconds delay) { m_Manners[command].delay = delay; }

    // Answers the latest such command now, whatever was answered before.
    void Acknowledge(DroneCommand command, quint8 result = 1, const QByteArray& text = {});
    void HitByLaser(const QByteArray& serialOfShooter);
    void Warn(quint32 textId, const QByteArray& text = {});
    void Send(const DroneMessage& message);

    // Faults. A silent drone still flies and listens.
    void GoSilent() { m_Silent = true; }
    void SpeakAgain() { m_Silent = false; }
    void EndLink() { m_Link.EndLink(); }
    void RefuseLinks() { m_Link.RefuseLinks(); }
    bool AcceptLinks() { return m_Link.Listen(m_State.address); }
    // The drone is found at its new address from now on; a link that stands stays.
    bool ChangeAddress(const QHostAddress& address);
    void StopVideo() { SwitchVideo(false); }
    void StopAlbum() { m_Album.TurnOff(); }  // a test may answer in its place
    void SendGarbage();
    void SendHalfFrame();
    void SendBytes(const QByteArray& bytes) { m_Link.Send(bytes); }
    void AnnounceBytes(const QByteArray& bytes);

private:
    struct Manner {
        bool told = false;
        std::optional<quint8> result;
        QByteArray text;
        std::chrono::milliseconds delay{0};
    };
    struct Promise {
        std::chrono::milliseconds due;
        DroneMessage message;
    };

    void Step();
    SimulatedDroneDance::Time Time() const;
    bool IsOff();
    void WatchTarget();
    void NotePhase();
    void KeepPromises();
    void Look(const DroneMessage& request);
    void Report();
    void Announce();

    void Hear(const DroneMessage& message);
    void Obey(const HeardCommand& order);
    bool AnswerAsTold(const HeardCommand& order);
    std::optional<quint8> Fly(const HeardCommand& order);
    quint8 Do(const HeardCommand& order);
    void SwitchVideo(bool isOn);
    void SwitchRecording(bool isOn);
    void Reply(const HeardCommand& order, quint8 result, std::chrono::milliseconds after = {});

    void Note(const QString& event);

    SimulatedDroneState m_State;
    SimulatedDroneFlight m_Flight;
    SimulatedDroneFlight::Phase m_NotedPhase = SimulatedDroneFlight::Phase::Standby;
    std::optional<HeardCommand> m_Motion;  // the one under way
    quint8 m_JoinedWifi;                   // the mode in which it was linked

    std::map<DroneMessage::Id, std::pair<int, std::optional<DroneMessage>>> m_Heard;
    std::vector<HeardCommand> m_Commands;
    int m_NoiseBytes = 0;

    std::map<DroneCommand, Manner> m_Manners;
    std::vector<Promise> m_Promises;
    bool m_Silent = false;
    quint8 m_Sequence = 0;

    SimulatedDroneSystem m_System;
    SimulatedCalibration m_Calibration;
    SimulatedAlbum m_Album;
    SimulatedFlightLog m_FlightLog{m_Album.LogFolder()};
    SimulatedDroneEye m_Eye;
    SimulatedCamera m_Camera;  // may still write a film into the album
    SimulatedDroneLink m_Link;
    SimulatedDroneFiles m_Files;
    SimulatedDroneLight m_Light;
    SimulatedDroneDance m_Dance{m_State, m_Flight, m_Light};
    SimulatedDroneProgram m_Program{m_Flight};
    std::chrono::milliseconds m_Now{0}, m_Advanced{0};
    QTimer m_Timer;
};
