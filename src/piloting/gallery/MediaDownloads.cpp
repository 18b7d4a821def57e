#include "piloting/gallery/MediaDownloads.h"

#include "base/GameEntry.h"
#include "engine/net/Downloads.h"

#include <QDir>
#include <QFileInfo>

void MediaDownloads::Start(const QString& url, const QString& filePath) {
    if (IsRunning(filePath)) return;
    QDir().mkpath(QFileInfo(filePath).path());
    m_Running.insert(filePath);
    GameEntry::Download().Fetch(url, filePath, m_Lifeline.Bind([this, filePath](const QString&) {
        m_Running.remove(filePath);
        onEnded.Invoke(filePath);
    }));
}
