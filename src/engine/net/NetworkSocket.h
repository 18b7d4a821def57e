#pragma once
#include <memory>

// A socket as the network thread knows it.
class NetworkSocket {
public:
    virtual ~NetworkSocket() = default;
    virtual void Close() = 0;  // from any thread; what was sent before still goes out
    virtual void Abort() = 0;  // on the network thread, at once
};

// What users hold of a socket: copies share it, and it closes with the last of them.
template <class Socket>
std::shared_ptr<Socket> SocketHandle(const std::shared_ptr<Socket>& socket) {
    return {socket.get(), [socket](Socket*) { socket->Close(); }};
}
