#include "engine/net/Downloads.h"

#include "engine/net/TestWeb.h"
#include "Files.h"
#include "FullDisk.h"

#include <QTemporaryDir>

#include <algorithm>

namespace {

using Answer = SimulatedCloudServer::Answer;
using Request = SimulatedCloudServer::Request;

class DownloadsTest : public TestWeb {
protected:
    DownloadsTest() {
        m_Answer = [this](const Request& request) { return RestOf(m_Content, request); };
    }
    static Answer RestOf(const QByteArray& content, const Request& request) {
        const QByteArray range = request.Header("range");
        if (range.isEmpty()) return {.body = content};
        return {.status = 206, .body = content.mid(range.sliced(qstrlen("bytes=")).chopped(1).toInt())};
    }

    void Write(const QByteArray& bytes) { WriteFile(m_Path, bytes); }
    QByteArray Stored() const { return ReadFile(m_Path); }
    // Until it ends, with its fault.
    QString Resume() {
        std::optional<QString> end;
        m_Downloads.Resume(Address("/file"), m_Path, m_Content.size(), [&](const QString& error) { end = error; });
        EXPECT_TRUE(Until([&] { return end.has_value(); }));
        return end.value_or("no end");
    }
    QString Fetch(const QUrl& url, HttpRequest::Kind kind = HttpRequest::Kind::File) {
        std::optional<QString> end;
        m_Downloads.Fetch(
            url, m_Path, [&](const QString& error) { end = error; }, kind);
        EXPECT_TRUE(Until([&] { return end.has_value(); }));
        return end.value_or("no end");
    }

    const QByteArray m_Content = QByteArray("0123456789").repeated(10'000);
    QTemporaryDir m_Folder;
    const QString m_Path = m_Folder.filePath("file");
    Downloads m_Downloads{m_Web, Address("/probe")};
};

}  // namespace

TEST_F(DownloadsTest, GoOnWhereTheFileEnds) {
    Write(m_Content.first(1000));
    EXPECT_EQ(Resume(), "");
    EXPECT_EQ(Stored(), m_Content);
    EXPECT_EQ(m_Server.requests.at(0).Header("range"), "bytes=1000-");

    EXPECT_EQ(Resume(), "");
    EXPECT_EQ(m_Server.requests.size(), 1u) << "all of it is here";
}

TEST_F(DownloadsTest, BeginAgainWhenTheServerSendsEverything) {
    Write("an older version");
    m_Answer = [this](const Request&) { return Answer{.body = m_Content}; };
    EXPECT_EQ(Resume(), "");
    EXPECT_EQ(Stored(), m_Content);
}

TEST_F(DownloadsTest, AnErrorPageIsNoPartOfTheFile) {
    Write(m_Content.first(1000));
    for (const int status : {404, 416, 503}) {
        m_Answer = [status](const Request&) { return Answer{.status = status, .body = "<html>Sorry</html>"}; };
        EXPECT_NE(Resume(), "") << status;
        EXPECT_EQ(Stored(), m_Content.first(1000)) << status;
    }
}

TEST_F(DownloadsTest, WaitForTheNetworkAndLoseNothing) {
    bool isThere = false;
    m_Answer = [&](const Request& request) {
        if (request.path == "/probe") return Answer{.status = isThere ? 200 : 503};
        Answer answer = RestOf(m_Content, request);
        if (!isThere) answer.cutAfter = 700;
        return answer;
    };
    std::optional<QString> end;
    m_Downloads.Resume(Address("/file"), m_Path, m_Content.size(), [&](const QString& error) { end = error; });
    ASSERT_TRUE(Until([&] { return Stored().size() == 700; }));
    Pass(5);
    const auto probes = std::ranges::count(m_Server.requests, "/probe", &Request::path);
    EXPECT_GE(probes, 2);
    EXPECT_LE(probes, 5) << "one a second at most";
    EXPECT_FALSE(end);

    isThere = true;
    Pass(2);
    ASSERT_TRUE(Until([&] { return end.has_value(); }));
    EXPECT_EQ(end, "");
    EXPECT_EQ(m_Server.requests.back().Header("range"), "bytes=700-");
    EXPECT_EQ(Stored(), m_Content);
}

TEST_F(DownloadsTest, ANewDownloadOfAFileEndsTheEarlierOne) {
    m_Answer = [this](const Request& request) {
        return RestOf(request.path == "/earlier" ? QByteArray(m_Content.size(), 'x') : m_Content, request);
    };
    bool hasEarlierEnded = false;
    m_Downloads.Resume(Address("/earlier"), m_Path, m_Content.size(), [&](const QString&) { hasEarlierEnded = true; });
    EXPECT_EQ(Resume(), "");
    Pass(1);
    EXPECT_EQ(Stored(), m_Content);
    EXPECT_FALSE(hasEarlierEnded);
}

TEST_F(DownloadsTest, AFullDiskEndsThem) {
    {
        const FullDisk full(700);
        EXPECT_NE(Resume(), "");
        EXPECT_NE(Fetch(Address("/file")), "");
    }
    EXPECT_EQ(Stored(), m_Content.first(700));
    EXPECT_EQ(Resume(), "") << "there is room again";
    EXPECT_EQ(Stored(), m_Content);
}

TEST_F(DownloadsTest, PutAFileInPlaceOnlyOnceAllOfItHasCome) {
    Write("the one before");
    EXPECT_NE(Fetch(QUrl("no address")), "");
    for (const Answer& fault : {Answer{.body = m_Content, .cutAfter = 700}, Answer{.status = 404, .body = "Sorry"}}) {
        m_Answer = [&](const Request&) { return fault; };
        EXPECT_NE(Fetch(Address("/file")), "");
        EXPECT_EQ(Stored(), "the one before");
    }
    m_Answer = [](const Request&) { return Answer{.body = QByteArray(Downloads::LargestPicture + 1, 'x')}; };
    EXPECT_NE(Fetch(Address("/file"), HttpRequest::Kind::Picture), "") << "no picture is that large";
    EXPECT_EQ(Stored(), "the one before");
    m_Answer = [this](const Request&) { return Answer{.body = m_Content}; };
    EXPECT_EQ(Fetch(Address("/file")), "");
    EXPECT_EQ(Stored(), m_Content);
}
