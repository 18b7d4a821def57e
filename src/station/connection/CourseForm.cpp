#include "station/connection/CourseForm.h"

#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/device/Device.h"
#include "engine/ui/InputField.h"
#include "link/command/FormationCommands.h"
#include "link/DroneManager.h"
#include "play/ProcedureMain.h"

void CourseForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_CourseInputField = Find<InputField>("m_CourseInputField");
    m_CompassDialog = Find<Widget>("m_CompassDialog");
    m_QuestionDialog = Find<Widget>("m_QuestionDialog");
    m_CourseInputField->onEndEdit.ListenTo([this](const QString& value) { OnCourseInputFieldEndEdit(value); });
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_CourseButton", [this] { OnCourseButtonClickEvent(); });
    OnClick("m_CompassButton", [this] { m_CompassDialog->SetActive(true); });
    OnClick("m_CloseCompassDialogButton", [this] { m_CompassDialog->SetActive(false); });
    OnClick("m_QuestionButton", [this] { m_QuestionDialog->SetActive(true); });
    OnClick("m_CloseQuestionDialogButton", [this] { m_QuestionDialog->SetActive(false); });
}

void CourseForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_CompassDialog->SetActive(false);
    m_QuestionDialog->SetActive(false);
    m_ProcedureMain = UserDataAs<ProcedureMain*>(userData).value_or(nullptr);
    if (!m_ProcedureMain) return Log::Warning("ProcedureMain is invalid when open CourseForm.");
    Device::Current().SetCompass(true);
    m_EditCourseInputField = Device::Current().IsDesktop();
    m_Yaw = m_ProcedureMain->Yaw;
    ShowYaw();
}

void CourseForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_ProcedureMain = nullptr;
    Device::Current().SetCompass(false);
}

void CourseForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    const bool isTyping = m_EditCourseInputField || m_CourseInputField->IsFocused();
    const auto heading = isTyping ? std::nullopt : Device::Current().CompassHeading();
    if (!heading) return;
    m_Yaw = qint16(*heading + 270);  // drones count from another side, and beyond 360 as well
    ShowYaw();
}

void CourseForm::ShowYaw() const {
    const bool isSet = m_Yaw != ProcedureMain::YawNotSet;
    m_CourseInputField->SetText(isSet ? QString::number(m_Yaw) : QString());
    Root()->Set("heading", isSet ? m_Yaw : 0);
    Root()->Set("isSet", isSet);
}

void CourseForm::OnCourseInputFieldEndEdit(const QString& value) {
    m_EditCourseInputField = true;
    bool isNumber = false;
    const qint16 yaw = value.toShort(&isNumber);
    if (isNumber) m_Yaw = yaw;
    ShowYaw();
}

void CourseForm::OnCourseButtonClickEvent() const {
    const DroneManager& drones = GameEntry::DroneMgr();
    if (drones.PilotInFlight()) return ShowTip("90025");
    if (!m_ProcedureMain || m_Yaw == ProcedureMain::YawNotSet) return ShowTip("90047");
    const Fleet::IdRange ids = drones.GetZeroLinkedPlaneAndStartEndId();
    drones.TCP_GroupCastML(
        CommunicationMgr::MavLink::GetFormationCmd_AUX_SETUP(0, 0, 0, m_Yaw, PlaneIds(ids.startId, ids.endId)));
    m_ProcedureMain->Yaw = m_Yaw;
    ShowTip("63107");
}
