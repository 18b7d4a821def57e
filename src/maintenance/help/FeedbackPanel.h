#pragma once
#include "engine/net/Lifeline.h"
#include "engine/ui/FormLogic.h"

class InputField;
class Label;
class RawImage;
class Toggle;

// Collects what a user has to say about a fault: its kind, a question, a flight log and up to six pictures. Nothing is
// sent yet, so no button opens it.
class FeedbackPanel : public Panel {
public:
    FeedbackPanel(FormLogic& form, Widget& root);

private:
    void OnEnable() override;
    void OnDisable() override { Clear(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Clear();
    void OnSelectButtonClickEvent();
    void OnPictureButtonClickEvent(int index);
    void ShowPicture(int index, const QString& filePath);

    Toggle* m_BugToggle;
    InputField* m_QuestionInputField;
    Widget* m_SelectButton;
    Label* m_FlightLogText;
    QString m_FlightLogFilePath;
    std::vector<Widget*> m_PictureButtons;
    int m_CurrentPictureIndex = 0;  // the last one that may be pressed
    Lifeline m_Lifeline;
};
