#include "cloud/account/DeregistrationPanel.h"

#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "shell/StandInForm.h"
#include "shell/TestDrone.h"

// The panel alone on a screen.
struct DeregistrationScreen : UGuiForm {
    void OnInit(std::any userData) override {
        UGuiForm::OnInit(userData);
        panel = std::make_unique<DeregistrationPanel>(*this, *Root());
        panel->Initialize();
    }
    std::unique_ptr<DeregistrationPanel> panel;
};

class DeregistrationPanelTest : public testing::Test {
protected:
    DeregistrationPanelTest() {
        StandInForm::Install("DeregistrationPanel", UIFormId::SettingsForm, {});
        GameEntry::FormHelper().Register<DeregistrationScreen>("DeregistrationPanel");
        m_Screen = m_Application.Open<DeregistrationScreen>(UIFormId::SettingsForm);
        m_Screen->panel->OpenDeregistrationPanel();
        m_Application.Frame();
    }
    ~DeregistrationPanelTest() override { Device::SetCurrent(nullptr); }

    void Click(const char* button) { m_Application.Click(*m_Screen->Root()->Find<Widget>(button)); }
    bool Shows(const char* name) const { return m_Screen->Root()->Find<Widget>(name)->ActiveInHierarchy(); }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    DeregistrationScreen* m_Screen = nullptr;
};

TEST_F(DeregistrationPanelTest, NamesTheDroneAlsoAfterItHasGone) {
    const auto* serial = m_Screen->Root()->Find<Label>("m_SNCodeText");
    EXPECT_EQ(serial->Text(), "请连接飞机获取SN码");
    TestDrone drone(m_Application);
    const QString expected = "SN: " + GameEntry::DroneMgr().LinkedPlane()->NetDevice()->SN();
    EXPECT_GT(expected.size(), 4);
    EXPECT_TRUE(drone.Until([&] { return serial->Text() == expected; }));
    drone.TurnOff();
    EXPECT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    m_Application.Frame();
    EXPECT_EQ(serial->Text(), expected);
}

TEST_F(DeregistrationPanelTest, AsksBeforeItTellsAndGoesBackStepByStep) {
    int confirmations = 0;
    m_Screen->panel->ConfirmOperateDialogButtonClickEvent.AddListener([&] { ++confirmations; });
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
    EXPECT_FALSE(m_Screen->Root()->Active());
    EXPECT_TRUE(m_Screen->Root()->Find<Toggle>("m_QuitToggle")->IsOn());
}
