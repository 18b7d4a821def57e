#include "maintenance/help/HelpItem.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"

#include <QUrl>

HelpItem::HelpItem(FormLogic& form, Widget& root, const QString& url)
    : Panel(form, root), m_Url(url), m_VideoImage(Find<RawImage>("m_VideoImage")) {
    Find<Label>("m_VideoNameText")->SetText(QUrl(url).fileName());
    OnClick("m_Background", [this] { BackgroundButtonClickEvent.Invoke(m_Url); });
}

void HelpItem::OnEnable() {
    constexpr QSize PreviewSize(640, 360);
    m_MediaPlayer.reset(new FilmPlayer(m_Url, PreviewSize));
    m_MediaPlayer->Play();
}

void HelpItem::OnDisable() {
    m_MediaPlayer.reset();
    m_VideoImage->SetImage({});
}

void HelpItem::OnUpdate(float, float realElapseSeconds) {
    if (!m_MediaPlayer) return;
    try {
        if (const std::optional<QImage> picture = m_MediaPlayer->Advance(realElapseSeconds))
            m_VideoImage->SetImage(*picture);
        if (m_MediaPlayer->IsAtEnd()) m_MediaPlayer->SeekTo(0);
    } catch (const FilmError& error) {
        Log::Warning(Format("The guide film '{0}' doesn't play: {1}", m_Url, QString::fromUtf8(error.what())));
        m_MediaPlayer.reset();
    }
}
