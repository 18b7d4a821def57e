#pragma once
#include "formation/folder/DanceFolderWriter.h"

// Enters a show into the user's own ones. The time at which its program was made names it, so that the program's next
// show takes its place. None, after a log line, when it can't be written; what was there before then stays.
std::optional<HeadInfo> CreateDanceFile(const std::vector<ScratchDanceInfo>& steps, quint64 timestamp);
