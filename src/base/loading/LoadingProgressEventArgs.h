#pragma once
#include "engine/frame/EventArgs.h"

// What a screen waited for behind the loading form, such as a page or a video, is there or won't come.
struct LoadingProgressEventArgs : EventArgs<LoadingProgressEventArgs> {
    explicit LoadingProgressEventArgs(bool loadedSuccess) : LoadedSuccess(loadedSuccess) {}
    bool LoadedSuccess;
};
