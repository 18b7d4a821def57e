#include "battle/single/VideoAISample.h"

#include "battle/single/SingleControllerForm.h"
#include "piloting/video/VideoPlayer.h"

void VideoAISample::StartClick() {
    if (std::exchange(m_AIIsOpen, true)) return;
    m_AIModule.StartTaskObjectDectet(VideoPlayer::PictureNow, [](int, std::span<const DetectObjectData>) {});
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
