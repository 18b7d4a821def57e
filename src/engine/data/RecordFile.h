#pragma once
#include "engine/data/JsonRecord.h"

#include <QFile>

// Reads a record from its JSON file; none, with the fault in `error`, when that fails.
template <class Record>
std::optional<Record> ReadRecordFile(const QString& path, QString* error = nullptr) try {
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) throw JsonError(file.errorString().toStdString());
    return FromJsonText<Record>(file.readAll());
} catch (const JsonError& fault) {
    if (error) *error = fault.what();
    return {};
}
