#include "shell/startup/EndSignals.h"

#include "base/GameEntry.h"

#include <csignal>
#include <QCoreApplication>

static volatile std::sig_atomic_t s_IsOver = 0;

static void OnSignal(int signal) {
    s_IsOver = 1;  // a signal may interrupt anything, so the next frame does the rest
    std::signal(signal, SIG_DFL);
}

FrameLoop::Connection EndOnSignals() {
    std::signal(SIGINT, OnSignal);
    std::signal(SIGTERM, OnSignal);
    return GameEntry::Base().Add(FrameStage::Input, [](const FrameTime&) {
        if (s_IsOver) QCoreApplication::exit();
    });
}
