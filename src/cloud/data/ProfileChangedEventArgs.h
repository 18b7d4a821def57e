#pragma once
#include "engine/frame/EventArgs.h"

// The user has another name or picture now, chosen on this device or on another one.
struct ProfileChangedEventArgs : EventArgs<ProfileChangedEventArgs> {};
