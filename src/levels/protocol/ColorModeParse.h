#pragma once
#include "levels/protocol/LevelMessages.h"

// The colour that a message names, such as "RedColor". Throws ValueError when it is none.
ColorMode ColorModeParse(const QString& value);

// The same for tiles, which have nobody to tell: None when it names no colour.
ColorMode ColorModeOrNone(const QString& value);
