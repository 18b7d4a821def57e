#pragma once
#include "engine/net/NetworkThread.h"

#include <semaphore>

// The network thread has read what had arrived when this returns, however busy the machine is.
inline void AwaitNetwork(NetworkThread& network) {
    for (int turn = 0; turn < 2; ++turn) {  // it looks at its sockets in between
        std::binary_semaphore isOver(0);
        network.Post([&] { isOver.release(); });
        isOver.acquire();
    }
}
