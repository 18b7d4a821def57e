#pragma once
#include "engine/frame/EventPool.h"

// The texts are now those of another language: every open form refreshes its labels.
struct LanguageChangedEventArgs : EventArgs<LanguageChangedEventArgs> {};
