/*
 * Runs the app's live video against a simulated drone: the request to stream, the pictures that
 * arrive in a RawImage, and the callbacks that tell of it. Switch opens or closes the video
 * through the linked manager, and UntilSized waits for a picture, which the tests tell apart by
 * its size. The callbacks given with each call and those of the sample itself go into one list, so
 * their order can be checked too. Where a drone must hear a command but not act on it, a test
 * calls drone.Ignore.
 */
#include "base/TestDrone.h"
#include "engine/ui/WidgetTemplate.h"
#include "peers/VideoEncoder.h"
#include "piloting/FreeDroneId.h"
#include "piloting/video/VideoDecodeSample.h"
#include "WaitFor.h"

#include <gmock/gmock.h>
#include <QQmlComponent>

namespace {

class VideoDecodeSampleTest : public testing::Test {
protected:
    VideoDecodeSampleTest() {
        QQmlComponent component(&GameEntry::Qml());
        component.setData("import Ui\nRawImage { width: 1280; height: 720 }", {});
        image = static_cast<RawImage*>(WidgetTemplate::Instantiate(component, *application.window.contentItem()));
        sample = std::make_unique<VideoDecodeSample>(*image);
        sample->VideoPlayingCallback = [this] { notices.push_back("screen: playing"); };
        sample->VideoStoppedCallback = [this] { notices.push_back("screen: stopped"); };
    }
    ~VideoDecodeSampleTest() override { Device::SetCurrent(nullptr); }

    void Switch(bool open) {
        // Clears the picture of an earlier run, which could otherwise satisfy UntilSized before a
        // new one has come.
        image->SetImage({});
        const auto note = [this](const char* what) { return [this, what] { notices.push_back(what); }; };
        GameEntry::DroneMgr().LinkedManager().OpenOrCloseVideo(*sample, open, note("playing"), note("error"),
                                                               note("stopped"));
    }
    // Counts requests to start and to stop alike.
    int TimesAsked() const { return drone.TimesHeard(DroneCommand::StreamVideo); }
    // In real time: a drone whose pictures are longer on their way than usual must not count as silent.
    bool UntilSized(QSize size) {
        return WaitFor([&] {
            drone.Advance(std::chrono::milliseconds(10));
            application.Frame(0.01);
            return image->Image().size() == size;
        });
    }

    RecordingDevice& device = InstallDeviceWithNetwork();
    TestApplication application;
    // The id also decides the port for the video, 9000 + 2 * id, so id 3 would give 9006. A free
    // id keeps that port from being in use already.
    TestDrone drone{application, {.id = FreeDroneId()}};
    RawImage* image;
    // Members are destroyed in reverse order, so the sample goes before the drone and the
    // application that it works with. A test may also reset it earlier, to close the screen
    // without a stop.
    std::unique_ptr<VideoDecodeSample> sample;
    std::vector<std::string> notices;
};

using testing::ElementsAre;

TEST_F(VideoDecodeSampleTest, ADroneStreamsWhileItsPictureIsWanted) {
    ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::ChooseResolution) == 1; })) << "once linked";
    Switch(true);
    ASSERT_TRUE(UntilSized({1280, 720}));
    EXPECT_TRUE(drone.State().streaming);
    application.Frame();
    EXPECT_THAT(notices, ElementsAre("playing", "screen: playing"));

    drone.State().cameraTilt = -20;
    GameEntry::DroneMgr().LinkedManager().SwitchVideoResolution(VIDEO_RESOLUTION_HIGH);
    EXPECT_TRUE(UntilSized({1920, 1080}));
    GameEntry::DroneMgr().LinkedManager().SwitchVideoResolution(VIDEO_RESOLUTION_SMALL);
    EXPECT_TRUE(UntilSized({640, 360}));
    application.SavePicture("live_video");

    notices.clear();
    Switch(false);
    EXPECT_TRUE(drone.Until([&] { return !drone.State().streaming; }));
    EXPECT_THAT(notices, ElementsAre("stopped", "screen: stopped"));
    Switch(false);
    application.Frame();
    EXPECT_EQ(notices.size(), 4u) << "a stop is told also when there is nothing to stop";
    // One start and one stop. The two changes of resolution and the second stop have added nothing
    // to the count.
    EXPECT_EQ(TimesAsked(), 2) << "but only to whoever waits";

    Switch(true);
    // The size chosen before the stop still holds for the new start.
    EXPECT_TRUE(UntilSized({640, 360}));
    sample.reset();
    EXPECT_TRUE(drone.Until([&] { return !drone.State().streaming; })) << "the screen is gone";
}

