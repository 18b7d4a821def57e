/*
 * Plays RTP video that is sent to a local UDP port and checks the picture, the callbacks, the time
 * limits and the marks drawn over the picture. Camera encodes drawn scenery and sends it, and
 * Until lets it send one picture per round while frames of the application run. UntilShown
 * compares the widget's picture with the last one sent. The callbacks given to Play are noted as
 * words in one list, which shows what was called and in which order. Silence is tested by moving
 * the application's own clock on, not by waiting.
 */
#include "base/TestApplication.h"
#include "engine/data/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/WidgetTemplate.h"
#include "Files.h"
#include "FreePort.h"
#include "FullDisk.h"
#include "peers/RtpSender.h"
#include "peers/SimulatedScenery.h"
#include "peers/VideoEncoder.h"
#include "piloting/video/VideoPlayer.h"
#include "WaitFor.h"

#include <gmock/gmock.h>
#include <QQmlComponent>

namespace {

// A camera that a test makes to send one picture after the other, over a network that may lose and swap packets.
class Camera {
public:
    explicit Camera(int port, QSize size = {640, 360}) : m_Port(port), m_Encoder(size) {}

    // Zero turns either off. With lossEvery = 100 the packets 100, 200 and so on are dropped; with
    // swapEvery = 7 packet 7 goes out behind packet 8. Loss is checked first, so packet 700 is
    // dropped and not swapped.
    int lossEvery = 0, swapEvery = 0;

    void SendPicture() {
        // The view moves 0.02 further with each picture, so that a picture left standing differs
        // from the last one sent.
        m_Picture = DrawScenery({.x = m_Pictures++ * 0.02, .height = 1}, m_Encoder.Size());
        m_Sender.SendPicture(m_Encoder.Encode(m_Picture).units);
    }
    const QImage& Picture() const { return m_Picture; }  // the last one

private:
    void Send(const QByteArray& packet) {
        ++m_Packets;
        if (lossEvery && m_Packets % lossEvery == 0) return;
        if (swapEvery && m_Packets % swapEvery == 0) {
            // Goes out behind the next packet that is really sent. With the values 100 and 7,
            // packet 399 is held back, 400 is lost, and 399 follows 401.
            m_HeldBack = packet;
            return;
        }
        m_Socket.writeDatagram(packet, QHostAddress::LocalHost, m_Port);
        if (!m_HeldBack.isEmpty())
            m_Socket.writeDatagram(std::exchange(m_HeldBack, {}), QHostAddress::LocalHost, m_Port);
    }

    const int m_Port;
    QUdpSocket m_Socket;
    VideoEncoder m_Encoder;
    RtpSender m_Sender{[this](const QByteArray& packet) { Send(packet); }};
    QImage m_Picture;
    int m_Pictures = 0, m_Packets = 0;
    QByteArray m_HeldBack;
};

// How far two pictures are apart, 0 to 255: the mean over all of their colours.
double Difference(const QImage& a, const QImage& b) {
    // Another size counts as the greatest difference, so UntilShown goes on waiting until the
    // player has taken over the new size.
    if (a.size() != b.size()) return 255;
    const QImage first = a.convertToFormat(QImage::Format_RGB888), second = b.convertToFormat(QImage::Format_RGB888);
    qint64 sum = 0;
    for (int y = 0; y < a.height(); ++y) {
        // Goes row by row because QImage pads rows to a multiple of 4 bytes: a row 322 pixels wide
        // has 966 bytes of colour but takes up 968.
        for (int x = 0; x < 3 * a.width(); ++x) sum += std::abs(first.constScanLine(y)[x] - second.constScanLine(y)[x]);
    }
    return double(sum) / (3 * a.width() * a.height());
}

class VideoPlayerTest : public testing::Test {
protected:
    VideoPlayerTest() {
        QQmlComponent component(&GameEntry::Qml());
        // Twice the default size of Camera in both directions, which the test of the marks relies
        // on.
        component.setData("import Ui\nRawImage { width: 1280; height: 720 }", {});
        image = static_cast<RawImage*>(WidgetTemplate::Instantiate(component, *application.window.contentItem()));
        player = std::make_unique<VideoPlayer>(image, GameEntry::Network(), application.folder.path());
    }

    void Play() {
        const auto note = [this](const char* what) { return [this, what] { notices.push_back(what); }; };
        player->Play("127.0.0.1", port, note("start"), note("playing"), note("stopped"),
                     [this](ErrCode code) { notices.push_back(code == ErrCode::PLAYING ? "busy" : "failed"); });
    }
    // Sends pictures until something is so.
    bool Until(Camera& camera, const std::function<bool()>& isSo) {
        return WaitFor(isSo, [&] {
            camera.SendPicture();
            // The datagrams need real time to get through the socket and the decoder; the frame
            // after it moves only the application on.
            QTest::qWait(15);
            application.Frame(1 / 30.);
        });
    }
    // The picture of an earlier run stays on the screen, so the look of it alone says nothing.
    bool UntilShown(Camera& camera) {
        return Until(camera, [&] {
            // The coding loses detail, so an exact match can't be asked for. A mean difference
            // below 4 of 255 is close enough.
            return player->Status() == DecodeStatus::PLAYING && Difference(image->Image(), camera.Picture()) < 4;
        });
    }

