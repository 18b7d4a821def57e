#pragma once
#include "engine/ui/FormLogic.h"
#include "piloting/gallery/FilmPlayer.h"

class Label;
class RawImage;

// A guide film in the list: plays over and over for as long as it shows. Pressing it opens it full size.
class HelpItem : public Panel {
public:
    HelpItem(FormLogic& form, Widget& root, const QString& url);

    UIEvent<QString> BackgroundButtonClickEvent;  // the address of the film

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    const QString m_Url;
    RawImage* m_VideoImage;
    FilmPlayer::Owner m_MediaPlayer;
};
