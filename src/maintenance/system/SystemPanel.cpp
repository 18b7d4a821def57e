#include "maintenance/system/SystemPanel.h"

#include "base/forms/Entrance.h"
#include "base/sound/SoundExtension.h"
#include "base/tips/ShowTip.h"
#include "base/utility/LegalPage.h"
#include "engine/ui/Toggle.h"

// The user's wishes about data that is collected; nothing is collected yet.
static constexpr SettingKey<bool> ProductImprovement{"ProductImprovement", true};
static constexpr SettingKey<bool> ShowGrowUpData{"ShowGrowUpData", true};

SystemPanel::SystemPanel(UGuiForm& form)
    : Panel(form, *form.Root()->Find<Widget>("m_SystemPanel")),
      m_Settings(Root()),
      m_SoftwareVersion(form),
      m_AccessPointPanel(form),
      m_DeregistrationPanel(form, *form.Root()->Find<Widget>("m_DeregistrationPanel")) {
    m_Settings.AddSwitch("m_ImproveButton", ProductImprovement);
    m_Settings.AddSwitch("m_GrowUpButton", ShowGrowUpData);
    AddSound("m_MusicButton", {"Music"});
    AddSound("m_SoundButton", {"Sound", "UISound"});
    OnClick("m_DeregistrationButton", [this] { m_DeregistrationPanel.OpenDeregistrationPanel(); });
    m_DeregistrationPanel.ConfirmOperateDialogButtonClickEvent.ListenTo([] { ShowTip("20055"); });
    OnClick("m_AuthenticationButton", [] { Entrance::Enter(UIFormId::AuthenticationForm); });
    OnClick("m_UserAggrementButton", [] { LegalPage::Open("TOU"); });
    OnClick("m_NormalGuideButton", [] { LegalPage::Open("PP"); });
    OnClick("m_ChildrenGuideButton", [] { LegalPage::Open("CPP"); });
}

void SystemPanel::InitSystemPanel() {
    m_SoftwareVersion.Initialize();
    m_Settings.Show();
    for (const auto& show : m_ShowSounds) show();
    m_AccessPointPanel.Initialize();
    m_DeregistrationPanel.Initialize();
}

void SystemPanel::ShutdownSystemPanel() { m_SoftwareVersion.Shutdown(); }

void SystemPanel::AddSound(const char* toggle, std::vector<QString> groups) {
    auto* widget = Find<Toggle>(toggle);
    m_ShowSounds.push_back([widget, group = groups.front()] { widget->SetIsOn(!SoundExtension::IsMuted(group)); });
    widget->onValueChanged.ListenTo([groups = std::move(groups)](bool isOn) {
        for (const QString& group : groups) SoundExtension::Mute(group, !isOn);
    });
}