    TestApplication application;
    const quint16 port = FreePort();
    RawImage* image;
    // Declared after the application, and so destroyed before it and its network.
    std::unique_ptr<VideoPlayer> player;
    std::vector<std::string> notices;
};

using testing::ElementsAre;

TEST_F(VideoPlayerTest, ShowsWhatTheCameraSeesUntilItIsStopped) {
    EXPECT_EQ(VideoPlayer::Current(), nullptr);
    Play();
    EXPECT_EQ(VideoPlayer::Current(), player.get());
    EXPECT_THAT(notices, ElementsAre()) << "nothing is called back from within";
    Camera camera(port);
    ASSERT_TRUE(UntilShown(camera));
    EXPECT_THAT(notices, ElementsAre("start", "playing"));
    EXPECT_EQ(player->Status(), DecodeStatus::PLAYING);
    // Three bytes for each pixel, with no padding between the rows.
    EXPECT_EQ(player->Texture2D()->bytes.size(), 640u * 360 * 3);

    player->Stop([this] { notices.push_back("as asked"); });
    // Current changes within Stop, while the callbacks wait for the next frame. The one given to
    // Stop comes after the one given to Play.
    EXPECT_EQ(VideoPlayer::Current(), nullptr);
    application.Frame();
    EXPECT_THAT(notices, ElementsAre("start", "playing", "stopped", "as asked"));

    notices.clear();
    Play();
    Camera another(port);
    EXPECT_TRUE(UntilShown(another)) << "and again";
    EXPECT_THAT(notices, ElementsAre("start", "playing"));
}

TEST_F(VideoPlayerTest, WritesTheDescriptionOfTheStream) {
    Play();
    // Compared byte for byte, so the order of the lines, the double space and the missing line
    // break at the end all count.
    EXPECT_EQ(ReadFile(application.folder.filePath("1210.sdp")),
              "m=video " + QByteArray::number(port) +
                  " RTP/AVP 98\na=rtpmap:98 H264/90000\n"
                  "a=framerate=30  packetization-mode=1\nc=IN IP4 127.0.0.1");
}

TEST_F(VideoPlayerTest, PlaysWhileTheDiskIsFull) {
    const FullDisk disk;
    Play();
    Camera camera(port);
    EXPECT_TRUE(UntilShown(camera));
}

TEST_F(VideoPlayerTest, SurvivesABadNetworkAnotherSizeAndARestart) {
    Play();
    Camera camera(port);
    camera.lossEvery = 100;
    camera.swapEvery = 7;
    ASSERT_TRUE(UntilShown(camera));
    // Three expressions in one statement: 90 pictures go through the bad network with nothing
    // checked, as some may look damaged meanwhile. Afterwards the picture has to be right again.
    for (int i = 0; i < 90; ++i) camera.SendPicture(), QTest::qWait(5), application.Frame(1 / 30.);
    EXPECT_TRUE(UntilShown(camera));

    // H.264 codes blocks of 16 x 16 pixels. 322 is the only width here that isn't a multiple of
    // 16, so the decoder's surplus at the right edge must be cut off.
    for (const QSize size : {QSize(1280, 720), QSize(960, 540), QSize(322, 182)}) {
        Camera restarted(port, size);
        EXPECT_TRUE(UntilShown(restarted)) << size.width();
        EXPECT_EQ(player->Texture2D()->width, size.width());
    }
    // Neither the losses nor the new sizes end the run, so nothing is told a second time.
    EXPECT_THAT(notices, ElementsAre("start", "playing"));
}

TEST_F(VideoPlayerTest, SaysWhenNoVideoComesAndWhenItFallsSilent) {
    LogCapture log;
    Play();
    application.Frames(14.9);
    EXPECT_THAT(notices, ElementsAre("start"));
    // 14.9 s + 0.3 s passes the limit of 15 s for the first picture.
    application.Frames(0.3);
    EXPECT_THAT(notices, ElementsAre("start", "failed", "stopped"));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "Time Out"));

    notices.clear();
    Play();
    Camera camera(port);
    ASSERT_TRUE(UntilShown(camera));
    // Lets datagrams that are still on their way arrive first, since a late picture would start
    // the count of silence again.
    QTest::qWait(50);
    application.Frames(1.9);
    EXPECT_THAT(notices, ElementsAre("start", "playing"));
    // Once it plays the limit is shorter: 1.9 s of silence are borne, 2.2 s are not.
    application.Frames(0.3);
    EXPECT_THAT(notices, ElementsAre("start", "playing", "failed", "stopped"));

    notices.clear();
    Play();
    // The camera's encoder has not begun anew, so the player has to find its way into a stream
    // that is already running.
    EXPECT_TRUE(UntilShown(camera)) << "the same stream goes on";
}

