/*
 * Tests the start of the application from the version check to the login, with a local server for
 * the version answer and fake resources for the downloads. Start writes the server's address into
 * the build configuration, adds the resource procedures and runs frames until the log shows that
 * the answer was read. The tests then compare the recorded calls, the current procedure and the
 * progress on the splash. In the download test the test itself reports the progress, through the
 * listener that the fake has kept.
 */
#include "base/TestApplication.h"
#include "base/TestAssets.h"
#include "engine/data/Log.h"
#include "engine/device/RecordingDevice.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "shell/states/ProcedureLogin.h"
#include "shell/states/resources/ProcedureCheckVersion.h"
#include "shell/states/resources/ProcedureUpdateResources.h"
#include "shell/states/resources/ResourceProcedures.h"
#include "WaitFor.h"

#include <QTcpServer>
#include <QTcpSocket>

// A server that answers every request with the same text.
class VersionServer : public QTcpServer {
public:
    explicit VersionServer(const QByteArray& answer) {
        // Without a port the system picks a free one, which Start asks for through serverPort().
        EXPECT_TRUE(listen(QHostAddress::LocalHost));
        connect(this, &QTcpServer::newConnection, this, [this, answer] {
            QTcpSocket* client = nextPendingConnection();
            connect(client, &QTcpSocket::readyRead, client, [this, client, answer] {
                // A request begins like "GET /Android.json HTTP/1.1", so the second word is the
                // path.
                request = client->readAll().split(' ').value(1);
                client->write("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " +
                              QByteArray::number(answer.size()) + "\r\n\r\n" + answer);
            });
        });
    }
    QByteArray request;  // path of the last one
};

// Records the calls in their order and calls back before returning, so version list, verification
// and check need no waiting.
class FakeResources : public ResourceManager {
public:
    void SetUpdatePrefixUri(const QString& uri) override { calls += "from " + uri; }
    // Version 3 passes without a new list, while 4 makes the procedures fetch one.
    bool IsVersionListUpToDate(int internalResourceVersion) const override { return internalResourceVersion <= 3; }
    void UpdateVersionList(const VersionInfo& version,
                           std::function<void(const QString&, const QString&)> done) override {
        calls += Format("update list of {0} bytes", version.VersionListLength);
        done("list", listError);
    }
    void VerifyResources(std::function<void(int, qint64)> started, std::function<void(const QString&, bool)> verified,
                         std::function<void(bool)> done) override {
        calls += "verify";
        started(1, 100);
        verified("sky", false);
        done(false);
    }
    void CheckResources(std::function<void(int, qint64, qint64)> done) override {
        calls += "check";
        // With outdated at 0 no download is needed. Otherwise the progress is measured against the
        // 4096 bytes.
        done(outdated, 4096, 8192);
    }
    // Downloads nothing and keeps a pointer that it doesn't own.
    void UpdateResources(ResourceUpdateListener& newListener) override { listener = &newListener; }
    qint64 CurrentSpeed() const override { return 1023; }

    int outdated = 0;
    QString listError;
    QStringList calls;
    ResourceUpdateListener* listener = nullptr;
};

class ResourceUpdate : public testing::Test {
protected:
    // Takes back the Install done for m_Device, so that the recording device doesn't stay current
    // after the test.
    ~ResourceUpdate() override { Device::SetCurrent(nullptr); }

