#include "engine/frame/Guarded.h"

#include "engine/data/Log.h"

#include <exception>

void LogCurrentException(const char* where) {
    QString reason = "unknown error";
    try {
        throw;
    } catch (const std::exception& error) {
        reason = QString::fromUtf8(error.what());
    } catch (...) {
    }
    Log::Error(QString("An error ended %1: %2").arg(where, reason));
}
