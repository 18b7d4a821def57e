/*
 * Stores the lasting settings of simulated drones as JSON, with an object for each serial number
 * and in it a value for each field name. The constructor reads the file, Recall copies stored
 * values into a state, and Keep stores a state and writes the file. ForEachField gives both the
 * same names, so what one writes the other finds.
 */
#include "peers/SimulatedDroneMemory.h"

#include <QFile>
#include <QSaveFile>

// A line for each thing that a drone keeps.
template <class State, class Visit>
static void ForEachField(State& state, Visit visit) {
    visit("systemVersion", state.systemVersion);
    visit("firmwareVersion", state.firmwareVersion);
    visit("wifiMode", state.wifiMode);
    visit("wifiName", state.ownWifi.name);
    visit("wifiPassword", state.ownWifi.password);
    visit("routerName", state.router.name);
    visit("routerPassword", state.router.password);
    visit("wifiIsVisible", state.wifiIsVisible);
    visit("wifiChannel", state.wifiChannel);
}

SimulatedDroneMemory::SimulatedDroneMemory(const QString& filePath) : m_FilePath(filePath) {
    QFile file(filePath);
    if (file.exists() && file.open(QFile::ReadOnly))
        m_Drones = nlohmann::ordered_json::parse(file.readAll().toStdString());
}

void SimulatedDroneMemory::Recall(SimulatedDroneState& state) const {
    const auto drone = m_Drones.find(state.serial.toStdString());
    if (drone == m_Drones.end()) return;
    ForEachField(state, [&](const char* name, auto& value) {
        // A field that isn't stored leaves the value that the state already has.
        if (drone->contains(name)) drone->at(name).get_to(value);
    });
}

void SimulatedDroneMemory::Keep(const SimulatedDroneState& state) {
    // The copy shows whether anything changed, so that an unchanged state doesn't rewrite the
    // file.
    const nlohmann::ordered_json before = m_Drones;
    ForEachField(state,
                 [&](const char* name, const auto& value) { m_Drones[state.serial.toStdString()][name] = value; });
    if (m_FilePath.isEmpty() || m_Drones == before) return;
    QSaveFile file(m_FilePath);
    file.open(QFile::WriteOnly);
    file.write(QByteArray::fromStdString(m_Drones.dump(4)));
    file.commit();
}
