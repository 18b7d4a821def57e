/*
 * Writes a CSV file for each flight, driven by calls of Step: the first one in the air opens it,
 * and the first one after landing closes it.
 */
#include "peers/SimulatedFlightLog.h"

#include <QDateTime>
#include <QTextStream>

using namespace std::chrono_literals;

void SimulatedFlightLog::Step(std::chrono::milliseconds time, const SimulatedDroneState& state,
                              const SimulatedDroneFlight& flight) {
    if (!flight.Airborne()) return m_File.close();
    m_SinceLastLine += time;
    if (!m_File.isOpen()) {
        m_File.setFileName(m_Folder + QDateTime::currentDateTime().toString("/yyyyMMdd_HHmmss_zzz") + ".csv");
        if (!m_File.open(QFile::WriteOnly)) return;
        m_File.write("time,x,y,height,heading,battery\n");
        // A full second is already due, so the first line is written at once.
        m_SinceLastLine = 1s;
    }
    if (m_SinceLastLine < 1s) return;
    m_SinceLastLine = 0s;
    // The temporary stream hands its text to the file when the statement ends.
    QTextStream(&m_File) << QTime::currentTime().toString() << ',' << qRound(flight.X()) << ',' << qRound(flight.Y())
                         << ',' << qRound(flight.Height()) << ',' << qRound(flight.Heading()) << ','
                         << qRound(state.battery) << '\n';
}
