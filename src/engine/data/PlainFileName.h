#pragma once
#include <QString>

// Whether a name that comes from outside may become part of a path: it then names one file or folder right there, on
// every system, and never one elsewhere.
bool IsPlainFileName(const QString& name);
