/*
 * Takes new firmware and plays the drone's way through switching off and on. Write only remembers
 * the version; it reaches the state when Step brings the drone back on after ShutDown.
 */
#include "peers/SimulatedDroneSystem.h"

#include <algorithm>

quint8 SimulatedDroneSystem::Write(const std::vector<SimulatedDroneFiles::File>& files,
                                   const SimulatedDroneState& state) {
    enum Result : quint8 { Failed = 0, Written = 1, SameVersion = 2 };
    constexpr quint8 firmwareFile = 0;
    // The search starts at the end, so the firmware file that came last counts.
    const auto latest = std::find_if(files.rbegin(), files.rend(),
                                     [](const SimulatedDroneFiles::File& file) { return file.type == firmwareFile; });
    const auto firmware = latest == files.rend() ? std::nullopt : SimulatedFirmware::In(latest->content);
    if (!firmware) return Failed;
    if (*firmware == SimulatedFirmware{state.systemVersion, state.firmwareVersion}) return SameVersion;
    m_Written = firmware;
    return Written;
}

void SimulatedDroneSystem::ShutDown(bool restarts) {
    m_Power = Power::GoesOff;
    m_TimeToRestart = restarts ? std::optional<std::chrono::milliseconds>(RestartTime) : std::nullopt;
}

SimulatedDroneSystem::Power SimulatedDroneSystem::Step(std::chrono::milliseconds time, SimulatedDroneState& state) {
    // GoesOff is reported by one call only; the next finds IsOff.
    if (m_Power == Power::GoesOff) return std::exchange(m_Power, Power::IsOff);
    // Time counts down only while it is off and is to restart. With 3 seconds and steps of one
    // second, the third step after GoesOff gives ComesOn.
    if (m_Power == Power::IsOn || !m_TimeToRestart || (*m_TimeToRestart -= time) > time.zero()) return m_Power;
    if (m_Written) {
        state.systemVersion = m_Written->system;
        state.firmwareVersion = m_Written->firmware;
    }
    m_Written.reset();
    m_Power = Power::IsOn;
    return Power::ComesOn;
}
