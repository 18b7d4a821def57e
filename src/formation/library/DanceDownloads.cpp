#include "formation/library/DanceDownloads.h"

#include "base/files/FileUtility.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/net/Downloads.h"

#include <QDir>
#include <QFileInfo>
#include <QImageReader>

static Answer<QString> Fetch(const QString& url, const QString& path, HttpRequest::Kind kind) {
    const Answer<QString> answer;
    QDir().mkpath(QFileInfo(path).path());
    GameEntry::Download().Fetch(url, path, answer, kind);
    return answer;
}

bool DanceDownloads::CheckFullFile(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths) {
    if (paths.zip.isEmpty()) return true;
    const QString md5 = FileUtility::GetFileMD5(paths.zip).toHex().toUpper();
    if (!md5.isEmpty() && md5 == danceStepInfo.md5) return true;
    ShowTip("61007");
    return false;
}

void DanceDownloads::Start(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths) {
    if (IsRunning(danceStepInfo.fileId)) return;
    m_Running.insert(danceStepInfo.fileId);
    RoutineOwner::Start(Download(danceStepInfo, paths));
}

Routine DanceDownloads::Download(DanceStepInfo danceStepInfo, DanceStepPaths paths) {
    const QString error = co_await Fetch(danceStepInfo.fileUrl, paths.zip, HttpRequest::Kind::File);
    if (!error.isEmpty()) {
        ShowTip("90047");
    } else if (CheckFullFile(danceStepInfo, paths)) {
        const QStringList leftOut{".jpg"};
        const bool isUnpacked = co_await FileUtility::DecompressedAsync(paths.zip, paths.folder, leftOut);
        if (!isUnpacked) ShowTip("61007");
    }
    m_Running.remove(danceStepInfo.fileId);
    onEnded.Invoke();
}

void DanceDownloads::StartPreview(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths) {
    const bool wasTried = m_RunningPreviews.contains(paths.preview) || m_FailedPreviews.contains(paths.preview);
    if (paths.preview.isEmpty() || danceStepInfo.previewImageUrl.isEmpty() || wasTried) return;
    m_RunningPreviews.insert(paths.preview);
    RoutineOwner::Start(DownloadPreview(danceStepInfo.previewImageUrl, paths.preview));
}

Routine DanceDownloads::DownloadPreview(QString url, QString path) {
    co_await Fetch(url, path, HttpRequest::Kind::Picture);
    m_RunningPreviews.remove(path);
    if (!QImageReader(path).canRead()) {  // the sign-in page of some Wi-Fi may have come in its place
        Log::Error("No picture has come for " + path);
        QFile::remove(path);
        m_FailedPreviews.insert(path);
    }
    onEnded.Invoke();
}
