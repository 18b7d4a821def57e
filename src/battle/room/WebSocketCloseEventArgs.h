#pragma once
#include "engine/frame/EventPool.h"

// The connection to the room has closed, for whatever reason; RoomManager is the sender.
struct WebSocketCloseEventArgs : EventArgs<WebSocketCloseEventArgs> {
    static constexpr quint16 Undefined = 1004;  // reserved by the web socket standard

    explicit WebSocketCloseEventArgs(quint16 statusCode = Undefined) : CloseStatusCode(statusCode) {}
    static std::unique_ptr<WebSocketCloseEventArgs> Create(quint16 statusCode) {
        return std::make_unique<WebSocketCloseEventArgs>(statusCode);
    }

    quint16 CloseStatusCode;
};
