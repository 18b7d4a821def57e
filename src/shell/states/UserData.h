#pragma once

// Loads what belongs to the user who is logged in: profile, progress, settings and the firmware at hand.
void LoadUserData();
