#pragma once
#include "base/ScreenTest.h"
#include "base/StandInForm.h"
#include "base/TestCloud.h"
#include "cloud/HttpComponent.h"
#include "engine/frame/StateMachine.h"
#include "play/ProcedureMenu.h"
#include "shell/menu/MenuForm.h"

// The menu of an application that has no other screens than those that a test asks for, beside a cloud.
class MenuTest : protected WithCloud, public ScreenTest {
protected:
    MenuTest() { GameEntry::Http().RefreshOfficialUrl(); }

    void EnterMenu(const std::vector<UIFormId>& otherForms = {}) {
        StandInForm::Install("MenuForm", UIFormId::MenuForm, otherForms);
        GameEntry::Procedure().Start<ProcedureMenu>();
        m_Application.Frame();
        m_Menu = dynamic_cast<MenuForm*>(UIExtension::GetUIForm(UIFormId::MenuForm));
        ASSERT_TRUE(m_Menu);
        LookAt(UIFormId::MenuForm);
        ASSERT_TRUE(Until([this] { return m_Screen->property("away") == 0; }));
    }
    void EnterMenuAsGuest(const std::vector<UIFormId>& otherForms = {}) {
        GameEntry::Setting().SetBool("VisitorLogin", true);
        EnterMenu(otherForms);
    }

    MenuForm* m_Menu = nullptr;
};
