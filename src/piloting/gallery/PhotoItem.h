#pragma once
#include "engine/frame/Routine.h"
#include "piloting/gallery/MediaDownloads.h"
#include "piloting/gallery/MediaFolder.h"

class Label;
class PhotographsForm;
class RawImage;
class Widget;

// One cell of the gallery's list: shows a photo or film, fetches it from the drone, opens it, and can be selected.
class PhotoItem {
public:
    explicit PhotoItem(Widget& cell);

    // Shows a converted record. Called again when anything about it may have changed.
    void Initialize(PhotographsForm& form, const SnapInfo& snapInfo);

private:
    void InitializeThumbnail();
    MediaDownloads::State State() const;
    void InitializeDownloadButtonSprite();
    Routine LoadThumbTexture(QStringList files);
    void OnThumbButtonClickEvent();
    void OnDownloadButtonClickEvent();

    Widget& m_Cell;
    RawImage* m_Thumbnail;
    Label* m_DateTimeText;
    Label* m_SizeText;

    PhotographsForm* m_Form = nullptr;
    SnapInfo m_SnapInfo;
    QString m_DownloadedPath;   // where the photo or film belongs on this device
    QStringList m_ShownRecord;  // where its thumbnail and itself belong
    QStringList m_LoadedFiles;  // of these two, that the thumbnail was made from
    RoutineHandle m_ThumbnailLoad;
};