TEST_F(VideoDecodeSampleTest, NobodyElseShowsPicturesOnceTheDroneStreams) {
    // The simulated drone itself sends no pictures now, so the two cameras below are the only
    // sources.
    drone.Ignore(DroneCommand::StreamVideo);
    const auto streamFrom = [this](SimulatedCamera& camera, const QHostAddress& address) {
        camera.Stream(
            SimulatedCamera::Receiver{address, drone.State().announceTo, quint16(9000 + 2 * drone.State().id)});
    };
    SimulatedCamera other;
    other.SetSize({640, 360});
    // Comes from an address other than the drone's. It is accepted only as long as nothing arrives
    // from the drone itself.
    streamFrom(other, LoopbackAddress(9));
    Switch(true);
    ASSERT_TRUE(UntilSized({640, 360})) << "a drone may be behind another address";

    SimulatedCamera own;
    streamFrom(own, drone.State().address);
    // The drone's own address takes over from the other camera, which goes on streaming; the
    // different sizes show whose picture is on the screen.
    ASSERT_TRUE(UntilSized({1280, 720}));
    constexpr int Pictures = 2 * VideoEncoder::PicturesPerSecond;  // with two whole ones in each stream
    const qint64 first = sample->Player().Texture2D()->revision;
    ASSERT_TRUE(WaitFor([&] {
        application.Frame(0.01);
        EXPECT_EQ(image->Image().size(), QSize(1280, 720));
        // Ends the wait at the first wrong size, which would otherwise be reported again in each
        // frame. Without one it runs until more than two seconds' worth of new pictures have been
        // shown.
        return HasFailure() || sample->Player().Texture2D()->revision > first + Pictures;
    }));
}

TEST_F(VideoDecodeSampleTest, AStopBeforeTheFirstPictureReachesTheDrone) {
    Switch(true);
    // Comes before any frame has run, so the request to start hasn't left yet and is dropped
    // together with the stop.
    Switch(false);
    application.Frames(0.1);
    EXPECT_EQ(TimesAsked(), 0) << "it never began";

    drone.Ignore(DroneCommand::StreamVideo);
    Switch(true);
    EXPECT_TRUE(drone.Until([&] { return TimesAsked() == 1; }));
    Switch(false);
    // Here the start has reached the drone, so a stop has to follow it although no picture ever
    // came. The last command heard then has type 1, the request to stop.
    EXPECT_TRUE(drone.Until([&] { return TimesAsked() == 2; }));
    EXPECT_EQ(drone.Heard(DroneCommand::StreamVideo)->type, 1);
    EXPECT_THAT(notices, ElementsAre("stopped", "screen: stopped", "stopped", "screen: stopped"));
}

TEST_F(VideoDecodeSampleTest, ADroneThatWasOutOfReachIsToldToStopWhenItIsBack) {
    Switch(true);
    EXPECT_TRUE(drone.Until([&] { return TimesAsked() == 1; }));
    DroneManager& manager = GameEntry::DroneMgr();
    manager.Disconnect(manager.LinkedPlane()->NetDevice());
    EXPECT_TRUE(drone.Until([&] { return !manager.LinkedPlane(); }));
    // There is no linked plane to tell at this moment. The stop has to be kept and sent once the
    // drone is linked again.
    Switch(false);
    drone.Link();
    EXPECT_TRUE(drone.Until([&] { return TimesAsked() == 2; }));
    EXPECT_EQ(drone.Heard(DroneCommand::StreamVideo)->type, 1);
}

TEST_F(VideoDecodeSampleTest, AfterAnErrorTheDroneIsToldToStopAndTheVideoCanStartAgain) {
    drone.Ignore(DroneCommand::StreamVideo);
    Switch(true);
    // The first request is the start; the second is the stop that follows by itself when the wait
    // for a picture has run out.
    EXPECT_TRUE(drone.Until([&] { return TimesAsked() == 2; })) << "after 15 s without a picture";
    EXPECT_THAT(notices, ElementsAre("error", "screen: stopped"));

    drone.AnswerAsUsual(DroneCommand::StreamVideo);
    Switch(true);
    EXPECT_TRUE(UntilSized({1280, 720}));
}

}  // namespace
