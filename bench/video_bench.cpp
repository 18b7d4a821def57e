/*
 * Measures how long a picture takes from the sending of its last packet until it is seen, and how
 * much processor time that costs. The film is encoded beforehand; `Showing` then sends it over
 * local UDP on its own thread, while the benchmark's thread receives and reports each picture with
 * `Seen`. After `IsOver`, `Report` joins the sender and works out the figures. One benchmark
 * receives with the application's player, the other with FFmpeg's demuxer.
 */
#include "base/GameEntry.h"
#include "base/TestVision.h"
#include "engine/ui/WidgetTemplate.h"
#include "peers/RtpSender.h"
#include "peers/SimulatedScenery.h"
#include "peers/VideoEncoder.h"
#include "piloting/video/SessionDescription.h"
#include "piloting/video/VideoFrameConverter.h"
#include "piloting/video/VideoPlayer.h"
#include "piloting/vision/AIModule.h"
#include "shell/Application.h"

#include <benchmark/benchmark.h>
#include <cmath>
#include <ctime>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QTemporaryDir>
#include <QUdpSocket>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace {

constexpr int Port = 9998;
constexpr int Seconds = 10;

using SteadyClock = std::chrono::steady_clock;

// The clock decides whose time it is: that of the whole process, or of the calling thread alone.
double CpuSeconds(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return time.tv_sec + time.tv_nsec / 1e9;
}

// What a drone with a 720p camera sends while it flies a round.
using Film = std::vector<std::vector<QByteArray>>;  // the packets of each picture
Film MakeFilm() {
    Film film;
    VideoEncoder encoder({1280, 720});
    RtpSender sender([&](const QByteArray& packet) { film.back().push_back(packet); });
    for (int i = 0; i < Seconds * VideoEncoder::PicturesPerSecond; ++i) {
        // The sender's callback appends to the last entry, so the entry of a picture must exist
        // before it is sent.
        film.emplace_back();
        // Picture 100, for example, is taken from x = 3 · sin(2) = 2.73 and y = 1, with a heading
        // of 50.
        const CameraPose pose{.x = 3 * std::sin(i * 0.02), .y = i * 0.01, .height = 1.5, .heading = i * 0.5};
        sender.SendPicture(encoder.Encode(DrawScenery(pose, encoder.Size())).units);
    }
    return film;
}

// Sends the film as fast as it plays, and learns when each of its pictures is seen.
class Showing {
public:
    // The film is only referred to and must outlive the object. The processor time is read before
    // the thread starts.
    explicit Showing(const Film& film)
        : m_CpuAtStart(CpuSeconds(CLOCK_PROCESS_CPUTIME_ID)), m_Sender([this, &film] { Send(film); }) {}

