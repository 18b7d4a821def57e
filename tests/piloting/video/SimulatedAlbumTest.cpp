/*
 * Takes a photo and records a film with a simulated drone, by way of the app's own drone manager,
 * and then reads the drone's album over HTTP. The album's JSON list names the paths, from which
 * MediaUrl makes the addresses for the downloads. Taking and saving go on while the test runs, so
 * the tests poll the list with drone.Until before they fetch anything.
 */
#include "base/TestDrone.h"
#include "Files.h"
#include "link/command/HttpAddresses.h"
#include "WaitFor.h"

#include <nlohmann/json.hpp>
#include <QNetworkAccessManager>
#include <QNetworkReply>

extern "C" {
#include <libavformat/avformat.h>
}

namespace {

class SimulatedAlbumTest : public testing::Test {
protected:
    ~SimulatedAlbumTest() override { Device::SetCurrent(nullptr); }

    QString Address() const { return drone.State().address.toString(); }
    // Spins until the reply is finished and returns its body. The status isn't looked at: an item
    // that is gone shows only as an empty body.
    QByteArray Get(const QString& url, const QByteArray& range = {}) {
        QNetworkRequest request{QUrl(url)};
        if (!range.isEmpty()) request.setRawHeader("Range", range);
        const std::unique_ptr<QNetworkReply> reply(web.get(request));
        EXPECT_TRUE(WaitFor([&] { return reply->isFinished(); }));
        return reply->readAll();
    }
    nlohmann::json List(const QString& url) { return nlohmann::json::parse(Get(url).toStdString())["snaplist"]; }
    // The list gives paths as the drone's own storage has them: "/sdcard/a/b.jpg" is fetched as
    // "/a/b.jpg".
    QString MediaUrl(const nlohmann::json& item, const char* path) const {
        return "http://" + Address() + ":12346" + QString::fromStdString(item[path]).remove("/sdcard");
    }

    // Members are built in this order: the device is there before the application starts, and the
    // application before the drone that is given it.
    RecordingDevice& device = InstallDeviceWithNetwork();
    TestApplication application;
    TestDrone drone{application};
    QNetworkAccessManager web;
};

TEST_F(SimulatedAlbumTest, KeepsThePhotosThatTheDroneTook) {
    const QString list = "http://" + Address() + ":12346/http.cgi?media_type=0&page=0";
    EXPECT_EQ(List(list).size(), 0u);
    GameEntry::DroneMgr().LinkedManager().PlaneTakePhoto();
    ASSERT_TRUE(drone.Until([&] { return !List(list).empty(); }));

    const nlohmann::json photo = List(list)[0];
    const QByteArray bytes = Get(MediaUrl(photo, "path"));
    EXPECT_EQ(QImage::fromData(bytes).size(), QSize(1920, 1080));
    EXPECT_EQ(QImage::fromData(Get(MediaUrl(photo, "thumb_path"))).size(), QSize(320, 180));
    // The range runs from byte 1000 to the end, so it must equal the full download without its
    // first 1000 bytes.
    EXPECT_EQ(Get(MediaUrl(photo, "path"), "bytes=1000-"), bytes.mid(1000)) << "the rest of a broken download";
    EXPECT_EQ(Get("http://" + Address() + ":12346/../../../etc/hostname"), "");

    Get(CommunicationMgr::HTTP::DeletePictureAddress(Address(), QString::fromStdString(photo["name"])));
    EXPECT_EQ(List(list).size(), 0u);
    EXPECT_EQ(Get(MediaUrl(photo, "path")), "");
}

TEST_F(SimulatedAlbumTest, KeepsFilmsThatPlay) {
    const QString list = "http://" + Address() + ":12346/http.cgi?media_type=1&page=0";
    GameEntry::DroneMgr().LinkedManager().PlaneStartRecording();
    ASSERT_TRUE(drone.Until([&] { return drone.State().recording; }));
    QTest::qWait(1500);
    EXPECT_EQ(List(list).size(), 0u) << "not before it is complete";
    GameEntry::DroneMgr().LinkedManager().PlaneStopRecording();
    ASSERT_TRUE(drone.Until([&] { return !List(list).empty(); }));

    const QString path = application.folder.filePath("film.mp4");
    WriteFile(path, Get(MediaUrl(List(list)[0], "path")));
    AVFormatContext* film = nullptr;
    // Must end the test on failure, as film stays null then and is dereferenced below.
    ASSERT_EQ(avformat_open_input(&film, path.toUtf8(), nullptr, nullptr), 0);
    EXPECT_GE(avformat_find_stream_info(film, nullptr), 0);
    EXPECT_EQ(film->streams[0]->codecpar->width, 1280);
    // The duration counts in units of 1 / AV_TIME_BASE s, so this asks for more than 0.2 s out of
    // the 1.5 s recorded.
    EXPECT_GT(film->duration, AV_TIME_BASE / 5);
    avformat_close_input(&film);
}

}  // namespace
