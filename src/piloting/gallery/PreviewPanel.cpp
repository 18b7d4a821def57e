#include "piloting/gallery/PreviewPanel.h"

#include "engine/data/Log.h"
#include "engine/ui/RawImage.h"

#include <QImageReader>
#include <QtConcurrentRun>

PreviewPanel::PreviewPanel(FormLogic& form, Widget& root)
    : Panel(form, root),
      m_PreviewRawImage(Find<RawImage>("m_PreviewRawImage")),
      m_VideoPlayerHelper(form, *Find<Widget>("m_VideoPlayer")) {
    OnClick("m_ClosePreviewButton", [this] { Shutdown(); });
}

void PreviewPanel::Initialize(PhotoMode mode, const QString& filePath) {
    const bool isPicture = mode == PhotoMode::Picture;
    SetActive(true);
    m_PreviewRawImage->SetActive(isPicture);
    m_VideoPlayerHelper.SetActive(!isPicture);
    m_PictureLoad.Stop();
    if (isPicture) {
        m_PictureLoad = Start(LoadPicture(filePath));
    } else {
        m_VideoPlayerHelper.Initialized(filePath);
    }
}

void PreviewPanel::Shutdown() {
    m_PictureLoad.Stop();
    m_PreviewRawImage->SetImage({});
    m_VideoPlayerHelper.Shutdown();
    SetActive(false);
}

static QImage ReadPicture(const QString& filePath) {
    QImageReader reader(filePath);
    reader.setAutoTransform(true);
    return reader.read();
}

Routine PreviewPanel::LoadPicture(QString filePath) {
    const QImage picture = co_await QtConcurrent::run(ReadPicture, filePath);
    if (picture.isNull()) Log::Error("预览图片失败");
    m_PreviewRawImage->SetImage(picture);
}
