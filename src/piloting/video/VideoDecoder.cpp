/*
 * Gives each run a worker with its own receiver, queue and decoder, which last as long as the run.
 * The receiver's handler puts datagrams into the queue; the worker takes them out, decodes them
 * and hands on the picture. When the receiver fails, it closes the queue, so TakeAll throws on the
 * worker and Run passes the text to the error callback.
 */
#include "piloting/video/VideoDecoder.h"

#include "engine/net/UdpEndpoint.h"
#include "piloting/video/FFmpegHelper.h"
#include "piloting/video/PacketDecoder.h"
#include "piloting/video/PacketQueue.h"

// A stream may come from anywhere, as that of a drone behind another address does. But once the camera itself sends,
// nobody else can put pictures in between.
static auto PutStream(const std::shared_ptr<PacketQueue>& queue, const QHostAddress& camera) {
    // The flag lives in the handler, so each run starts without a known camera.
    return [queue, camera, hasCamera = false](const QByteArray& datagram, const EndPoint& sender) mutable {
        const bool isCamera = sender.address == camera;
        hasCamera = hasCamera || isCamera;
        if (isCamera || !hasCamera) queue->Put(datagram);
    };
}

static void Decode(std::stop_token stop, const NetworkThread& network, const SessionDescription& session,
                   const QHostAddress& camera,
                   const std::function<void(std::shared_ptr<const VideoPicture>)>& onPicture) {
    FFmpegHelper::SetupLogging();
    PacketDecoder decoder(session.payloadType);

    const auto queue = std::make_shared<PacketQueue>();
    const UdpEndpoint receiver(
        network, {QHostAddress::AnyIPv4, quint16(session.port)},
        {.OnReceived = PutStream(queue, camera), .OnFailed = [queue](const QString& reason) { queue->Close(reason); }});
    while (!stop.stop_requested()) {
        using Clock = PacketQueue::SteadyClock;
        constexpr std::chrono::seconds LongWait{1};
        constexpr std::chrono::milliseconds LongestDelay{200};
        // Wakes at the sorter's deadline even if nothing comes, so that a gap is given up in time.
        // With no packet waiting, it wakes after a second.
        const std::vector<QByteArray> datagrams =
            queue->TakeAll(stop, decoder.Deadline().value_or(Clock::now() + LongWait));
        const auto start = Clock::now();
        const auto picture = decoder.Decode(datagrams, start);
        // A stop may have been asked for during the decoding; that picture is dropped.
        if (picture && !stop.stop_requested()) onPicture(picture);
        // What came meanwhile has waited for as long as that took.
        if (Clock::now() - start > LongestDelay) decoder.SkipToWholePicture(Clock::now());
    }
}

void VideoDecoder::Run(const SessionDescription& session,
                       std::function<void(std::shared_ptr<const VideoPicture>)> OnFrameRendered,
                       std::function<void(const QString&)> OnError) {
    Stop();
    // The old thread moves into the new one first. Otherwise the assignment to m_Worker would join
    // it here and block the caller.
    m_Worker = std::jthread([&network = m_Network, session, camera = m_Camera, previous = std::move(m_Worker),
                             onPicture = std::move(OnFrameRendered),
                             onError = std::move(OnError)](std::stop_token stop) mutable {
        // Both runs may use the same port, so the old receiver has to be gone before the new one
        // is made.
        if (previous.joinable()) previous.join();
        // An exception that left the thread's function would end the program.
        try {
            Decode(std::move(stop), network, session, camera, onPicture);
        } catch (const std::exception& error) {
            onError(QString::fromUtf8(error.what()));
        }
    });
}
