#pragma once
#include <QString>

// A name from the network, safe to show in a Label: it may be long, hold several lines, or markup that fills the
// screen.
QString PlayerName(const QString& name, qsizetype longest = 16);
