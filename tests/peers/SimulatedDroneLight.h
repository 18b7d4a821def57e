#pragma once

#include "peers/DroneCommand.h"

#include <QColor>

#include <chrono>

// The light of a simulated drone: white by itself, otherwise as it is told or as its show wants it.
class SimulatedDroneLight {
public:
    using Time = std::chrono::duration<double>;

    // The numbers are those of the drone's reports.
    enum Mode : quint8 { On = 1, Off = 2, Still = 4, Colourful = 16, FastBlink = 32, Breathing = 64 };

    void Obey(const HeardCommand& order, Time now);
    void ShineInShow(QColor color) { m_Show = color; }
    void EndShow() { m_Show = QColor(); }

    quint8 ModeAt(Time now) const { return now < m_OrderedUntil ? m_OrderedMode : quint8(m_IsOn ? On : Off); }
    QColor ColorAt(Time now) const;  // as it is seen at that very moment

private:
    bool m_IsOn = true;
    QColor m_Ordered;
    quint8 m_OrderedMode = Still;
    Time m_OrderedUntil{0};
    QColor m_Show;
};
