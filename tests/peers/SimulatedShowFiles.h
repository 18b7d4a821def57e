#pragma once

#include "peers/SimulatedShow.h"

#include <QByteArray>

// The files of a simulated show as clients download them. The same show always gives the same bytes.
namespace SimulatedShowFiles {
QByteArray Archive(const SimulatedShow& show);  // a zip with what each drone gets, and its header
QByteArray Preview(const SimulatedShow& show);  // a moving picture in some seconds
}  // namespace SimulatedShowFiles
