#include "piloting/status/AvoidanceForm.h"

#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Settings.h"
#include "engine/ui/InputField.h"
#include "link/Choices.h"
#include "link/DroneManager.h"

#include <algorithm>

struct Side {
    const char* field;
    const char* setting;
};
static constexpr Side Sides[] = {{"m_ForwardInputField", "ForwardAvoidance"},
                                 {"m_RightInputField", "RightAvoidance"},
                                 {"m_BackInputField", "BackAvoidance"},
                                 {"m_LeftInputField", "LeftAvoidance"}};

static int Distance(const QString& text) { return std::clamp(text.toInt(), 0, 100); }

void AvoidanceForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    OnClick("m_CloseButton", [this] { Close(); });
    OnClick("m_CalibrateButton", [this] { SaveDistances(); });
    for (const Side& side : Sides) {
        auto* field = Find<InputField>(side.field);
        field->onEndEdit.ListenTo([field](const QString& text) { field->SetText(QString::number(Distance(text))); });
    }
}

void AvoidanceForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    FadeInAlpha(0.3f);
    const Settings& settings = GameEntry::Setting();
    m_AutoAvoidance = settings.Get(Choice::AutoAvoidance);
    if (!m_AutoAvoidance) GameEntry::DroneMgr().LinkedManager().EnableOrDisableAvoidance(true);
    for (const auto& [field, setting] : Sides)
        Find<InputField>(field)->SetText(QString::number(settings.GetInt(setting)));
}

void AvoidanceForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    if (!m_AutoAvoidance) GameEntry::DroneMgr().LinkedManager().EnableOrDisableAvoidance(false);
}

void AvoidanceForm::SaveDistances() const {
    for (const auto& [field, setting] : Sides)
        GameEntry::Setting().SetInt(setting, Distance(Find<InputField>(field)->Text()));
    ShowTip("30229");
}
