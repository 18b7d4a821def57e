#pragma once
#include "piloting/video/SessionDescription.h"
#include "piloting/video/VideoPicture.h"

#include <functional>
#include <QHostAddress>
#include <thread>

class NetworkThread;

// Receives a video stream and decodes it on a worker, one run at a time.
class VideoDecoder {
public:
    explicit VideoDecoder(const NetworkThread& network) : m_Network(network) {}

    // Both are called on the worker, the error at most once, as the last thing. A run that is still ending is waited
    // for there, not here.
    void Run(const SessionDescription& session,
             std::function<void(std::shared_ptr<const VideoPicture>)> OnFrameRendered,
             std::function<void(const QString& text)> OnError);
    void Stop() { m_Worker.request_stop(); }

    // Whose stream it should be, from the next run on. Without one, all that arrives is the stream.
    void SetCamera(const QHostAddress& address) { m_Camera = address; }

private:
    const NetworkThread& m_Network;
    QHostAddress m_Camera;
    std::jthread m_Worker;
};
