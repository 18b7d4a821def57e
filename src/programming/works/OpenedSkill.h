#pragma once
#include "programming/works/SkillInfo.h"

// The saved program that the editor opens. The list of projects leaves its record in a file, which counts when the user
// comes back to that list; all others begin a new program.
namespace OpenedSkill {
bool HandOver(const SkillInfo& skillInfo);

bool IsExpected();
std::optional<SkillInfo> Read();                                // none when the file is damaged or gone
std::optional<QString> ReadProgram(SkillFormProgramMode mode);  // the same
QString ProgramForPage(SkillFormProgramMode mode);              // null for a new one, and for one that can't be read
}  // namespace OpenedSkill
