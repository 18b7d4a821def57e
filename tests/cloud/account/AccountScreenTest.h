#pragma once
#include "engine/data/Log.h"
#include "engine/device/RecordingDevice.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "shell/StandInForm.h"
#include "shell/TestAssets.h"
#include "shell/TestCloud.h"

// One screen of the whole application with a cloud beside it. A test does there what a user does: it clicks, types and
// reads.
class AccountScreenTest : public testing::Test {
protected:
    AccountScreenTest();
    ~AccountScreenTest() override { Device::SetCurrent(nullptr); }

    static constexpr const char* Pilot = "pilot@school.example";
    Json& Register(const std::string& account = Pilot, const std::string& password = "open sesame");
    QString LogIn(const std::string& account = Pilot);  // as at the last start; gives the session

    // The screen that the others work on.
    void Show(UIFormId form) { m_Screen = UIExtension::GetUIForm(form)->Root(); }
    void Click(const char* button);
    void Type(const char* field, const QString& text);  // in place of what stands there
    void TypeOn(const QString& text);                   // where the cursor is; '\r' is Enter
    QString Typed(const char* field) const { return m_Screen->Find<InputField>(field)->Text(); }
    QString Tip() const { return m_Screen->Find<Label>("m_TipsText")->Text(); }

    // Everyone works on until something is so, at most some seconds; the clock of the application hardly moves.
    bool Until(const std::function<bool()>& isSo);
    void GetCode(int responseId);  // asks for one as the user does, and waits until it is there
    bool Says(const QString& text);
    bool SaysKey(const char* key) { return Says(Text(key)); }
    static QString Text(const char* key) { return GameEntry::Localization().GetString(key); }

    RecordingDevice& m_Device = RecordingDevice::Install();
    const LogCapture m_Log;
    TestCloud m_Cloud;
    TestAssets m_Assets;
    std::unique_ptr<TestApplication> m_Application;
    Widget* m_Screen = nullptr;

    // What can go wrong between a screen and the cloud. `act` asks the cloud something; each time the user has to read
    // that it failed.
    void ExpectWordsOnBadDays(const std::function<void()>& act);
};
