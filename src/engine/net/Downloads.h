#pragma once
#include "engine/net/WebRequests.h"

class ResumableDownload;

// Files from the web. A callback gets the fault, none on success.
class Downloads {
public:
    using Done = std::function<void(const QString& error)>;
    static constexpr qint64 LargestFile = 4LL << 30;  // as on the memory cards of drones

    // The probe page answers quickly whenever the network is there.
    Downloads(WebRequests& web, const QUrl& probePage);
    ~Downloads();

    // Puts the file in place once all of it has come. A server that sends more than `largest` bytes fills no disk.
    void Fetch(const QUrl& url, const QString& filePath, Done done, qint64 largest = LargestFile);

    // For large files: goes on where the file ends, until it has `fullSize` bytes. When the network fails it waits
    // until that is back. A new download of the same path ends the earlier one, with no callback.
    void Resume(const QUrl& url, const QString& filePath, qint64 fullSize, Done done = {});

private:
    WebRequests& m_Web;
    const QUrl m_ProbePage;
    std::map<QString, std::unique_ptr<ResumableDownload>> m_Resumable;  // by path
};
