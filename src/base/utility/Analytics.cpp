#include "base/utility/Analytics.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

void Analytics::OnEvent(const QString& event, const QString& parameter, const QString& value) {
    Log::Debug(Format("{0}: {1} {2}", event, parameter, value));
}
