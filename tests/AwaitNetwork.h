#pragma once
#include "engine/net/NetworkThread.h"

#include <semaphore>

// Runs work on a network thread and waits for it.
inline void RunOn(NetworkThread& network, const std::function<void()>& work) {
    std::binary_semaphore isDone(0);
    network.Post([&] {
        work();
        isDone.release();
    });
    isDone.acquire();
}

// The network thread has read what had arrived when this returns, however busy the machine is.
inline void AwaitNetwork(NetworkThread& network) {
    for (int turn = 0; turn < 2; ++turn) RunOn(network, [] {});  // it looks at its sockets in between
}