TEST_F(VideoPlayerTest, FailsWhenAnotherProgramHasThePort) {
    QUdpSocket other;
    // DontShareAddress keeps the port for this socket alone, so the player can't bind it.
    ASSERT_TRUE(other.bind(QHostAddress::AnyIPv4, port, QUdpSocket::DontShareAddress));
    Play();
    EXPECT_TRUE(WaitFor([&] {
        application.Frame();
        return notices.size() == 3;
    }));
    EXPECT_THAT(notices, ElementsAre("start", "failed", "stopped"));
}

TEST_F(VideoPlayerTest, RefusesASecondStartAndLetsTheFirstGoOn) {
    Play();
    Play();
    Camera camera(port);
    EXPECT_TRUE(UntilShown(camera));
    EXPECT_THAT(notices, ElementsAre("start", "busy", "playing"));
}

TEST_F(VideoPlayerTest, EveryStopIsToldHoweverEarlyOrOften) {
    // With no run to end, only the callback given to Stop is called, without "stopped".
    player->Stop([this] { notices.push_back("nothing to stop"); });
    Play();
    // No frame has run since Play, yet its "start" is still told, followed by both notices of the
    // stop.
    player->Stop([this] { notices.push_back("at once"); });
    Play();
    Camera camera(port);
    ASSERT_TRUE(UntilShown(camera)) << "the end of the first run doesn't close the second";
    EXPECT_THAT(notices, ElementsAre("nothing to stop", "start", "stopped", "at once", "start", "playing"));
}

TEST_F(VideoPlayerTest, MarksWhatIsRecognisedInThePicture) {
    Play();
    Camera camera(port);
    ASSERT_TRUE(Until(camera, [&] { return player->Status() == DecodeStatus::PLAYING; }));
    const auto shown = [this] {
        std::vector<Widget*> targets = image->Descendants<Widget>();
        // Keeps only active direct children of the image, so a mark counts once and the label
        // inside it not at all.
        std::erase_if(targets, [&](Widget* target) { return target->parentItem() != image || !target->Active(); });
        return targets;
    };
    EXPECT_EQ(shown().size(), 0u);

    player->UpdateRectTarget({{"ball", {64, 36}, 320, 180}});  // the picture shows at twice its size
    application.Frame();
    ASSERT_EQ(shown().size(), 1u);
    // The 640 x 360 picture fills 1280 x 720, so each number doubles: 64, 36, 320, 180 become 128,
    // 72, 640, 360.
    EXPECT_EQ(QRectF(shown()[0]->position(), shown()[0]->size()), QRectF(128, 72, 640, 360));
    EXPECT_EQ(shown()[0]->Find<Label>("target_text")->Text(), "ball");
    application.SavePicture("video_targets");
    player->UpdateRectTarget(std::vector<RectParams>(12));
    application.Frame();
    // Twelve targets are given, but at most ten are shown.
    EXPECT_EQ(shown().size(), 10u);
    player->CloseRectTarget();
    application.Frame();
    EXPECT_EQ(shown().size(), 0u);

    player->UpdatePointTarget(std::vector<QPointF>(20, {100, 100}));
    application.Frame();
    EXPECT_EQ(shown().size(), 17u);
    application.Frames(0.3);
    player->UpdatePointTarget({{100, 100}});
    application.Frames(0.3);
    // The first points are 0.6 s old by now. The update 0.3 s ago began the time anew for all 17,
    // though it brought a single point; 0.55 s after it they are gone.
    EXPECT_EQ(shown().size(), 17u) << "new points stay for their own time";
    application.Frames(0.25);
    EXPECT_EQ(shown().size(), 0u);

    player->UpdateRectTarget({{"ball", {64, 36}, 320, 180}});
    application.Frame();
    player->Stop();
    // No frame has run in between: Stop itself hides the marks.
    EXPECT_EQ(shown().size(), 0u);
}

TEST_F(VideoPlayerTest, MayOutliveTheScreenWithItsMarks) {
    Play();
    Camera camera(port);
    ASSERT_TRUE(Until(camera, [&] { return player->Status() == DecodeStatus::PLAYING; }));
    player->UpdateRectTarget({{"ball", {64, 36}, 320, 180}}, true);
    player->UpdatePointTarget({{100, 100}});
    application.Frame();
    delete image;
    // Longer than the points stay, so their time runs out after the widget is gone, but shorter
    // than the 2 s of silence that would end the run.
    application.Frames(0.6);
    EXPECT_EQ(player->Status(), DecodeStatus::PLAYING);
}

}  // namespace
