#include "piloting/video/VideoPlayer.h"

#include "base/timing/CoroutineUtility.h"
#include "engine/data/Log.h"
#include "engine/frame/FrameLoop.h"
#include "piloting/video/SessionDescription.h"

#include <QFileInfo>

static constexpr double LongestStart = 15;
static constexpr double LongestSilence = 2;
static constexpr float TargetTime = 0.5f;

struct VideoPlayer::Run {
    const std::function<void()> OnStart, OnPlaying, OnStoped;
    const std::function<void(ErrCode)> OnError;
    NewestPicture newest;
    bool hasPicture = false;
};

VideoPlayer::VideoPlayer(RawImage* rawImage, const NetworkThread& network, const QString& dataFolder)
    : m_RawImage(rawImage), m_SdpFile(dataFolder + "/1210.sdp"), m_VideoDecoder(network) {}

VideoPlayer::~VideoPlayer() {
    if (s_Current == this) s_Current = nullptr;
}

std::shared_ptr<const VideoPicture> VideoPlayer::PictureNow() {
    return s_Current && s_Current->m_Status == DecodeStatus::PLAYING ? s_Current->m_Texture2D : nullptr;
}

void VideoPlayer::Play(const QString& ip, int port, std::function<void()> OnStart, std::function<void()> OnPlaying,
                       std::function<void()> OnStoped, std::function<void(ErrCode)> OnError) {
    if (m_Run) {
        return Post([OnError = std::move(OnError)] {
            if (OnError) OnError(ErrCode::PLAYING);
        });
    }
    m_Run.reset(new Run{std::move(OnStart), std::move(OnPlaying), std::move(OnStoped), std::move(OnError)});
    m_Status = DecodeStatus::START;
    s_Current = this;
    Post([run = m_Run] {
        if (run->OnStart) run->OnStart();
    });
    m_VideoCoroutine = Start(ShowVideo(ip, port, m_Run));
}

void VideoPlayer::Stop(std::function<void()> stoppedCallback) {
    m_VideoCoroutine.Stop();
    m_VideoDecoder.Stop();
    m_Targets.reset();
    m_Status = DecodeStatus::STOP;
    if (s_Current == this) s_Current = nullptr;
    Post([run = std::exchange(m_Run, nullptr), stoppedCallback = std::move(stoppedCallback)] {
        if (run && run->OnStoped) run->OnStoped();
        if (stoppedCallback) stoppedCallback();
    });
}

Routine VideoPlayer::ShowVideo(QString ip, int port, std::shared_ptr<Run> run) {
    Routine first = ReceiveFirstPicture(ip, port, run);
    if (!co_await WithTimeout(LongestStart, std::move(first))) co_return Fail("Time Out");

    m_Status = DecodeStatus::PLAYING;
    if (m_RawImage) m_Targets = std::make_unique<VideoTargets>(*m_RawImage);
    if (run->OnPlaying) run->OnPlaying();

    qint64 seen = 0;
    const auto hasNewPicture = [&] { return m_Texture2D->revision != seen; };
    while (co_await WithTimeout(LongestSilence, Until(hasNewPicture))) seen = m_Texture2D->revision;
    Fail("No more video comes");
}

Routine VideoPlayer::ReceiveFirstPicture(QString ip, int port, std::shared_ptr<Run> run) {
    const SessionDescription session{port};
    // For other programs, one of which may hold it. The decoder does without, and so do videos when the disk is full.
    QFile file(m_SdpFile);
    while (!file.open(QFile::WriteOnly) && QFileInfo(file).isWritable()) co_await RealSeconds(0.5);
    file.write(session.ToText(ip));
    file.close();

    const auto onPicture = [this, run](std::shared_ptr<const VideoPicture> picture) {
        if (!run->newest.Put(std::move(picture))) return;
        // Not with the next frame: the picture would often wait longer for that than it took to decode.
        QMetaObject::invokeMethod(
            &m_MainThread, [this, run] { ShowNewest(run); }, Qt::QueuedConnection);
    };
    const auto onError = [this, run](const QString& text) {
        Post([this, run, text] {
            if (run == m_Run) Fail(text);
        });
    };
    m_VideoDecoder.Run(session, onPicture, onError);
    const auto hasPicture = [&] { return run->hasPicture; };
    co_await Until(hasPicture);
}

// The image reads the picture where it lies and keeps it alive.
static QImage ToImage(const std::shared_ptr<const VideoPicture>& picture) {
    using Holder = std::shared_ptr<const VideoPicture>;
    const auto release = [](void* holder) { delete static_cast<Holder*>(holder); };
    return QImage(picture->bytes.data(), picture->width, picture->height, 3 * picture->width, QImage::Format_RGB888,
                  release, new Holder(picture));
}

void VideoPlayer::ShowNewest(const std::shared_ptr<Run>& run) {
    const auto picture = run->newest.Take();
    if (run != m_Run) return;
    run->hasPicture = true;
    m_Texture2D = picture;
    if (m_RawImage) m_RawImage->SetImage(ToImage(picture));
}

void VideoPlayer::Fail(const QString& text) {
    Log::Error(text);
    const auto run = m_Run;
    Stop();
    if (run->OnError) run->OnError(ErrCode::OPEN_FAILED);
}

void VideoPlayer::UpdateRectTarget(std::vector<RectParams> rects, bool is_auto_clear) {
    Post([this, rects = std::move(rects), is_auto_clear] {
        if (!m_Targets || !m_RawImage) return;
        m_Targets->ShowRects(rects, QSizeF(m_Texture2D->width, m_Texture2D->height));
        m_RectsEnd.Stop();
        if (is_auto_clear) m_RectsEnd = CoroutineUtility::WaitSeconds(this, TargetTime, [this] { CloseRectTarget(); });
    });
}

void VideoPlayer::CloseRectTarget() {
    Post([this] {
        if (m_Targets) m_Targets->HideRects();
    });
}

void VideoPlayer::UpdatePointTarget(std::vector<QPointF> points) {
    Post([this, points = std::move(points)] {
        if (!m_Targets || !m_RawImage) return;
        m_Targets->ShowPoints(points, QSizeF(m_Texture2D->width, m_Texture2D->height));
        m_PointsEnd.Stop();
        m_PointsEnd = CoroutineUtility::WaitSeconds(this, TargetTime, [this] {
            if (m_Targets) m_Targets->HidePoints();
        });
    });
}

void VideoPlayer::Post(std::function<void()> work) const {
    FrameLoop::Current().Post(m_Lifeline.Bind(std::move(work)));
}
