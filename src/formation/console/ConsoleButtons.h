#pragma once
#include "formation/console/FormationForm.h"

// The buttons of the console: what each does, and which of them show and can be pressed at each step. At most one of
// the large ones shows, for the next thing to do.
class ConsoleButtons {
public:
    ConsoleButtons(FormationForm& form, DanceUpload& upload, TakeOffCheck& check, SwarmTakeOff& takeOff);
    void OnUpdate() const;  // once a frame

private:
    FormationForm& m_Form;
    Widget *m_StoreButton, *m_AdjustButton, *m_ReUploadButton, *m_ReTakeOffCheckButton;
    Widget *m_ConnectButton, *m_UploadButton, *m_TakeOffCheckButton, *m_TakeOffButton;
    Widget *m_LocationModeButton, *m_StationButton, *m_WiFiButton;
};
