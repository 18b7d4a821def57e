#pragma once
#include "engine/data/Localization.h"

// The text of a key in the language of the user, with its places {0}, {1} … filled.
QString Text(const QString& key);
template <class... Arguments>
QString Text(const QString& key, const Arguments&... arguments) {
    return Format(Text(key), arguments...);
}
