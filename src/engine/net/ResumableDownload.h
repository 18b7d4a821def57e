#pragma once
#include "engine/frame/Routine.h"
#include "engine/net/Downloads.h"

#include <QFile>

// A large file that comes in as many attempts as the network needs.
class ResumableDownload : RoutineOwner {
public:
    ResumableDownload(WebRequests& web, const QUrl& probePage, const QUrl& url, const QString& filePath,
                      qint64 fullSize, Downloads::Done done);
    ~ResumableDownload() override { m_Request.Abort(); }

    void Attempt();

private:
    bool Write(const HttpReply& head, const QByteArray& bytes);
    void OnAttemptEnded(const HttpReply& reply);
    Routine WaitForNetworkRestore();
    void Probe();
    void End(const QString& error);

    WebRequests& m_Web;
    const QUrl m_ProbePage, m_Url;
    const qint64 m_FullSize;
    const Downloads::Done m_Done;
    QFile m_File;
    bool m_HasBegun = false;  // this attempt has brought something
    WebRequestHandle m_Request;
};
