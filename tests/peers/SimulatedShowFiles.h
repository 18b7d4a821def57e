#pragma once

#include "peers/SimulatedShow.h"

#include <QByteArray>
#include <QSizeF>

// The files of a simulated show as clients download them. The same show always gives the same bytes.
namespace SimulatedShowFiles {
QByteArray Archive(const SimulatedShow& show);  // a zip with what each drone gets, and its header
QSizeF FlightRange(const SimulatedShow& show);  // metres to the right and ahead, from station 0 if it uses stations
QByteArray Preview(const SimulatedShow& show);  // a moving picture in some seconds
}  // namespace SimulatedShowFiles
