#pragma once
#include "piloting/gallery/MediaFolder.h"
#include "piloting/gallery/VideoPlayerHelper.h"

// Shows one photo or film on the whole screen.
class PreviewPanel : public Panel {
public:
    PreviewPanel(FormLogic& form, Widget& root);
    void Initialize(PhotoMode mode, const QString& filePath);
    void Shutdown();

private:
    Routine LoadPicture(QString filePath);

    RawImage* m_PreviewRawImage;
    VideoPlayerHelper m_VideoPlayerHelper;
    RoutineHandle m_PictureLoad;
};
