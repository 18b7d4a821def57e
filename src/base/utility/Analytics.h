#pragma once
#include <QString>

// Counts which play modes are used. No service is connected: the events go to the log alone.
namespace Analytics {
void OnEvent(const QString& event, const QString& parameter, const QString& value);
}  // namespace Analytics
