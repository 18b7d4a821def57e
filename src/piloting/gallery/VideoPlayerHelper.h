#pragma once
#include "engine/ui/FormLogic.h"
#include "piloting/gallery/FilmPlayer.h"

class Label;
class RawImage;
class Slider;

// Plays a film, with a button, a time and a slider to move through it.
class VideoPlayerHelper : public Panel {
public:
    enum class PlayStatus : quint8 { Playing, Pause, Stoped };

    VideoPlayerHelper(FormLogic& form, Widget& root);
    void Initialized(const QString& filePath);  // and plays at once
    void Shutdown();
    PlayStatus Status() const { return m_PlayStatus; }

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnPlayButtonClickEvent();
    void OnPositionSliderPressedChanged();
    void OnPositionSliderValueChanged(float value);
    void ShowNextPicture(float seconds);
    void OnFinishedPlaying();
    void OnError(const FilmError& error);
    void UpdatePlayButtonSprite(PlayStatus status);

    RawImage* m_VideoImage;
    Label* m_VideoTimeText;
    Slider* m_PositionSlider;
    Widget* m_PlayButton;
    FilmPlayer::Owner m_MediaPlayer;
    PlayStatus m_PlayStatus = PlayStatus::Stoped;
};
