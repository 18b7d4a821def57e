/*
 * Turns the light commands that a drone hears into the colour seen at a given moment. An ordered
 * light carries the time of its end, so nothing has to switch it off: once that has passed,
 * ColorAt falls back on the show, then on white or black.
 */
#include "peers/SimulatedDroneLight.h"

#include <cmath>
#include <numbers>

void SimulatedDroneLight::Obey(const HeardCommand& order, Time now) {
    switch (order.command) {
        case DroneCommand::EnableLed:
            m_IsOn = true;
            break;
        case DroneCommand::DisableLed:
            m_IsOn = false;
            break;
        case DroneCommand::SetLight:
            // Red is the lowest byte and the mode the highest: 0x200000FF is red that blinks fast.
            // A param1 of zero lasts until CancelLight or another SetLight.
            m_Ordered = QColor(order.param4 & 0xFF, order.param4 >> 8 & 0xFF, order.param4 >> 16 & 0xFF);
            m_OrderedMode = quint8(quint32(order.param4) >> 24);
            m_OrderedUntil = order.param1 ? now + std::chrono::seconds(order.param1) : Time::max();
            break;
        case DroneCommand::CancelLight:
            m_OrderedUntil = {};
            break;
        default:
            break;
    }
}

QColor SimulatedDroneLight::ColorAt(Time now) const {
    if (now >= m_OrderedUntil) return m_Show.isValid() ? m_Show : m_IsOn ? QColor(Qt::white) : QColor(Qt::black);
    const double phase = std::fmod(now.count(), 1);
    if (m_OrderedMode == Colourful) return QColor::fromHsvF(float(phase), 1, 1);
    double brightness = 1;
    if (m_OrderedMode == Off) brightness = 0;
    if (m_OrderedMode == FastBlink) brightness = std::fmod(phase * 5, 1) < 0.5;
    if (m_OrderedMode == Breathing) brightness = 0.5 - 0.5 * std::cos(phase * 2 * std::numbers::pi);
    return QColor::fromRgbF(m_Ordered.redF() * brightness, m_Ordered.greenF() * brightness,
                            m_Ordered.blueF() * brightness);
}
