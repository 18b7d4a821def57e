#include "formation/library/StoreItem.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "formation/library/StoreForm.h"

#include <QFileInfo>
#include <QImageReader>
#include <QtConcurrentRun>

StoreItem::StoreItem(Widget& cell) : m_Cell(cell), m_PreviewRawImage(cell.Find<RawImage>("m_PreviewRawImage")) {
    OnClick("m_SelectButton", [this] { OnSelectButtonClickEvent(); });
    OnClick("m_DownloadButton", [this] { OnDownloadButtonClickEvent(); });
    OnClick("m_DeleteButton", [this] { m_Form->Delete(m_DanceStepInfo, m_Paths); });
    Bind("m_PlacementButton", &StoreForm::ShowPlacement);
    Bind("m_GIFPreviewButton", &StoreForm::ShowFilm);
    Bind("m_3DPreviewButton", &StoreForm::ShowIn3D);
}

// The second of two taps on "Download" or on the bin means neither of the buttons that have taken its place.
void StoreItem::OnClick(const char* button, std::function<void()> action) {
    m_Cell.Find<Button>(button)->onClick.ListenTo([this, action = std::move(action)] {
        if (m_TimeToNotice.IsOver()) action();
    });
}

// An action that needs the files of the show.
void StoreItem::Bind(const char* button, void (StoreForm::*action)(const DanceStepInfo&, const DanceStepPaths&)) {
    OnClick(button, [this, action] {
        if (DanceDownloads::CheckFullFile(m_DanceStepInfo, m_Paths)) (m_Form->*action)(m_DanceStepInfo, m_Paths);
    });
}

void StoreItem::Initialize(StoreForm& form, const DanceStepInfo& danceStepInfo) {
    const bool isSameShow = m_DanceStepInfo.fileId == danceStepInfo.fileId;
    m_Form = &form;
    m_DanceStepInfo = danceStepInfo;
    m_Paths = GameEntry::ExternalData().GetDanceStepPaths(danceStepInfo).value_or(DanceStepPaths());
    const bool isOnItsWay = form.Downloads().IsRunning(danceStepInfo.fileId);
    const bool wasDownloaded = m_Downloaded;
    m_Downloaded = !isOnItsWay && !m_Paths.folder.isEmpty() && QFileInfo::exists(m_Paths.folder);
    if (isSameShow && m_Downloaded != wasDownloaded) m_TimeToNotice.Begin(1);
    m_Cell.Set("downloading", isOnItsWay);
    m_Cell.Set("downloaded", m_Downloaded);
    m_Cell.Set("chosen", m_Downloaded && form.IsChosen(m_Paths));
    m_Cell.Set("hasFilm", !m_Paths.zip.isEmpty());
    ShowTexts();
    ShowPicture();
}

void StoreItem::ShowTexts() const {
    const int seconds = m_DanceStepInfo.duration / 1000;
    const QString duration = seconds < 3600
                                 ? Format("{0:D2}:{1:D2}", seconds / 60, seconds % 60)
                                 : Format("{0:D2}:{1:D2}:{2:D2}", seconds / 3600, seconds / 60 % 60, seconds % 60);
    const bool isUwb = LocationMode(m_DanceStepInfo.positionType) == LocationMode::UWB;
    m_Cell.Find<Label>("m_NameText")->SetText(GameEntry::ExternalData().GetDanceStepName(m_DanceStepInfo));
    m_Cell.Find<Label>("m_TypeText")->SetText(Text(isUwb ? "60011" : "60010"));
    m_Cell.Find<Label>("m_DroneNumberText")->SetText(QString::number(m_DanceStepInfo.dronenum));
    m_Cell.Find<Label>("m_DurationText")->SetText(duration);
}

// ---- The picture ----

void StoreItem::ShowPicture() {
    const bool isHere = QFileInfo::exists(m_Paths.preview);
    if (!isHere) m_Form->Downloads().StartPreview(m_DanceStepInfo, m_Paths);
    const QString path = isHere ? m_Paths.preview : QString();
    const bool isLoaded = m_PreviewRawImage->HasImage() || m_PictureLoad.IsRunning();  // until the library closes
    if (std::exchange(m_ShownPicture, path) == path && (isLoaded || !isHere)) return;
    m_PictureLoad.Stop();
    m_PreviewRawImage->SetImage({});
    if (isHere) m_PictureLoad = m_Form->Start(LoadPicture(path));
}

// From the middle of the show: at its start all drones stand on the ground.
static QImage ReadPicture(const QString& path) {
    QImageReader reader(path);
    QImage picture;
    for (int rest = reader.imageCount() / 2; rest >= 0 && reader.canRead(); --rest) picture = reader.read();
    const int height = std::min(picture.height(), picture.width() * 9 / 16);  // as the cell shows it
    return picture.copy(0, (picture.height() - height) / 2, picture.width(), height);
}

Routine StoreItem::LoadPicture(QString path) {
    const QImage picture = co_await QtConcurrent::run(ReadPicture, path);
    m_PreviewRawImage->SetImage(picture);
}

// ---- Buttons ----

void StoreItem::OnSelectButtonClickEvent() const {
    if (!m_Downloaded) return ShowTip("Gallery.DownloadFirst");
    if (DanceDownloads::CheckFullFile(m_DanceStepInfo, m_Paths)) m_Form->Choose(m_DanceStepInfo, m_Paths);
}

void StoreItem::OnDownloadButtonClickEvent() const {
    if (m_DanceStepInfo.fileUrl.isEmpty() || m_Paths.zip.isEmpty()) {
        Log::Error(Format("舞步库界面,下载舞步界时舞步编号{0}为空值,无法下载!", m_DanceStepInfo.fileUrl));
        ShowTip("90047");
    } else if (GameEntry::Http().NetworkReachable) {
        m_Form->Downloads().Start(m_DanceStepInfo, m_Paths);
        m_Cell.Set("downloading", true);
    } else {
        ShowTip("30124");
    }
}
