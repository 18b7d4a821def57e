#include "engine/net/ResumableDownload.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

static constexpr double SecondsBetweenProbes = 1;

ResumableDownload::ResumableDownload(WebRequests& web, const QUrl& probePage, const QUrl& url, const QString& filePath,
                                     qint64 fullSize, Downloads::Done done)
    : m_Web(web), m_ProbePage(probePage), m_Url(url), m_FullSize(fullSize), m_Done(std::move(done)), m_File(filePath) {}

void ResumableDownload::Attempt() {
    if (m_File.size() >= m_FullSize) {
        Log::Info(Format("文件已下载完成!localFileSize={0},fullSize={1},filePath={2}", m_File.size(), m_FullSize,
                         m_File.fileName()));
        return End({});
    }
    if (!m_File.open(QFile::Append | QFile::Unbuffered)) return End(m_File.errorString());
    m_HasBegun = false;
    const HttpRequest request{
        .url = m_Url,
        .headers = {{"Range", "bytes=" + QByteArray::number(m_File.size()) + "-"}, {"Accept-Encoding", "identity"}},
        .kind = HttpRequest::Kind::File,
        .followsElsewhere = true,
        .onReceived = [this](const HttpReply& head, const QByteArray& bytes) { return Write(head, bytes); }};
    m_Request = m_Web.Send(request, [this](const HttpReply& reply) { OnAttemptEnded(reply); });
}

bool ResumableDownload::Write(const HttpReply& head, const QByteArray& bytes) {
    constexpr int PartialContent = 206;
    if (!std::exchange(m_HasBegun, true) && head.status != PartialContent) m_File.resize(0);  // all of it comes again
    return m_File.write(bytes) == bytes.size();
}

void ResumableDownload::OnAttemptEnded(const HttpReply& reply) {
    const QString fileError = m_File.error() == QFile::NoError ? QString() : m_File.errorString();
    m_File.close();
    if (!fileError.isEmpty()) {
        End(fileError);
    } else if (reply.isConnectionLost) {
        Log::Info("网络连接中断,等待网络恢复…");
        Start(WaitForNetworkRestore());
    } else if (reply.IsSuccess() && m_File.size() < m_FullSize) {
        End("the file is shorter than it should be");
    } else {
        End(reply.error);
    }
}

Routine ResumableDownload::WaitForNetworkRestore() {
    co_await RealSeconds(SecondsBetweenProbes);
    Probe();
}

void ResumableDownload::Probe() {
    m_Request = m_Web.Send({.url = m_ProbePage}, [this](const HttpReply& reply) {
        if (reply.IsSuccess()) {
            Log::Info("网络连接已恢复!");
            Attempt();
        } else {
            Start(WaitForNetworkRestore());
        }
    });
}

void ResumableDownload::End(const QString& error) {
    if (!error.isEmpty()) Log::Error("下载文件时发生错误:" + error);
    const Downloads::Done done = m_Done;  // may start the next download of this file, and so end this one
    if (done) done(error);
}
