#include "piloting/gallery/MediaDownloads.h"

#include "base/GameEntry.h"

#include <QDir>
#include <QFileInfo>

void MediaDownloads::Start(const QString& url, const QString& filePath, HttpRequest::Kind kind) {
    if (m_Running.contains(filePath)) return;
    QDir().mkpath(QFileInfo(filePath).path());
    m_Running.insert(filePath);
    const auto onFetched = m_Lifeline.Bind([this, filePath](const QString&) {
        m_Running.remove(filePath);
        onEnded.Invoke(filePath);
    });
    GameEntry::Download().Fetch(url, filePath, onFetched, kind);
}

MediaDownloads::State MediaDownloads::StateOf(const QString& filePath) const {
    if (QFileInfo::exists(filePath)) return State::Here;
    return m_Running.contains(filePath) ? State::OnItsWay : State::OnDrone;
}
