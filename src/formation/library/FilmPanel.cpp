#include "formation/library/FilmPanel.h"

#include "base/utility/GIFDecoderUtility.h"
#include "engine/data/Log.h"
#include "engine/ui/RawImage.h"

#include <QFile>

FilmPanel::FilmPanel(FormLogic& form, Widget& root)
    : Panel(form, root), m_GIFRawImage(Find<RawImage>("m_GIFRawImage")) {
    OnClick("m_CloseGIFPanelButton", [this] { Hide(); });
}

void FilmPanel::Show(const QString& gifFilePath) {
    Hide();
    SetActive(true);
    if (QFile::exists(gifFilePath)) {
        m_Player = Start(GIFDecoderUtility::RawImagePlayGIF(gifFilePath, m_GIFRawImage));
    } else {
        Log::Error("舞步预览图文件不存在，不能预览舞步!");
    }
}

void FilmPanel::Hide() {
    m_Player.Stop();
    m_GIFRawImage->SetImage({});
    SetActive(false);
}
