#pragma once
#include <QDateTime>

// Servers and drones are told times as milliseconds since 1970 in UTC.
namespace DateTimeUtility {
QDateTime GetDateTime(quint64 millisecond);  // local time
QString FormatDateTime(quint64 millisecond);
quint64 GetMillisecond(const QDateTime& dateTime);
QDateTime GetDateTime(const QString& gmtTime);  // the date of a web answer, in UTC; now, after a log line, for others
QString GetDuration(int milliseconds, bool ignoreHours);  // "01:02:03:004"
}  // namespace DateTimeUtility
