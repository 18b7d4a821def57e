#pragma once
#include "base/entity/GameMode.h"
#include "base/forms/UIFormId.h"

#include <any>
#include <optional>

// Screens and play modes join the application one by one; the menu has a button for each from the start.
namespace Entrance {
// Whether the screen, and the play mode it belongs to, are there; if not, the user is told that they will come.
bool IsOpen(UIFormId form, std::optional<GameMode> gameMode = {});

// Opens the screen if it is there, in front of all others.
void Enter(UIFormId form, std::any userData = {});
}  // namespace Entrance
