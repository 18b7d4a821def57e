#pragma once
#include "base/ScreenTest.h"
#include "base/StandInForm.h"
#include "base/TestAssets.h"
#include "base/TestCloud.h"
#include "engine/data/Log.h"
#include "engine/frame/StateMachine.h"

// A screen with a cloud beside it.
class AccountScreenTest : protected WithCloud, protected WithAssets, public ScreenTest {
protected:
    AccountScreenTest();

    static constexpr const char* Pilot = "pilot@school.example";
    Json& Register(const std::string& account = Pilot, const std::string& password = "open sesame");
    QString LogIn(const std::string& account = Pilot);  // as at the last start; gives the session

    void GetCode(int responseId);  // asks for one as the user does, and waits until it is there
    QString Notice() const { return TextOf("m_TipsText"); }
    bool Says(const QString& notice, double frame = 0.001);  // sooner or later

    // What can go wrong between a screen and the cloud. `act` asks the cloud something; each time the user has to read
    // that it failed.
    void ExpectWordsOnBadDays(const std::function<void()>& act);

    const LogCapture m_Log;
};
