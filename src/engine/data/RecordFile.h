#pragma once
#include "engine/data/JsonRecord.h"

#include <QFile>

// What a file holds. Throws a JsonError, also when it can't be read.
template <class T>
T FromJsonFile(const QString& path) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) throw JsonError(file.errorString().toStdString());
    return FromJsonText<T>(file.readAll());
}

// Reads a record from its JSON file; none, with the fault in `error`, when that fails.
template <class Record>
std::optional<Record> ReadRecordFile(const QString& path, QString* error = nullptr) try {
    return FromJsonFile<Record>(path);
} catch (const JsonError& fault) {
    if (error) *error = fault.what();
    return {};
}
