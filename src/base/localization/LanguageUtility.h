#pragma once
#include "engine/data/Localization.h"

#include <array>

// The languages that the user can choose, in the order in which they are shown.
namespace LanguageUtility {
constexpr std::array Languages = {Language::ChineseSimplified, Language::ChineseTraditional, Language::English,
                                  Language::Russian,           Language::Japanese,           Language::Korean};

QString GetLanguageStringValue();           // name of the current language
QString GetLanguageStringValue(int index);  // name of one of `Languages`
}  // namespace LanguageUtility
