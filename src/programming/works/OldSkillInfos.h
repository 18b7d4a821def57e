#pragma once
#include <QString>

// Earlier versions had one index for all kinds of programs, and another name for the folder of those for a single
// drone. Takes over what they have left; the programs for teams were never found again.
void ConvertOldSkillInfos(const QString& userFolder, const QString& folderPath, const QString& indexPath);
