#include "programming/entry/NewProgramPanel.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Settings.h"
#include "engine/ui/InputField.h"
#include "link/DroneManager.h"
#include "play/Place.h"

NewProgramPanel::NewProgramPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_ProgramPanel")),
      m_ProgramNameInputField(Find<InputField>("m_ProgramNameInputField")) {
    m_ProgramNameInputField->onValidateInput = [](const QString& text, int, QChar character) {
        constexpr int LongestName = 12;
        return text.size() < LongestName && character.isLetterOrNumber() ? character : QChar();
    };
    OnClick("m_QRLocationButton", [this] { ChooseLocationMode(LocationMode::QR); });
    OnClick("m_UWBLocationButton", [this] { ChooseLocationMode(LocationMode::UWB); });
    OnClick("m_CancelButton", [this] { SetActive(false); });
    OnClick("m_ConfirmButton", [this] { OnConfirmButtonClickEvent(); });
}

void NewProgramPanel::Show(bool forTeam) {
    constexpr int LongestNickname = 6;
    m_SelectedTeamProgram = forTeam;
    const QString nickname = GameEntry::ExternalData().UserDetailInfo().nname;
    const QString owner = nickname.isEmpty() ? Text("30007") : nickname.left(LongestNickname);
    m_ProgramNameInputField->SetText(owner + Text("30008"));
    Root().Set("suggestedName", m_ProgramNameInputField->Text());
    Root().Set("title", forTeam ? "30009" : "30005");
    Root().Set("choosesLocation", forTeam && GameEntry::DroneMgr().DeveloperMode());
    ChooseLocationMode(LocationMode::QR);
    SetActive(true);
}

void NewProgramPanel::ChooseLocationMode(LocationMode locationMode) {
    m_LocationMode = locationMode;
    Root().Set("usesCodes", locationMode == LocationMode::QR);
}

void NewProgramPanel::OnConfirmButtonClickEvent() {
    const QString name = m_ProgramNameInputField->Text();
    if (name.isEmpty()) return ShowTip("30006");
    Settings& settings = GameEntry::Setting();
    settings.Set(Place::LabProgramName, name);
    settings.Set(Place::ProgramLocationMode, m_SelectedTeamProgram ? m_LocationMode : LocationMode());
    SetActive(false);
    onConfirmed.Invoke();
}
