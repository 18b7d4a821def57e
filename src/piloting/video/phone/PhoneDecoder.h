#pragma once
#include <functional>
#include <QString>
#include <span>

// The video decoder that a phone brings along. It receives a stream by itself and calls back from a thread of its own.
class PhoneDecoder {
public:
    // Each frame has its brightness first, then the colours at half the size.
    enum class Layout { Planar, Interleaved };  // all of U, then all of V; or both in turns
    struct Callbacks {
        std::function<void(int width, int height)> widthHeightChange;
        std::function<void(std::span<const uchar> frame)> resultCall;
    };

    virtual ~PhoneDecoder() = default;
    virtual bool Start(const QString& ip, int port, Callbacks callbacks) = 0;  // false when the phone has none
    virtual void Stop() = 0;                                                   // a call may still be on its way
    virtual Layout FrameLayout() const = 0;
};
