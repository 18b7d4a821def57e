#pragma once
#include "base/forms/UIFormId.h"
#include "engine/data/Settings.h"
#include "link/LocationMode.h"

// Where the user is: what one screen leaves for the next, also when the scene changes in between.
namespace Place {
// The form that the user comes back to. With SkillForm the editor opens the project that was chosen there, with any
// other it begins a new program.
inline constexpr SettingKey<UIFormId> MenuForm{"MenuForm", UIFormId::MenuForm};

// The level that is played, and what came of it.
inline constexpr SettingKey<bool> DirectlyOpenSelectForm{"DirectlyOpenSelectForm", false};
inline constexpr SettingKey<int> CurrentChapterId{"CurrentChapterId", 0};
inline constexpr SettingKey<int> CurrentLevelId{"CurrentLevelId", 0};
inline constexpr SettingKey<int> Settlement{"Settlement", 0};  // stars
// Stars that were won elsewhere in its first level, which explains new things.
inline constexpr SettingKey<int> HintOfSecondChapter{"第二章节第一关提示", 0};

// The program that is written.
inline constexpr SettingKey<const char*> LabProgramName{"LabProgramName", ""};
inline constexpr SettingKey<::LocationMode> ProgramLocationMode{"ProgramLocationMode", {}};  // none: for one drone
inline constexpr SettingKey<int> CurrentProgramMode{"CurrentProgramMode", 1};  // the page of the user's projects

// The show console.
inline constexpr SettingKey<::LocationMode> LocationMode{"LocationMode", ::LocationMode::QR};
}  // namespace Place
