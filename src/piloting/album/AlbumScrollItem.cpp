#include "piloting/album/AlbumScrollItem.h"

#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "piloting/album/AlbumLayer.h"
#include "piloting/gallery/Thumbnail.h"

#include <QFileInfo>
#include <QtConcurrentRun>

static constexpr double SecondsOfATap = 0.4;

AlbumScrollItem::AlbumScrollItem(Widget& cell) : m_Cell(cell), m_Icon(cell.Find<RawImage>("m_Icon")) {
    cell.AddEventTriggerEvent(PointerTrigger::Down, [this](const PointerEvent&) { m_ClickTime = SteadySeconds(); });
    cell.AddEventTriggerEvent(PointerTrigger::Click, [this](const PointerEvent& event) {
        if (SteadySeconds() - m_ClickTime < SecondsOfATap)
            m_Album->OnAlbumItemLongClick(m_Snap, event);
        else
            m_Album->OnAlbumItemClick();
    });
    cell.Find<Button>("m_Btn_Download")->onClick.ListenTo([this] { m_Album->Download(m_Snap); });
    cell.Find<Button>("m_Btn_View")->onClick.ListenTo([this] { m_Album->View(m_Snap); });
}

void AlbumScrollItem::InitItemData(AlbumLayer& album, const SnapInfo& snap) {
    m_Album = &album;
    m_Snap = snap;
    m_Cell.Find<Label>("txt_Name")->SetText(snap.name);
    m_Cell.Set("isVideo", album.ShowsVideos());
    m_Cell.Set("state", int(album.StateOf(snap)));

    const QString thumbnail = album.Folder().ThumbnailPath(snap);
    if (std::exchange(m_ShownThumbnail, thumbnail) != thumbnail) {
        m_IconLoad.Stop();
        m_Icon->SetImage({});
        if (!thumbnail.isEmpty() && !QFileInfo::exists(thumbnail))
            album.Downloads().Start(snap.ThumbPathUrl, thumbnail, HttpRequest::Kind::Picture);
    }
    if (!m_Icon->HasImage() && !m_IconLoad.IsRunning() && QFileInfo::exists(thumbnail))
        m_IconLoad = album.Start(LoadIcon(thumbnail));
}

Routine AlbumScrollItem::LoadIcon(QString file) {
    const Thumbnail thumbnail = co_await QtConcurrent::run(Thumbnail::Read, QStringList(file));
    m_Icon->SetImage(thumbnail.picture);
}
