#pragma once
#include "base/forms/UGuiForm.h"

class InputField;
class ProcedureMain;

// Tells all drones of a show the heading of their swarm. On phones it comes from the compass until the user types one.
class CourseForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void ShowYaw() const;
    void OnCourseInputFieldEndEdit(const QString& value);
    void OnCourseButtonClickEvent() const;

    ProcedureMain* m_ProcedureMain = nullptr;
    qint16 m_Yaw = 0;                     // degrees
    bool m_EditCourseInputField = false;  // what was typed holds
    InputField* m_CourseInputField = nullptr;
    Widget* m_CompassDialog = nullptr;
    Widget* m_QuestionDialog = nullptr;
};
