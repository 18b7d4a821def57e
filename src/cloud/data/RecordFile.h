#pragma once
#include "engine/data/JsonRecord.h"

#include <QFile>

// Reads a record from its JSON file; none, with the fault in `error`, when that fails.
template <class Record>
std::optional<Record> ReadRecordFile(const QString& path, QString* error = nullptr) {
    QString fault;
    QFile file(path);
    if (file.open(QFile::ReadOnly)) {
        const auto json = ParseJson(file.readAll(), &fault);
        try {
            if (json) return FromJson<Record>(*json);
        } catch (const JsonError& jsonError) {
            fault = jsonError.what();
        }
    } else {
        fault = file.errorString();
    }
    if (error) *error = fault;
    return {};
}
