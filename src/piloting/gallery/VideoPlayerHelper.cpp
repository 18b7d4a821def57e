#include "piloting/gallery/VideoPlayerHelper.h"

#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Slider.h"

VideoPlayerHelper::VideoPlayerHelper(FormLogic& form, Widget& root)
    : Panel(form, root),
      m_VideoImage(Find<RawImage>("m_VideoImage")),
      m_VideoTimeText(Find<Label>("m_VideoTimeText")),
      m_PositionSlider(Find<Slider>("m_PositionSlider")),
      m_PlayButton(Find<Widget>("m_PlayButton")) {
    OnClick("m_PlayButton", [this] { OnPlayButtonClickEvent(); });
    m_PositionSlider->onValueChanged.ListenTo([this](float value) { OnPositionSliderValueChanged(value); });
    QObject::connect(m_PositionSlider, &Slider::PressedChanged, m_PositionSlider,
                     [this] { OnPositionSliderPressedChanged(); });
}

void VideoPlayerHelper::Initialized(const QString& filePath) {
    Shutdown();
    m_MediaPlayer.reset(new FilmPlayer(filePath));
    m_MediaPlayer->Play();
    UpdatePlayButtonSprite(PlayStatus::Playing);
}

void VideoPlayerHelper::Shutdown() {
    m_MediaPlayer.reset();
    m_VideoImage->SetImage({});
    m_VideoTimeText->SetText({});
    m_PositionSlider->SetValue(0);
    UpdatePlayButtonSprite(PlayStatus::Stoped);
}

void VideoPlayerHelper::OnPlayButtonClickEvent() {
    if (!m_MediaPlayer) return;
    const bool wasPlaying = m_PlayStatus == PlayStatus::Playing;
    wasPlaying ? m_MediaPlayer->Pause() : m_MediaPlayer->Play();
    UpdatePlayButtonSprite(wasPlaying ? PlayStatus::Pause : PlayStatus::Playing);
}

// A touch of the slider always ends with the film playing.
void VideoPlayerHelper::OnPositionSliderPressedChanged() {
    if (!m_MediaPlayer) return;
    const bool isHeld = m_PositionSlider->Pressed();
    isHeld ? m_MediaPlayer->Pause() : m_MediaPlayer->Play();
    if (!isHeld) UpdatePlayButtonSprite(PlayStatus::Playing);
}

void VideoPlayerHelper::OnPositionSliderValueChanged(float value) {
    if (m_MediaPlayer) m_MediaPlayer->SeekTo(value * m_MediaPlayer->Duration());
}

void VideoPlayerHelper::OnUpdate(float, float realElapseSeconds) {
    if (!m_MediaPlayer) return;
    try {
        ShowNextPicture(realElapseSeconds);
    } catch (const FilmError& error) {
        OnError(error);
    }
}

void VideoPlayerHelper::ShowNextPicture(float seconds) {
    if (const std::optional<QImage> picture = m_MediaPlayer->Advance(seconds)) m_VideoImage->SetImage(*picture);
    if (m_PlayStatus != PlayStatus::Playing) return;
    const double time = m_MediaPlayer->Time(), duration = m_MediaPlayer->Duration();
    m_VideoTimeText->SetText(
        Format("{0:D2}:{1:D2}/{2:D2}:{3:D2}", int(time) / 60, int(time) % 60, int(duration) / 60, int(duration) % 60));
    if (m_PositionSlider->Pressed()) return;
    m_PositionSlider->SetValue(duration > 0 ? float(time / duration) : 0);
    if (m_MediaPlayer->IsAtEnd()) OnFinishedPlaying();
}

void VideoPlayerHelper::OnFinishedPlaying() {
    m_MediaPlayer->Pause();
    m_MediaPlayer->SeekTo(0);
    m_PositionSlider->SetValue(0);
    m_VideoTimeText->SetText({});
    UpdatePlayButtonSprite(PlayStatus::Pause);
}

void VideoPlayerHelper::OnError(const FilmError& error) {
    Log::Error(QString::fromUtf8(error.what()));
    const auto code = error.code;
    Shutdown();
    ShowTip(code == FilmError::DecodeFailed ? "11208" : "11207");
}

void VideoPlayerHelper::UpdatePlayButtonSprite(PlayStatus status) {
    m_PlayStatus = status;
    m_PlayButton->Set("playing", status == PlayStatus::Playing);
}
