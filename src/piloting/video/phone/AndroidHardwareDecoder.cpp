#include "piloting/video/phone/AndroidHardwareDecoder.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"

extern "C" {
#include <libavutil/frame.h>
}

static constexpr double SecondsOfSilence = 10;

void AndroidHardwareDecoder::Play(const QString& ip, int port, Notices notices) {
    End();
    Log::Info("----android-codec:start");
    m_Notices = std::move(notices);
    m_Width = m_Height = 0;
    m_LastFrame = SteadySeconds();
    Report(DecodeStatus::START);
    m_Run = std::make_unique<Lifeline>();
    const bool hasStarted =
        m_Phone.Start(ip, port,
                      {.widthHeightChange = m_Run->Bind([this](int width, int height) { OnSize(width, height); }),
                       .resultCall = m_Run->Bind([this](std::span<const uchar> frame) { OnFrame(frame); })});
    if (hasStarted) {
        m_Watchdog = FrameLoop::Current().Add(FrameStage::Components, [this](const FrameTime&) { Watch(); });
    } else {
        m_Run.reset();
        m_Notices.OnDecodeError();
        Report(DecodeStatus::STOP);
    }
}

void AndroidHardwareDecoder::Stop() {
    End();
    Report(DecodeStatus::STOP);
}

void AndroidHardwareDecoder::End() {
    if (!m_Run) return;
    Log::Info("----android-codec:stop");
    m_Watchdog.Disconnect();
    m_Run.reset();
    m_Phone.Stop();
}

void AndroidHardwareDecoder::Watch() {
    if (SteadySeconds() - m_LastFrame >= SecondsOfSilence) Stop();
}

void AndroidHardwareDecoder::Report(DecodeStatus status) {
    if (std::exchange(m_Status, status) != status) m_Notices.OnStatus(status);
}

void AndroidHardwareDecoder::OnSize(int width, int height) {
    Log::Info(Format("----android-codec:wh change:{0}*{1}", width, height));
    constexpr int Most = 8192;
    const bool isSound =
        width > 0 && height > 0 && width <= Most && height <= Most && width % 2 == 0 && height % 2 == 0;
    m_Width = isSound ? width : 0;
    m_Height = isSound ? height : 0;
    if (isSound) m_Notices.OnFrameSize(width, height);
}

// The phone may deliver frames before it tells their size, and for a moment those of the old one after it.
void AndroidHardwareDecoder::OnFrame(std::span<const uchar> frame) {
    m_LastFrame = SteadySeconds();
    if (frame.empty() || frame.size() != FrameLength()) return;
    constexpr size_t ReadBeyond = 64;  // by fast conversions, past the last row
    m_Buffer.reserve(frame.size() + ReadBeyond);
    m_Buffer.assign(frame.begin(), frame.end());

    const std::unique_ptr<AVFrame, void (*)(AVFrame*)> picture(av_frame_alloc(), [](AVFrame* f) { av_frame_free(&f); });
    const bool isPlanar = m_Phone.FrameLayout() == PhoneDecoder::Layout::Planar;
    uchar* const colours = m_Buffer.data() + size_t(m_Width) * m_Height;
    picture->width = m_Width;
    picture->height = m_Height;
    picture->format = isPlanar ? AV_PIX_FMT_YUV420P : AV_PIX_FMT_NV12;
    picture->data[0] = m_Buffer.data();
    picture->data[1] = colours;
    picture->linesize[0] = m_Width;
    picture->linesize[1] = isPlanar ? m_Width / 2 : m_Width;
    if (isPlanar) {
        picture->data[2] = colours + size_t(m_Width) * m_Height / 4;
        picture->linesize[2] = m_Width / 2;
    }
    Report(DecodeStatus::PLAYING);
    m_Notices.OnFrameRendered(m_Converter.Convert(*picture));
}
