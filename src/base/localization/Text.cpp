/*
 * Looks the key up at each call, so a later call follows a change of language.
 */
#include "base/localization/Text.h"

#include "base/GameEntry.h"

QString Text(const QString& key) { return GameEntry::Localization().GetString(key); }
