#include "piloting/video/VideoDecoder.h"

#include "engine/net/UdpEndpoint.h"
#include "piloting/video/FFmpegHelper.h"
#include "piloting/video/H264Depacketiser.h"
#include "piloting/video/PacketQueue.h"
#include "piloting/video/RtpSorter.h"
#include "piloting/video/SessionDescription.h"
#include "piloting/video/VideoFrameConverter.h"
#include "piloting/video/VideoStreamDecoder.h"

#include <QFile>
#include <stdexcept>

static SessionDescription ReadDescription(const QString& filename) {
    QFile file(filename);
    if (!file.open(QFile::ReadOnly)) throw std::runtime_error(file.errorString().toStdString());
    const auto session = SessionDescription::FromText(file.readAll());
    if (!session) throw std::runtime_error("The description of the video stream is none.");
    return *session;
}

static void Decode(std::stop_token stop, const NetworkThread& network, const QString& filename,
                   const std::function<void(std::shared_ptr<const VideoPicture>)>& onPicture) {
    FFmpegHelper::SetupLogging();
    const SessionDescription session = ReadDescription(filename);
    VideoStreamDecoder decoder;
    VideoFrameConverter converter;
    H264Depacketiser depacketiser([&](const QByteArray& picture) {
        const AVFrame* frame = decoder.TryDecodeNextFrame(picture);
        if (frame && !stop.stop_requested()) onPicture(converter.Convert(*frame));
    });
    RtpSorter sorter;

    const auto queue = std::make_shared<PacketQueue>();
    const UdpEndpoint receiver(
        network, {QHostAddress::AnyIPv4, quint16(session.port)},
        {.OnReceived = [queue](const QByteArray& datagram, const EndPoint&) { queue->Put(datagram); },
         .OnFailed = [queue](const QString& reason) { queue->Close(reason); }});
    while (!stop.stop_requested()) {
        constexpr std::chrono::seconds LongWait{1};
        const auto deadline = sorter.Deadline().value_or(PacketQueue::SteadyClock::now() + LongWait);
        const std::optional<QByteArray> datagram = queue->Take(stop, deadline);
        const auto now = PacketQueue::SteadyClock::now();
        auto packet = datagram ? RtpPacket::Read(*datagram) : std::nullopt;
        if (packet && packet->payloadType == session.payloadType) sorter.Add(std::move(*packet), now);
        while (const auto next = sorter.Next(now)) depacketiser.Add(*next);
    }
}

void VideoDecoder::Run(const QString& filename,
                       std::function<void(std::shared_ptr<const VideoPicture>)> OnFrameRendered,
                       std::function<void(const QString&)> OnError) {
    Stop();
    m_Worker = std::jthread([&network = m_Network, filename, previous = std::move(m_Worker),
                             onPicture = std::move(OnFrameRendered),
                             onError = std::move(OnError)](std::stop_token stop) mutable {
        if (previous.joinable()) previous.join();
        try {
            Decode(std::move(stop), network, filename, onPicture);
        } catch (const std::exception& error) {
            onError(QString::fromUtf8(error.what()));
        }
    });
}
