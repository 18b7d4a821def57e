#pragma once
#include "cloud/data/DanceCatalogue.h"
#include "engine/frame/Routine.h"
#include "engine/ui/UIEvent.h"

#include <QSet>

// Shows on their way from the cloud. One is here once its archive is the one that the catalogue names, and unpacked.
// They go on while the library is closed.
class DanceDownloads : RoutineOwner {
public:
    void Start(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths);
    void StartPreview(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths);  // unless it has failed
    void ForgetFailedPreviews() { m_FailedPreviews.clear(); }
    bool IsRunning(const QString& fileId) const { return m_Running.contains(fileId); }

    // Whether all of the archive is here; always so for a show that was made on this device. If not, the user is told.
    static bool CheckFullFile(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths);

    UIEvent<> onEnded;  // a show or a preview, whether it came or not

private:
    Routine Download(DanceStepInfo danceStepInfo, DanceStepPaths paths);
    Routine DownloadPreview(QString url, QString path);

    QSet<QString> m_Running;  // by `fileId`: cells show other shows meanwhile
    QSet<QString> m_RunningPreviews, m_FailedPreviews;
};
