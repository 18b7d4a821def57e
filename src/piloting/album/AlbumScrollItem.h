#pragma once
#include "engine/frame/Routine.h"
#include "piloting/gallery/SnapInfo.h"

class AlbumLayer;
class RawImage;
class Widget;

// One photo or film in the album over a piloting screen. A tap opens its menu, a press that lasts closes it.
class AlbumScrollItem {
public:
    explicit AlbumScrollItem(Widget& cell);

    // Shows a converted record. Called again when a file of it may have come.
    void InitItemData(AlbumLayer& album, const SnapInfo& snap);

private:
    Routine LoadIcon(QString file);

    Widget& m_Cell;
    RawImage* m_Icon;
    AlbumLayer* m_Album = nullptr;
    SnapInfo m_Snap;
    QString m_ShownThumbnail;
    RoutineHandle m_IconLoad;
    double m_ClickTime = 0;  // when the finger came down
};
