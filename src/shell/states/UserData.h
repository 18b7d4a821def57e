#pragma once

// Loads what belongs to the user who is logged in: profile, progress, settings and the firmware at hand.
void LoadUserData();

// Forgets in which screen, level and mode the last user was: the next one begins at the menu.
void ForgetPlace();
