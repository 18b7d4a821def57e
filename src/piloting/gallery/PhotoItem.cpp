#include "piloting/gallery/PhotoItem.h"

#include "base/tips/ShowTip.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/widgets/CustomButton.h"
#include "piloting/gallery/PhotographsForm.h"
#include "piloting/gallery/Thumbnail.h"

#include <QFileInfo>
#include <QtConcurrentRun>

PhotoItem::PhotoItem(Widget& cell)
    : m_Cell(cell),
      m_Thumbnail(cell.Find<RawImage>("m_Thumbnail")),
      m_DateTimeText(cell.Find<Label>("m_DateTimeText")),
      m_SizeText(cell.Find<Label>("m_SizeText")) {
    auto* thumbButton = cell.Find<CustomButton>("m_ThumbButton");
    thumbButton->onClick.ListenTo([this] { OnThumbButtonClickEvent(); });
    thumbButton->onPress.ListenTo([this] { m_Form->ShowEditorPanel(); });
    cell.Find<Button>("m_DownloadButton")->onClick.ListenTo([this] { OnDownloadButtonClickEvent(); });
}

void PhotoItem::Initialize(PhotographsForm& form, const SnapInfo& snapInfo) {
    m_Form = &form;
    m_SnapInfo = snapInfo;
    m_DownloadedPath = form.Folder().FilePath(snapInfo);
    m_DateTimeText->SetText(snapInfo.date);
    m_SizeText->SetText(snapInfo.date.isEmpty() ? QString() : snapInfo.size);
    m_Cell.Set("isFilm", form.CurrentMode() != PhotoMode::Picture);
    m_Cell.Set("selecting", form.IsSelecting());
    m_Cell.Set("chosen", form.IsSelected(snapInfo));
    InitializeDownloadButtonSprite();
    InitializeThumbnail();
}

void PhotoItem::InitializeThumbnail() {
    const QString path = m_Form->Folder().ThumbnailPath(m_SnapInfo);
    const bool hasThumbnail = QFileInfo::exists(path);
    if (const QStringList record{path, m_DownloadedPath}; std::exchange(m_ShownRecord, record) != record) {
        m_LoadedFiles.clear();
        m_ThumbnailLoad.Stop();
        m_Thumbnail->SetImage({});
        m_Cell.Set("duration", QString());
        if (!hasThumbnail && !path.isEmpty() && !m_SnapInfo.ThumbPathUrl.isEmpty())
            m_Form->Downloads().Start(m_SnapInfo.ThumbPathUrl, path, HttpRequest::Kind::Picture);
    }

    QStringList files;
    if (hasThumbnail) files += path;
    if (QFileInfo::exists(m_DownloadedPath)) files += m_DownloadedPath;
    const bool isLoaded = files == m_LoadedFiles && (m_Thumbnail->HasImage() || m_ThumbnailLoad.IsRunning());
    if (files.isEmpty() || isLoaded) return;
    m_LoadedFiles = files;
    m_ThumbnailLoad.Stop();
    m_ThumbnailLoad = m_Form->Start(LoadThumbTexture(files));
}

Routine PhotoItem::LoadThumbTexture(QStringList files) {
    const Thumbnail thumbnail = co_await QtConcurrent::run(Thumbnail::Read, files);
    m_Thumbnail->SetImage(thumbnail.picture);
    m_Cell.Set("duration", thumbnail.duration);
}

MediaDownloads::State PhotoItem::State() const { return m_Form->Downloads().StateOf(m_DownloadedPath); }

void PhotoItem::InitializeDownloadButtonSprite() { m_Cell.Set("downloadMode", int(State())); }

void PhotoItem::OnThumbButtonClickEvent() {
    if (m_Form->IsSelecting()) {
        m_Form->OnPhotoItemThumbToggleClickEvent(!m_Form->IsSelected(m_SnapInfo), m_SnapInfo);
    } else if (State() == MediaDownloads::State::Here) {
        m_Form->OnPhotoItemThumbButtonClickEvent(m_DownloadedPath);
    } else {
        ShowTip(State() == MediaDownloads::State::OnItsWay ? "12312" : "Gallery.DownloadFirst");
    }
}

void PhotoItem::OnDownloadButtonClickEvent() {
    if (m_DownloadedPath.isEmpty() || m_SnapInfo.PathUrl.isEmpty()) return;
    m_Form->Downloads().Start(m_SnapInfo.PathUrl, m_DownloadedPath);
    InitializeDownloadButtonSprite();
}
