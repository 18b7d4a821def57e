#pragma once
#include "engine/ui/FormLogic.h"

class InputField;
class Label;
class ScrollView;
class Toggle;

// The developers' console: sends typed lines to the current drone and shows its flight log or, in station mode, sends
// typed bytes to the base station and shows which stations are online. It remembers the latest lines.
class ConsolePanel : public Panel {
public:
    ConsolePanel(FormLogic& form, Widget& root);

    void InitConsolePanel();      // when the screen around it opens,
    void RefreshConsolePanel();   // whenever the panel is chosen there,
    void ShutdownConsolePanel();  // and when the screen closes

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    void OnConsoleInputFieldEndEdit(const QString& text);
    void OnMoveUpButtonClickEvent();
    void OnMoveDownButtonClickEvent();
    void OnCommandToggleValueChanged(bool isOn);
    void OnSendButtonClickEvent();
    void OnClearFlightLogButtonClickEvent();

    void SendToDrone(const QString& command);
    void SendToStation(const QString& command);
    void ShowMode();
    void ShowCurrentCommand();
    void ShowFlightLog();
    QString StationInfo() const;

    static constexpr int m_MaxCache = 20;
    QString m_ConsoleCmdPath;
    int m_CurrentIndex = 0;  // in the remembered lines; their number when it is behind the last one
    bool m_StationCommand = false;

    InputField* m_ConsoleInputField;
    Toggle* m_CommandToggle;
    Widget* m_FilghtLogGroup;
    ScrollView* m_FlightLogScrollView;
    Label* m_FlightLogText;
    Widget* m_StationInfoGroup;
    Label* m_StationInfoText;
};
