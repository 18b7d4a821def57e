#include "cloud/account/DeregistrationPanel.h"

#include "base/ScreenTest.h"
#include "base/StandInForm.h"
#include "engine/ui/Toggle.h"

// The panel alone on a screen.
struct DeregistrationScreen : UGuiForm {
    void OnInit(std::any userData) override {
        UGuiForm::OnInit(userData);
        panel = std::make_unique<DeregistrationPanel>(*this, *Root());
        panel->Initialize();
    }
    std::unique_ptr<DeregistrationPanel> panel;
};

class DeregistrationPanelTest : public ScreenTest {
protected:
    DeregistrationPanelTest() {
        StandInForm::Install("DeregistrationPanel", UIFormId::SettingsForm, {});
        GameEntry::FormHelper().Register<DeregistrationScreen>("DeregistrationPanel");
        m_Panel = Open<DeregistrationScreen>(UIFormId::SettingsForm)->panel.get();
        m_Panel->OpenDeregistrationPanel();
        m_Application.Frame();
    }
    DeregistrationPanel* m_Panel = nullptr;
};

TEST_F(DeregistrationPanelTest, NamesTheDroneAlsoAfterItHasGone) {
    EXPECT_EQ(TextOf("m_SNCodeText"), Text("Registration.NoDrone"));
    TestDrone drone(m_Application);
    const QString expected = "SN: " + GameEntry::DroneMgr().LinkedPlane()->NetDevice()->SN();
    EXPECT_GT(expected.size(), 4);
    EXPECT_TRUE(drone.Until([&] { return TextOf("m_SNCodeText") == expected; }));
    drone.TurnOff();
    EXPECT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    m_Application.Frame();
    EXPECT_EQ(TextOf("m_SNCodeText"), expected);
}

TEST_F(DeregistrationPanelTest, AsksBeforeItTellsAndGoesBackStepByStep) {
    int confirmations = 0;
    m_Panel->ConfirmOperateDialogButtonClickEvent.AddListener([&] { ++confirmations; });
    Click("m_ScrapToggle");
    Click("m_DeregistrationButton");
    EXPECT_EQ(confirmations, 0);
    Click("m_ConfirmOperateDialogButton");
    EXPECT_EQ(confirmations, 1);
    EXPECT_TRUE(Shows("m_OperateDialog"));
    Click("m_CancelOperateDialogButton");
    EXPECT_FALSE(Shows("m_OperateDialog"));

    Click("m_AppButton");
    EXPECT_TRUE(Shows("m_AppDownloadGroup"));
    Click("m_ReturnButton");
    EXPECT_TRUE(Shows("m_OperateGroup"));
    Click("m_ReturnButton");
    EXPECT_FALSE(m_Screen->Active());
    EXPECT_TRUE(Find<Toggle>("m_QuitToggle")->IsOn());
}
