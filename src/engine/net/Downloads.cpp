#include "engine/net/Downloads.h"

#include "engine/data/CommitFile.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/net/ResumableDownload.h"

Downloads::Downloads(WebRequests& web, const QUrl& probePage) : m_Web(web), m_ProbePage(probePage) {}
Downloads::~Downloads() = default;

void Downloads::Fetch(const QUrl& url, const QString& filePath, Done done, HttpRequest::Kind kind) {
    const qint64 largest = kind == HttpRequest::Kind::Picture ? LargestPicture : LargestFile;
    const auto file = std::make_shared<QSaveFile>(filePath);
    const auto end = [file, done = std::move(done)](const QString& error) {
        if (!error.isEmpty()) Log::Error(Format("Can not download '{0}': {1}", file->fileName(), error));
        done(error);
    };
    if (!file->open(QFile::WriteOnly)) return end(file->errorString());
    const HttpRequest request{.url = url,
                              .kind = kind,
                              .followsElsewhere = true,
                              .onReceived = [file, largest](const HttpReply&, const QByteArray& bytes) {
                                  return file->pos() + bytes.size() <= largest && file->write(bytes) == bytes.size();
                              }};
    m_Web.Send(request, [file, end](const HttpReply& reply) {
        const bool isSaved = file->error() == QFile::NoError && (!reply.IsSuccess() || CommitFile(*file));
        end(isSaved ? reply.error : file->errorString());
    });
}

void Downloads::Resume(const QUrl& url, const QString& filePath, qint64 fullSize, Done done) {
    auto& download = m_Resumable[filePath];
    download = std::make_unique<ResumableDownload>(m_Web, m_ProbePage, url, filePath, fullSize, std::move(done));
    download->Attempt();
}