    // Starts the application with an update server and waits until it has taken the answer.
    void Start(const QByteArray& answer) {
        m_Server = std::make_unique<VersionServer>(answer);
        // The last argument puts a literal {0} into the result, which the application later
        // replaces with the platform. The server then sees /Android.json.
        const QString url = Format("http://127.0.0.1:{0}/{1}.json", m_Server->serverPort(), "{0}");
        // Doubled braces come out of Format as single ones, which the JSON needs.
        m_Assets.Write("Assets/GameMain/Configs/BuildInfo.json",
                       Format(R"({{"CheckVersionUrl": "{0}", "AndroidAppUrl": "store://whirligig"}})", url).toUtf8());
        AddResourceProcedures(GameEntry::Procedure(), m_Resources);
        GameEntry::Setting().SetString("userAgreement", "agree");
        m_Application.entry->Start();
        // A bad answer logs an error about VersionInfo instead of the version, so the wait ends in
        // either case.
        EXPECT_TRUE(WaitFor([&] {
            m_Application.Frame();
            return m_Log.Contains(LogLevel::Info, "Latest game version") ||
                   m_Log.Contains(LogLevel::Error, "VersionInfo");
        }));
        m_Application.Frames(0.3);
    }
    template <class T>
    T* Find(const QString& name) const {
        return m_Application.window.contentItem()->findChild<T*>(name);
    }

    // Declared first and so built first: the device is already an Android one when the application
    // is created. The application comes last and is destroyed first, while the resources, server
    // and assets it uses still exist.
    RecordingDevice& m_Device = []() -> RecordingDevice& {
        RecordingDevice& device = RecordingDevice::Install();
        device.info.kind = DeviceKind::Android;
        return device;
    }();
    const LogCapture m_Log;
    FakeResources m_Resources;
    std::unique_ptr<VersionServer> m_Server;
    TestAssets m_Assets;
    TestApplication m_Application;
};

TEST_F(ResourceUpdate, DownloadsNothingWhenAllIsNew) {
    // The JSON escape gives one backslash before the 3, and the recorded call must have a slash
    // there.
    Start(R"({"InternalResourceVersion": 3, "UpdatePrefixUri": "http://host\\3"})");
    EXPECT_EQ(m_Server->request, "/Android.json");
    EXPECT_EQ(m_Resources.calls, (QStringList{"from http://host/3", "verify", "check"}));
    EXPECT_TRUE(GameEntry::Procedure().IsCurrent<ProcedureLogin>());
}

TEST_F(ResourceUpdate, ShowsHowFarTheDownloadIs) {
    m_Device.isCarrierNetwork = true;  // the splash can't ask about that
    m_Resources.outdated = 2;
    Start(R"({"InternalResourceVersion": 4, "VersionListLength": 77})");
    EXPECT_TRUE(m_Resources.calls.contains("update list of 77 bytes"));
    ASSERT_TRUE(m_Resources.listener);
    ResourceUpdateListener& listener = *m_Resources.listener;
    listener.OnResourceUpdateStart("sky");
    listener.OnResourceUpdateSuccess("sky", 1024);
    listener.OnResourceUpdateStart("sea");
    listener.OnResourceUpdateChanged("sea", 2048);
    // 1024 bytes of sky and 2048 of sea are 3072 of 4096, which is 0.75. Only sky counts as a
    // finished file.
    EXPECT_FLOAT_EQ(Find<Slider>("m_ProgressBar")->Value(), 0.75f);
    EXPECT_EQ(Find<Label>("m_DescriptionText")->Text(),
              "Downloading… Files: 1 of 2, 3.00 KB of 4.00 KB, 1023 Bytes per second");
    m_Application.SavePicture("gallery/UpdateResourceForm-progress");

    // The 2048 bytes of sea no longer count, which leaves 1024 of 4096, or 0.25.
    listener.OnResourceUpdateFailure({.name = "sea", .retryCount = 0, .totalRetryCount = 3});  // begins again
    EXPECT_FLOAT_EQ(Find<Slider>("m_ProgressBar")->Value(), 0.25f);
    // No download of "sand" was started, so its progress is answered with a warning.
    listener.OnResourceUpdateChanged("sand", 1);
    EXPECT_TRUE(m_Log.Contains(LogLevel::Warning, "Update resource 'sand' is invalid."));
    listener.OnUpdateResourcesComplete(true);
    m_Application.Frames(0.2);
    EXPECT_TRUE(GameEntry::Procedure().IsCurrent<ProcedureLogin>());
    EXPECT_FALSE(Find<Slider>("m_ProgressBar"));
}

TEST_F(ResourceUpdate, SendsTheUserToTheStoreForANewApplication) {
    // The forced update goes first: the store is opened and the procedure stays at the version
    // check, though list version 4 would be outdated too.
    Start(R"({"ForceUpdateGame": true, "InternalResourceVersion": 4})");
    EXPECT_EQ(m_Device.calls, QStringList{"OpenUrl store://whirligig"});
    EXPECT_TRUE(GameEntry::Procedure().IsCurrent<ProcedureCheckVersion>());
}

TEST_F(ResourceUpdate, StaysWithoutAUsableAnswer) {
    // Text where a number belongs makes the parsing fail, so no resource call may follow.
    Start(R"({"InternalResourceVersion": "four"})");
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "Parse VersionInfo failure."));
    EXPECT_TRUE(GameEntry::Procedure().IsCurrent<ProcedureCheckVersion>());
    EXPECT_TRUE(m_Resources.calls.isEmpty());
}
