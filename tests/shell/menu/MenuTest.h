#pragma once
#include "cloud/HttpComponent.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "shell/menu/MenuForm.h"
#include "shell/StandInForm.h"
#include "shell/states/ProcedureMenu.h"
#include "shell/TestCloud.h"
#include "shell/TestDrone.h"
#include "shell/tips/TipsForm.h"

// The menu of an application that has no other screens than those that a test asks for, beside a cloud.
class MenuTest : public testing::Test {
protected:
    MenuTest() { GameEntry::Http().RefreshOfficialUrl(); }
    ~MenuTest() override { Device::SetCurrent(nullptr); }

    void EnterMenu(const std::vector<UIFormId>& otherForms = {}) {
        StandInForm::Install("MenuForm", UIFormId::MenuForm, otherForms);
        GameEntry::Procedure().Start<ProcedureMenu>();
        m_Application.Frame();
        m_Menu = dynamic_cast<MenuForm*>(UIExtension::GetUIForm(UIFormId::MenuForm));
        ASSERT_TRUE(m_Menu);
        ASSERT_TRUE(Until([this] { return m_Menu->Root()->property("away") == 0; }));
        m_Application.window.grabWindow();  // lays out rows
    }
    void EnterMenuAsGuest(const std::vector<UIFormId>& otherForms = {}) {
        GameEntry::Setting().SetBool("VisitorLogin", true);
        EnterMenu(otherForms);
    }

    template <class T>
    T* Find(const char* name) const {
        return m_Menu->Root()->Find<T>(name);
    }
    void Click(const char* button) { m_Application.Click(*Find<Button>(button)); }

    // Everyone works on until something is so, at most some seconds; the clock of the application hardly moves.
    bool Until(const std::function<bool()>& isSo) {
        return QTest::qWaitFor([&] {
            m_Application.Frame(0.001);
            return isSo();
        });
    }

    // The screen that stands in for one of the application, once it is open.
    static StandInForm* Opened(UIFormId id) { return dynamic_cast<StandInForm*>(UIExtension::GetUIForm(id)); }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestCloud m_Cloud;
    TestApplication m_Application;
    MenuForm* m_Menu = nullptr;
};
