/*
 * Tests when the application may quit and what it asks before. Closing the window or pressing the
 * back key leads to the quit guard, which lets go at once or shows a dialog for a reason that
 * holds. The answer decides what follows: no keeps the application open, yes goes on to the next
 * reason or quits. The tests read the outcome from the result of closing, the dialog text and the
 * calls recorded by the device.
 */
#include "base/QuitGuard.h"
#include "base/ScreenTest.h"
#include "base/TestStation.h"
#include "cloud/ExternalDataComponent.h"
#include "Files.h"
#include "station/firmware/FirmwareFile.h"

class Quit : public ScreenTest {
protected:
    bool CloseWindow() { return m_Application.window.close(); }
    bool HasQuit() const { return m_Device.calls.contains("Quit"); }
    // Needs an open dialog, since the form is used without a check for null.
    static QString Question() {
        return UIExtension::GetUIForm(UIFormId::DialogForm)->Root()->Find<Label>("m_MessageText")->Text();
    }
};

TEST_F(Quit, AsksFirstWhereAScreenWantsThat) {
    GameEntry::QuitGuard().ConfirmQuitDialog();
    EXPECT_FALSE(GameEntry::QuitGuard().DelaysLogout());
    EXPECT_FALSE(CloseWindow());
    EXPECT_FALSE(CloseWindow()) << "an impatient user is still asked only once";
    Answer(false);
    EXPECT_FALSE(IsAsked());
    EXPECT_FALSE(CloseWindow());
    EXPECT_FALSE(HasQuit());
    Answer(true);
    EXPECT_FALSE(IsAsked());
    EXPECT_TRUE(HasQuit());
    // Once the user has agreed, closing goes through without a second question.
    EXPECT_TRUE(CloseWindow());
}

TEST_F(Quit, HearsOneReasonAfterTheOther) {
    bool isBusy = false;
    // Makes a dialog factory for a message. The guard hands in quit, and confirming calls it; the
    // text that the dialog passes along is ignored.
    const auto ask = [](const char* message) {
        return [message](std::function<void()> quit) {
            return DialogParams{.Mode = 2, .Message = message, .OnClickConfirm = [quit](const QString&) { quit(); }};
        };
    };
    QuitGuard& guard = GameEntry::QuitGuard();
    const auto upload = guard.Add({.holds = [&] { return isBusy; }});
    // A reason counts until its handle is reset. This one holds all the time but doesn't delay a
    // logout, so DelaysLogout is false until isBusy brings in the other two.
    auto program = guard.Add({.holds = [] { return true; }, .dialog = ask("program"), .delaysLogout = false});
    const auto level = guard.Add({.holds = [&] { return isBusy; }, .dialog = ask("level")});
    EXPECT_FALSE(guard.DelaysLogout());
    isBusy = true;
    EXPECT_TRUE(guard.DelaysLogout());

    EXPECT_FALSE(CloseWindow());
    m_Application.Frame();
    // The upload was added first but has no dialog, so the first question is that of the program.
    // Agreeing to it leads to the level, and a no there ends the attempt.
    EXPECT_EQ(Question(), "program");
    Answer(true);
    EXPECT_FALSE(HasQuit());
    EXPECT_EQ(Question(), "level");
    Answer(false);
    isBusy = false;
    program.reset();
    EXPECT_TRUE(CloseWindow());
}

TEST_F(Quit, IsTheBackKeyOfAndroidAlone) {
    // Calls add up over both passes, so Linux, which must record none, has to come first.
    for (const DeviceKind kind : {DeviceKind::Linux, DeviceKind::Android}) {
        m_Device.info.kind = kind;
        QTest::keyClick(&m_Application.window, Qt::Key_Back);
        m_Application.Frames(0.1);
        EXPECT_EQ(m_Device.calls.size(), kind == DeviceKind::Android ? 1 : 0);
    }
}

TEST_F(Quit, WaitsWhileTheDroneFlies) {
    TestDrone drone(m_Application);
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(false); }));
    m_Device.info.kind = DeviceKind::Android;
    // Both ways of quitting must end in the same message, and even a yes doesn't quit during the
    // flight.
    const std::function<void()> ways[] = {[&] { EXPECT_FALSE(CloseWindow()); },
                                          [&] { QTest::keyClick(&m_Application.window, Qt::Key_Back); }};
    for (const auto& quit : ways) {
        quit();
        m_Application.Frames(0.1);
        EXPECT_EQ(Question(), Text("90025"));
        Answer(true);
        EXPECT_FALSE(HasQuit());
    }
    GameEntry::DroneMgr().LinkedManager().Land();
    ASSERT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().PilotInFlight(false); }));
    EXPECT_TRUE(CloseWindow());
}

TEST_F(Quit, AsksAfterADroneWasLostInFlight) {
    TestDrone drone(m_Application);
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(false); }));
    const auto loseAndQuit = [&] {
        // Links are refused before the current one ends, or the drone could connect again before
        // the question is there.
        drone.RefuseLinks();
        drone.EndLink();
        ASSERT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
        EXPECT_FALSE(CloseWindow());
        m_Application.Frames(0.1);
        EXPECT_EQ(Question(), Text("Flight.QuitLost"));
    };
    loseAndQuit();
    ASSERT_TRUE(drone.AcceptLinks());
    // The drone is linked again while the question about its loss is still open. The yes is
    // therefore not enough, and the message for a flying drone follows.
    drone.Link();
    Answer(true);
    EXPECT_FALSE(HasQuit()) << "it has come back before the answer";
    m_Application.Frames(0.1);
    EXPECT_EQ(Question(), Text("90025"));
    Answer(true);

    loseAndQuit();
    Answer(true);  // a drone that crashed never comes back
    EXPECT_TRUE(HasQuit());
}

TEST_F(Quit, AsksWhileBaseStationsAreUpdated) {
    TestStation station(m_Application);
    const QByteArray firmware = MakeFirmwareFile({"b", "B", "t", "T", "a", "A"});
    ExternalDataComponent& data = GameEntry::ExternalData();
    WriteFile(data.LocalUWBFirmwarePath() + ".new", firmware);
    // Hash and size are taken from the bytes just written, so the description matches the file.
    const PackageInfo package{.md5 = MD5Of(firmware), .fullsize = quint32(firmware.size()), .version = "1.2"};
    ASSERT_TRUE(data.OverWriteLocalUWBFirmwareInfo(package, data.LocalUWBFirmwarePath() + ".new"));

    ASSERT_TRUE(GameEntry::StationModule().SendUpgradeStation(data.LocalUWBFirmwarePath(), true));
    EXPECT_FALSE(CloseWindow());
    m_Application.Frame();
    EXPECT_EQ(Question(), Text("Station.QuitUpdate"));
    Answer(false);
    // A reference, so that the loop below sees the state change while the update goes on after the
    // no.
    const StationUpgradeStatus& status = GameEntry::StationModule().UpgradeStatus();
    ASSERT_TRUE(Until([&] { return status.state == StationUpgradeStatus::Succeeded; }, 0.05));
    EXPECT_TRUE(CloseWindow());
}
