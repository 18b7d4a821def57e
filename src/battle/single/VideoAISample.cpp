#include "battle/single/VideoAISample.h"

#include "battle/single/SingleControllerForm.h"
#include "piloting/video/VideoPlayer.h"

// The last picture of a video that has ended stays.
static std::shared_ptr<const VideoPicture> PictureNow() {
    const VideoPlayer* player = VideoPlayer::Current();
    return player && player->Status() == DecodeStatus::PLAYING ? player->Texture2D() : nullptr;
}

void VideoAISample::StartClick() {
    if (std::exchange(m_AIIsOpen, true)) return;
    m_AIModule.StartTaskObjectDectet(PictureNow, [](int, std::span<const DetectObjectData>) {});
}

void VideoAISample::StopClick() {
    if (std::exchange(m_AIIsOpen, false)) m_AIModule.StopTaskObjectDectet();
}

void VideoAISample::qrOpenClick() {
    if (!std::exchange(m_QrIsOpen, true)) m_SinglePCLayer.OnOpenQrCode();
}

void VideoAISample::qrCloseCLick() {
    if (std::exchange(m_QrIsOpen, false)) m_SinglePCLayer.OnCloseQrCode();
}

void VideoAISample::ESCClick() { m_SinglePCLayer.Leave(); }
