#pragma once
#include "engine/ui/CircularScrollView.h"
#include "piloting/album/AlbumScrollItem.h"
#include "piloting/gallery/MediaDownloads.h"
#include "piloting/gallery/PreviewPanel.h"

struct HttpReply;

// The photos and films on the linked drone, in front of a piloting screen: lists, fetches, shows and deletes them.
// It stays hidden until a list has come.
class AlbumLayer : public Panel {
public:
    AlbumLayer(FormLogic& form, Widget& root);
    ~AlbumLayer() override;

    // Loads the list. Who runs the request has to be in view, as the album itself may not be yet.
    void OnPhotoBtnClick(RoutineOwner& runner);
    void OnSwitchModeBtnClick(PhotoMode mode);

    // ---- For the cells ----

    using State = MediaDownloads::State;
    State StateOf(const SnapInfo& snap) const { return m_Downloads.StateOf(m_Folder.FilePath(snap)); }
    bool ShowsVideos() const { return m_Mode != PhotoMode::Picture; }
    const MediaFolder& Folder() const { return m_Folder; }
    MediaDownloads& Downloads() { return m_Downloads; }
    void View(const SnapInfo& snap);
    void Download(const SnapInfo& snap);
    void OnAlbumItemClick() { m_AlbumMenuBar->SetActive(false); }  // a press that lasts, or one beside them
    void OnAlbumItemLongClick(const SnapInfo& snap, const PointerEvent& event);  // a tap

protected:
    void OnDisable() override;

private:
    class List : public CircularScrollView<AlbumScrollItem, SnapInfo> {
    public:
        explicit List(AlbumLayer& album);

    private:
        void ResetCellData(AlbumScrollItem& cell, const SnapInfo& snap, int) override;
        AlbumLayer& m_Album;
    };

    Routine LoadList(QString url);
    void AnalysisAlbumJson(const QByteArray& text);
    void ShowSnaps(std::vector<SnapInfo> snaps);
    void OnDeleteBtnClick();
    Routine Delete(QString url);
    void AnalysisAlbumDeleteJson(const QByteArray& text);

    ScrollView* m_ListView;
    Widget* m_EmptyPanel;
    Widget* m_AlbumMenuBar;
    Widget* m_Album_SwitchToFVideo;
    Widget* m_Album_SwitchToPhoto;
    PreviewPanel m_MedioViewer;
    const MediaFolder m_Folder;
    MediaDownloads m_Downloads;
    std::vector<SnapInfo> m_Snaps;
    List content;
    PhotoMode m_Mode = PhotoMode::Aerial;
    SnapInfo m_SelectItem;  // that the menu is about
    RoutineHandle m_ListRequest;
};