    bool IsOver() const { return m_IsOver; }
    // `picture` counts from 0 in the order of the film and is used as an index into `m_SentAt`.
    // Call this on the thread that calls `Report`: `m_Delays` has no lock.
    void Seen(qint64 picture) {
        const std::chrono::duration<double, std::milli> delay = SteadyClock::now() - m_SentAt[picture].load();
        m_Delays.push_back(delay.count());
    }
    // Must be called once before the object goes, as destroying a thread that wasn't joined ends
    // the program.
    void Report(benchmark::State& state) {
        // Joined first, because the sender writes `m_SendersCpu` at its end. That share is then
        // taken off, so the cost of sending doesn't count.
        m_Sender.join();
        const double cpu = CpuSeconds(CLOCK_PROCESS_CPUTIME_ID) - m_CpuAtStart - m_SendersCpu;
        std::ranges::sort(m_Delays);
        if (m_Delays.empty()) return state.SkipWithError("no picture was seen");
        // With 200 delays these are the sorted values at 100 and 198. For `cores`, 5 s of
        // processor time during the 10 s of film give 0.5.
        state.counters["median_ms"] = m_Delays[m_Delays.size() / 2];
        state.counters["p99_ms"] = m_Delays[m_Delays.size() * 99 / 100];
        state.counters["pictures"] = double(m_Delays.size());
        state.counters["cores"] = cpu / Seconds;
    }

private:
    void Send(const Film& film) {
        QUdpSocket socket;
        // Gives the receiver 300 ms to get ready. Later times are counted on from this one and not
        // from the moment of waking, so a late picture doesn't delay those after it.
        auto next = SteadyClock::now() + std::chrono::milliseconds(300);
        for (size_t i = 0; i < film.size(); ++i, next += std::chrono::microseconds(33'333)) {
            std::this_thread::sleep_until(next);
            for (const QByteArray& packet : film[i]) {
                // Noted before the last packet leaves, so the time is there when the receiver asks
                // for it, however fast it is.
                if (&packet == &film[i].back()) m_SentAt[i] = SteadyClock::now();
                socket.writeDatagram(packet, QHostAddress::LocalHost, Port);
            }
        }
        // The last pictures get time to arrive before the receiver is told to stop.
        std::this_thread::sleep_for(std::chrono::milliseconds(300));
        // This clock knows just the calling thread, so it has to be read here and not in `Report`.
        m_SendersCpu = CpuSeconds(CLOCK_THREAD_CPUTIME_ID);
        m_IsOver = true;
    }

    // Written by the sender while the receiver reads, hence atomic.
    std::array<std::atomic<SteadyClock::time_point>, Seconds * VideoEncoder::PicturesPerSecond> m_SentAt;
    std::vector<double> m_Delays;
    double m_CpuAtStart;
    double m_SendersCpu = 0;
    std::atomic<bool> m_IsOver = false;
    // Members are initialised in this order, so the thread must stay last: it uses those above as
    // soon as it starts.
    std::thread m_Sender;
};

// From a picture's last packet until the screen has it; with all that the application does besides, drawing too. In the
// second run it also looks for things in every picture that it can.
void LiveVideo(benchmark::State& state) {
    const Film film = MakeFilm();
    const QTemporaryDir folder;
    QQuickWindow window;
    window.resize(1280, 720);
    Application entry(window, folder.path());
    window.show();
    GameEntry::Base().Start();
    QQmlComponent component(&GameEntry::Qml());
    component.setData("import Ui\nRawImage { width: 1280; height: 720 }", {});
    auto* image = static_cast<RawImage*>(WidgetTemplate::Instantiate(component, *window.contentItem()));
    VideoPlayer player(image, GameEntry::Network(), folder.path());
    player.Play("127.0.0.1", Port, {}, {}, {}, {});
    const TestVision vision;
    AIModule module;
    // The results are dropped; it is the load of the detection that matters here.
    if (state.range(0)) module.StartTaskObjectDectet([&] { return player.Texture2D(); }, [](int, auto) {});
    for (auto _ : state) {
        Showing showing(film);
        // Revisions needn't begin at 0, so the first one seen counts as picture 0: after a first
        // revision of 7, revision 9 is picture 2.
        std::optional<qint64> first;
        QObject::connect(image, &RawImage::ImageChanged, image, [&] {
            const qint64 revision = player.Texture2D()->revision;
            if (!first) first = revision;
            showing.Seen(revision - *first);
        });
        while (!showing.IsOver()) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        // The handler refers to `showing` and `first`, which end with this round; a picture that
        // comes later must not reach it.
        image->disconnect(image);
        showing.Report(state);
    }
}
BENCHMARK(LiveVideo)->ArgName("detects")->Arg(0)->Arg(1)->Iterations(1)->UseRealTime()->Unit(benchmark::kSecond);

// The same until the picture is converted, when FFmpeg receives the packets itself.
void FFmpegDemuxer(benchmark::State& state) {
    const Film film = MakeFilm();
    const QTemporaryDir folder;
    QFile file(folder.filePath("video.sdp"));
    file.open(QFile::WriteOnly);
    // Tells FFmpeg where the stream arrives. The file has to be closed, and so written out, before
    // it is opened below.
    file.write(SessionDescription{Port}.ToText("127.0.0.1"));
    file.close();
    for (auto _ : state) {
        AVFormatContext* format = avformat_alloc_context();
        // FFmpeg refuses protocols that aren't listed: the description is a file, the stream RTP
        // over UDP. The context frees the string, so it must come from FFmpeg's own allocator.
        format->protocol_whitelist = av_strdup("file,rtp,udp");
        format->flags |= AVFMT_FLAG_NOBUFFER;
        // On failure FFmpeg frees the context itself. The sender isn't running yet, so there is no
        // thread to join before returning.
        if (avformat_open_input(&format, file.fileName().toUtf8(), nullptr, nullptr) < 0)
            return state.SkipWithError("FFmpeg doesn't open the stream");
        // Started between the two calls: the stream is already open when the first packet comes,
        // and finding the stream's details needs packets to read.
        Showing showing(film);
        avformat_find_stream_info(format, nullptr);
        const AVCodecParameters& parameters = *format->streams[0]->codecpar;
        const AVCodec* codec = avcodec_find_decoder(parameters.codec_id);
        AVCodecContext* decoder = avcodec_alloc_context3(codec);
        decoder->flags |= AV_CODEC_FLAG_LOW_DELAY;
        avcodec_parameters_to_context(decoder, &parameters);
        avcodec_open2(decoder, codec, nullptr);

        VideoFrameConverter converter;
        AVPacket* packet = av_packet_alloc();
        AVFrame* frame = av_frame_alloc();
        while (!showing.IsOver() && av_read_frame(format, packet) >= 0) {  // ends by its own time-out
            avcodec_send_packet(decoder, packet);
            av_packet_unref(packet);
            // A packet may yield no picture or several, so the decoder is emptied each time.
            while (avcodec_receive_frame(decoder, frame) == 0) {
                benchmark::DoNotOptimize(converter.Convert(*frame));
                // RTP counts video in 90000 ticks a second, so a picture of 33.3 ms lasts 3000 of
                // them: a `pts` of 6000 is picture 2.
                showing.Seen(frame->pts / 3000);
            }
        }
        // If reading ended early, this still waits for the sender to finish.
        showing.Report(state);
        av_frame_free(&frame);
        av_packet_free(&packet);
        avcodec_free_context(&decoder);
        avformat_close_input(&format);
    }
}
BENCHMARK(FFmpegDemuxer)->Iterations(1)->UseRealTime()->Unit(benchmark::kSecond);

}  // namespace

int main(int argc, char** argv) {
    // Draws on the real screen if there is one. Qt chooses its platform in the constructor below,
    // so this has to come first.
    if (!qEnvironmentVariableIsSet("DISPLAY")) qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
