#pragma once
#include "engine/frame/EventArgs.h"

#include <any>
#include <QString>

// A request got no usable answer: no network, an error of the server, or a text that is no JSON object.
struct WebRequestFailureEventArgs : EventArgs<WebRequestFailureEventArgs> {
    int requestId = 0;
    std::any UserData;  // that was given with the request
    QString ErrorMessage;

    template <class Response>
    bool IsFor() const {  // the request that `Response` would have answered
        return requestId + 1 == Response::EventId();
    }
};
