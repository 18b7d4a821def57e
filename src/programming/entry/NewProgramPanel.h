#pragma once
#include "engine/ui/FormLogic.h"
#include "link/LocationMode.h"

class InputField;

// Asks for the name of a new program and, for a team of drones, how they find their places. The choice is left in the
// settings, where the editor's screen looks for it.
class NewProgramPanel : public Panel {
public:
    explicit NewProgramPanel(FormLogic& form);
    void Show(bool forTeam);
    bool IsForTeam() const { return m_SelectedTeamProgram; }

    UIEvent<> onConfirmed;

private:
    void OnConfirmButtonClickEvent();
    void ChooseLocationMode(LocationMode locationMode);

    InputField* m_ProgramNameInputField;
    bool m_SelectedTeamProgram = false;
    LocationMode m_LocationMode = LocationMode::QR;
};
