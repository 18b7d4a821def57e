#pragma once
#include "link/LocationMode.h"

#include <optional>
#include <QDateTime>

// A saved program lies in a file named "name-0@20240101_093015123.json": its name, where drones of a team find their
// places, and when it was begun. Users also put files with other names beside them.
struct SkillFileName {
    QString programName;
    ::LocationMode locationMode = {};
    std::optional<QDateTime> time;

    static SkillFileName Parse(const QString& fileName);
    // What would break the form, or a path, is replaced.
    static QString Create(const QString& programName, LocationMode locationMode, const QDateTime& time);
    static QString Renamed(const QString& fileName, const QString& programName, LocationMode locationMode);
};
