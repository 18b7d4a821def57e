#include "base/utility/DateTimeUtility.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <QLocale>

QDateTime DateTimeUtility::GetDateTime(quint64 millisecond) { return QDateTime::fromMSecsSinceEpoch(millisecond); }

QString DateTimeUtility::FormatDateTime(quint64 millisecond) {
    return Format("{0:yyyy/MM/dd HH:mm:ss}", GetDateTime(millisecond));
}

quint64 DateTimeUtility::GetMillisecond(const QDateTime& dateTime) { return dateTime.toMSecsSinceEpoch(); }

QDateTime DateTimeUtility::GetDateTime(const QString& gmtTime) {
    QDateTime time = QLocale::c().toDateTime(gmtTime, "ddd, dd MMM yyyy HH:mm:ss 'GMT'");
    if (!time.isValid()) {
        const QDateTime now = QDateTime::currentDateTime();
        Log::Error(Format("格林威治标准时间获取失败! {0:HH:mm:ss:fff}", now));
        return now;
    }
    time.setTimeSpec(Qt::UTC);
    return time;
}

QString DateTimeUtility::GetDuration(int milliseconds, bool ignoreHours) {
    const int seconds = milliseconds / 1000;
    const int hours = seconds / 3600, minutes = seconds / 60 % 60;
    if (ignoreHours) return Format("{0:D2}:{1:D2}:{2:D3}", minutes, seconds % 60, milliseconds % 1000);
    return Format("{0:D2}:{1:D2}:{2:D2}:{3:D3}", hours, minutes, seconds % 60, milliseconds % 1000);
}
