#pragma once
#include "engine/data/Localization.h"

// The texts that the application ships for each language.
namespace Dictionary {
// The stored language, else that of the device; English when the application doesn't speak it.
void ChooseLanguage();
bool Load();  // adds those of the current language; false, after a log line, when they can't be read
void SwitchTo(Language language);  // remembers the choice, loads its texts and tells every open form
}  // namespace Dictionary
