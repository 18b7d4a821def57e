#include "cloud/CloudTest.h"

#include "cloud/data/StoredLogin.h"
#include "cloud/packets/AccountPackets.h"
#include "WaitFor.h"

#include <QCoreApplication>
#include <QDeadlineTimer>

using namespace std::chrono_literals;

CloudTest::CloudTest() : m_Http(Environment()), m_Data(Environment(), m_Http, m_Storage) {
    m_Cloud.State().now = [this] { return m_Clock.Now(); };
    m_Subscriptions.Subscribe(this, &CloudTest::OnFailure);
    m_Work = m_Frames.Add(FrameStage::Events, [this](const FrameTime&) { m_Event.Update(); });
    m_Http.RefreshOfficialUrl();
    m_Http.Initialize();
    m_Data.Initialize();
}

CloudEnvironment CloudTest::Environment() {
    return {.web = m_Web,
            .clock = m_Clock,
            .event = m_Event,
            .localization = m_Localization,
            .setting = m_Setting,
            .dataFolder = m_Folder.path(),
            .deployment = {.mainlandCloud = m_Cloud.Address() + "/mainland", .worldCloud = m_Cloud.Address()},
            .networkProbe = [this] { return QtFuture::makeReadyFuture(m_Addresses); },
            .applicationVersion = [] { return "1.2.3"; },
            .isOpen = [this](UIFormId form) { return m_OpenForms.contains(form); }};
}

void CloudTest::RunFrame(double seconds) {
    m_Clock.Advance(seconds);
    m_Frames.Step();
    QCoreApplication::processEvents();
}

bool CloudTest::Until(const std::function<bool()>& isSo) {
    for (const QDeadlineTimer end(Patience); !isSo(); RunFrame())
        if (end.hasExpired()) return false;
    return true;
}

void CloudTest::Settle() {
    size_t requests = 0;
    for (QDeadlineTimer quiet(100ms); !quiet.hasExpired(); RunFrame())
        if (std::exchange(requests, m_Cloud.Requests().size()) != requests) quiet.setRemainingTime(100);
}

void CloudTest::Pass(double seconds) {
    for (int frame = 0; frame < qRound(seconds * 10); ++frame) RunFrame(0.1);
}

QString CloudTest::LogIn(const QString& account) {
    m_Http.RemoveRequestHeader("sendsessid");
    m_Http.AddRequestHeader("sendsessid", Ask(GetVerifyCodeWhenRegisterOrLoginRequest(account))->sessid);
    const QString sessid = Ask(VerifyCodeLoginRequest(account, m_Cloud.LastCode()))->sessid;
    StoredLogin::Save(m_Setting, account, sessid, m_Clock.Now());
    m_Http.AddRequestHeader("sendsessid", sessid);
    UserDetailInfo profile = Ask(GetUserDetailInfoRequest())->data;
    profile.photoName = PhotoNameOf(profile.photoFullName);
    EXPECT_TRUE(m_Data.OverWriteUserDetailInfo(profile));
    StoredLogin::SaveUser(m_Setting, profile.uid);
    return sessid;
}
