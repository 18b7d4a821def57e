#pragma once
#include "engine/frame/FrameLoop.h"
#include "engine/net/Lifeline.h"
#include "piloting/video/phone/PhoneDecoder.h"
#include "piloting/video/VideoFrameConverter.h"
#include "piloting/video/VideoPlayer.h"

// Turns what a phone's own decoder delivers into pictures, and ends a stream on which nothing comes any more. Its
// owner calls it on the main thread.
class AndroidHardwareDecoder {
public:
    // Pictures and sizes, and the status once it plays, come on the decoder's thread.
    struct Notices {
        std::function<void(std::shared_ptr<const VideoPicture>)> OnFrameRendered = [](const auto&) {};
        std::function<void(int width, int height)> OnFrameSize = [](int, int) {};
        std::function<void()> OnDecodeError = [] {};
        std::function<void(DecodeStatus)> OnStatus = [](DecodeStatus) {};
    };

    explicit AndroidHardwareDecoder(PhoneDecoder& phone) : m_Phone(phone) {}
    ~AndroidHardwareDecoder() { End(); }

    void Play(const QString& ip, int port, Notices notices);  // in place of what plays already
    void Stop();
    bool IsRunning() const { return m_Run != nullptr; }

private:
    void End();
    void Watch();
    void Report(DecodeStatus status);
    void OnSize(int width, int height);
    void OnFrame(std::span<const uchar> frame);
    size_t FrameLength() const { return size_t(m_Width) * m_Height * 3 / 2; }

    PhoneDecoder& m_Phone;
    Notices m_Notices;
    DecodeStatus m_Status = DecodeStatus::STOP;
    int m_Width = 0, m_Height = 0;
    std::vector<uchar> m_Buffer;
    VideoFrameConverter m_Converter;
    std::atomic<double> m_LastFrame = 0;
    FrameLoop::Connection m_Watchdog;
    std::unique_ptr<Lifeline> m_Run;  // cut when it ends: what the phone still says comes to nothing
};
