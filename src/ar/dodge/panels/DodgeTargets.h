#pragma once

class Widget;
struct DodgeLevel;

// The three targets of a level beside the stars that were collected; what is reached gets green.
void ShowDodgeTargets(const Widget& panel, const DodgeLevel& level, int collected);
