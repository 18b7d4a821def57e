#pragma once
#include "engine/ui/TimeToNotice.h"
#include "formation/takeoff/SwarmClocks.h"
#include "formation/takeoff/SwarmStart.h"

class Button;
class FormationForm;
class InputField;
class TakeOffCheck;
class Widget;
struct QuitReason;

// The console's take-off button and what follows it: last checks, the drones' clocks, the delay, the count-down, and
// the landing of all.
class SwarmTakeOff {
public:
    SwarmTakeOff(FormationForm& form, TakeOffCheck& check);

    void OnOpen();
    void OnClose();
    void OnUpdate();  // once a frame

    void OnTakeOffButtonClickEvent();  // takes off, or lands everybody

    bool IsSynchronizing() const { return m_Clocks.IsRunning(); }
    bool HasBegun() const { return m_Start.IsStarting(); }        // the drones fly soon, or since a moment
    bool IsAboutToFly() const { return m_Start.IsAboutToFly(); }  // they will by themselves, so nobody may leave
    double DanceEnd() const { return m_Start.DanceEnd(); }        // in steady time; long past without a show

private:
    void Land();
    void OpenTimeSyncDialogWhenStartTimeSync();
    void OpenTimeSyncDialogWhenTimeSyncComplete(const SwarmClocks::Result& result);
    void OnTakeOffDelayInputFieldEndEdit(const QString& text);
    void OnConfirmModifyTakeOffDelayButtonClickEvent();
    void ShowOrHideModifyTakeOffDelayPanel(bool active);
    void ShowTakeOffDelay(int seconds);
    void RefreshTakeOffCountDownPanel();

    FormationForm& m_Form;
    TakeOffCheck& m_Check;
    SwarmClocks m_Clocks;
    SwarmClocks::LinkedPlanes m_Synchronized;
    SwarmStart m_Start;
    TimeToNotice m_TimeToNoticeTakeOff;
    std::shared_ptr<const QuitReason> m_QuitReason;

    Widget* m_TakeOffDelayPanel;
    InputField* m_TakeOffDelayInputField;
    Button* m_ConfirmModifyTakeOffDelayButton;
    int m_TakeOffDelayValue = 0;  // seconds
    Widget* m_CountDownPanel;
};
