#pragma once
#include "engine/frame/Routine.h"
#include "engine/net/Lifeline.h"
#include "engine/ui/RawImage.h"
#include "piloting/video/VideoDecoder.h"
#include "piloting/video/VideoTargets.h"

#include <QPointer>

enum class ErrCode { PLAYING, OPEN_FAILED };
enum class DecodeStatus { START, PLAYING, STOP };

// Shows the video that arrives at a port, and marks what was recognised in it. Lives on the main thread and goes on
// with every frame, whatever becomes of the screen around it.
class VideoPlayer : public RoutineOwner {
public:
    // Without an image to show it in, the video is still decoded for whoever reads its pictures.
    VideoPlayer(RawImage* rawImage, const NetworkThread& network, const QString& dataFolder);
    ~VideoPlayer() override;

    // The one that was started last and hasn't stopped, if any; for the main thread.
    static VideoPlayer* Current() { return s_Current; }
    // What that one sees, for whoever recognises things in it. None unless it plays: its last picture stays, but who is
    // in it may have left long ago.
    static std::shared_ptr<const VideoPicture> PictureNow();

    // No callback runs within these calls. Whatever was started ends with OnStoped, after an error too. A second start
    // is refused with an error of its own.
    void Play(const QString& ip, int port, std::function<void()> OnStart, std::function<void()> OnPlaying,
              std::function<void()> OnStoped, std::function<void(ErrCode)> OnError);
    void Stop(std::function<void()> stoppedCallback = {});
    void SetCamera(const QHostAddress& address) { m_VideoDecoder.SetCamera(address); }  // before it plays
    DecodeStatus Status() const { return m_Status; }

    std::shared_ptr<const VideoPicture> Texture2D() const { return m_Texture2D; }  // the newest; none before the first

    // These may be called from any thread and do nothing unless a video plays. Points show for half a second.
    void UpdateRectTarget(std::vector<RectParams> rects, bool is_auto_clear = false);
    void CloseRectTarget();
    void UpdatePointTarget(std::vector<QPointF> points);

private:
    struct Run;  // from its start to its end; what an earlier one still has to say comes to nothing
    Routine ShowVideo(QString ip, int port, std::shared_ptr<Run> run);
    Routine ReceiveFirstPicture(QString ip, int port, std::shared_ptr<Run> run);
    void ShowNewest(const std::shared_ptr<Run>& run);
    void Fail(const QString& text);
    void Post(std::function<void()> work) const;

    inline static VideoPlayer* s_Current = nullptr;
    const QPointer<RawImage> m_RawImage;
    const QString m_SdpFile;
    DecodeStatus m_Status = DecodeStatus::STOP;
    std::shared_ptr<Run> m_Run;
    RoutineHandle m_VideoCoroutine;
    std::shared_ptr<const VideoPicture> m_Texture2D;
    std::unique_ptr<VideoTargets> m_Targets;
    RoutineHandle m_RectsEnd, m_PointsEnd;  // hide the latest ones

    QObject m_MainThread;
    const Lifeline m_Lifeline;
    VideoDecoder m_VideoDecoder;  // last: its worker uses the two above
};
