#pragma once
#include "engine/net/WebRequests.h"

class ResumableDownload;

// Files from the web. A callback gets the fault, none on success.
class Downloads {
public:
    using Done = std::function<void(const QString& error)>;
    static constexpr qint64 LargestFile = 4LL << 30;      // bytes, as on the memory cards of drones
    static constexpr qint64 LargestPicture = 64LL << 20;  // nobody is asked before these are fetched

    // The probe page answers quickly whenever the network is there.
    Downloads(WebRequests& web, const QUrl& probePage);
    ~Downloads();

    // Puts the file in place once all of it has come. One that is too large fills no disk.
    void Fetch(const QUrl& url, const QString& filePath, Done done, HttpRequest::Kind kind = HttpRequest::Kind::File);

    // For large files: goes on where the file ends, until it has `fullSize` bytes. When the network fails it waits
    // until that is back. A new download of the same path ends the earlier one, with no callback.
    void Resume(const QUrl& url, const QString& filePath, qint64 fullSize, Done done = {});

private:
    WebRequests& m_Web;
    const QUrl m_ProbePage;
    std::map<QString, std::unique_ptr<ResumableDownload>> m_Resumable;  // by path
};
