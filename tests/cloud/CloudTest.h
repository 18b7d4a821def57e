#pragma once
#include "cloud/ExternalDataComponent.h"
#include "cloud/http/WebRequestFailureEventArgs.h"
#include "cloud/HttpComponent.h"
#include "cloud/storage/HttpObjectStorage.h"
#include "engine/data/Localization.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/net/WebRequests.h"
#include "FreePort.h"
#include "peers/SimulatedCloud.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <QTemporaryDir>

// Cloud client and user data as the application runs them, with a simulated cloud and a clock that only tests move.
class CloudTest : public testing::Test {
protected:
    CloudTest();

    // Everyone works on until something is so; the clock stands still.
    bool Until(const std::function<bool()>& isSo);
    void Settle();              // or until the cloud has not been asked anything for a while
    void Pass(double seconds);  // in frames of a tenth of a second

    // Sends a request and waits for its answer; none when it failed or didn't fit.
    template <class Response>
    std::optional<Response> Ask(const WebRequestPacket<Response>& packet) {
        struct Listener {
            void OnAnswer(const EventSender&, const Response& e) { answer = e; }
            std::optional<Response> answer;
        } listener;
        EventSubscriptions subscription(m_Event);
        subscription.Subscribe(&listener, &Listener::OnAnswer);
        const size_t failures = m_Failures.size();
        m_Http.AddWebRequest(packet);
        Until(
            [&] { return listener.answer || m_Failures.size() > failures || m_Log.Contains(LogLevel::Error, "异常"); });
        return listener.answer;
    }

    // Registers a user, or lets a known one in, as the login form does. The session is the one that the cloud gave.
    QString LogIn(const QString& account);
    Json& Account(const QString& account) { return *m_Cloud.State().Account(account.toStdString()); }

    CloudEnvironment Environment();

    QTemporaryDir m_Folder;
    ManualClock m_Clock;
    FrameLoop m_Frames{m_Clock};
    EventPool m_Event;
    Localization m_Localization;
    Settings m_Setting{m_Folder.filePath("settings.json")};
    LogCapture m_Log;

    SimulatedCloud m_Cloud;
    const bool m_IsCloudOn = m_Cloud.TurnOn(FreePort());
    WebRequests m_Web{m_Frames};
    HttpObjectStorage m_Storage{m_Web};
    int m_Addresses = 2;  // that the look-up of a well-known name finds
    std::set<UIFormId> m_OpenForms;
    HttpComponent m_Http;
    ExternalDataComponent m_Data;
    std::vector<WebRequestFailureEventArgs> m_Failures;

private:
    void OnFailure(const EventSender&, const WebRequestFailureEventArgs& e) { m_Failures.push_back(e); }
    void RunFrame(double seconds = 0);

    EventSubscriptions m_Subscriptions{m_Event};
    FrameLoop::Connection m_Work;
};
